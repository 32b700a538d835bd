import { Component, inject, input } from '@angular/core';
import { APStatusService } from '../../reference/ap-status-service';
import { nameOfAp } from '../../rules/aps/ap-name';
import { ImageSelectorHelper } from '../../rules/image-selector-helper';
import type { Ap } from '../../tenant/tree/tenant-tree';

/** The mark of an AP on a floor plan, which shows how it is doing. */
@Component({
  selector: 'app-ap-marker',
  styles: `
    :host,
    img {
      display: block;
      width: 23.58px;
      height: 32px;
    }
  `,
  template: `
    @let look = lookOf(ap());
    <img [src]="look.picture" [alt]="look.text" />
  `,
})
export class ApMarker {
  readonly ap = input.required<Ap>();
  private readonly apStatus = inject(APStatusService);
  private readonly pictures = inject(ImageSelectorHelper);

  /** Asked whenever the page is drawn, since the live states come by themselves. */
  protected lookOf(ap: Ap): { picture: string; text: string } {
    const { mark, statusMsg, statusMsgList } = this.apStatus.getStatus(ap.states.statusCode);
    const picture = this.pictures.getApToSetOnFloorplan(mark, ap.type ?? 'wifi');
    return { picture, text: `${nameOfAp(ap)}, ${statusMsgList ?? statusMsg}` };
  }
}
