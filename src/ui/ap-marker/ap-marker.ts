import { Component, inject, input } from '@angular/core';
import { APStatusService } from '../../reference/ap-status-service';
import { nameOfAp } from '../../rules/aps/ap-name';
import { ApStatusHelper } from '../../rules/aps/ap-status-helper';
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
  private readonly statusHelper = inject(ApStatusHelper);

  /** Asked whenever the page is drawn, since the live states come by themselves. */
  protected lookOf(ap: Ap): { picture: string; text: string } {
    const { statusMsg, statusMsgList } = this.apStatus.getStatus(ap.states.statusCode);
    const { imgSrc } = this.statusHelper.getStatusInformation(statusMsg, ap.type ?? 'wifi');
    return { picture: imgSrc, text: `${nameOfAp(ap)}, ${statusMsgList ?? statusMsg}` };
  }
}
