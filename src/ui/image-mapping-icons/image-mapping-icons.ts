import { booleanAttribute, Component, computed, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import { APStatusService } from '../../reference/ap-status-service';
import { nameOfAp } from '../../rules/aps/ap-name';
import { ApStatusHelper } from '../../rules/aps/ap-status-helper';
import { placeOnPicture } from '../../rules/floor-plans/floorplan-grid';
import type { Ap } from '../../tenant/tree/tenant-tree';
import { Loading } from '../loading/loading';

/** How wide the picture of a floor plan is for its height, as the service keeps them. */
const USUAL_RATIO = 2;

/** The picture of a floor plan with a marker for each AP, as large as the element's own box allows. */
@Component({
  selector: 'app-image-mapping-icons',
  imports: [Loading, TranslatePipe],
  templateUrl: './image-mapping-icons.html',
  styleUrl: './image-mapping-icons.css',
})
export class ImageMappingIcons {
  /** The picture's address; without one the place stays empty. */
  readonly imageSrc = input<string>();
  readonly isLoading = input(false);
  readonly hasFailed = input(false);
  /** Those with a place on this floor plan. */
  readonly aps = input.required<readonly Ap[]>();
  /** The AP that is meant, where it is only one. */
  readonly apId = input<string>();
  /** Lets markers be tapped. */
  readonly shouldShowApDialog = input(false, { transform: booleanAttribute });
  readonly markerTap = output<Ap>();

  protected readonly ratio = signal(USUAL_RATIO);
  private readonly ended = signal<{ address?: string; isLoaded: boolean } | undefined>(undefined);
  /** Undefined as long as the picture is on its way. */
  protected readonly isLoaded = computed(() => {
    const ended = this.ended();
    return ended?.address === this.imageSrc() ? ended?.isLoaded : undefined;
  });

  private readonly apStatus = inject(APStatusService);
  private readonly statusHelper = inject(ApStatusHelper);

  protected loaded({ naturalWidth, naturalHeight }: HTMLImageElement): void {
    if (naturalWidth && naturalHeight) this.ratio.set(naturalWidth / naturalHeight);
    this.ended.set({ address: this.imageSrc(), isLoaded: true });
  }

  protected failed(): void {
    this.ended.set({ address: this.imageSrc(), isLoaded: false });
  }

  protected placeOf({ metadata }: Ap): { left: number; top: number } {
    const { xLoc, yLoc } = metadata.locationInfo.pixelLocation;
    return placeOnPicture({ x: Number(xLoc), y: Number(yLoc) });
  }

  /** Asked whenever the page is drawn, since the live states come by themselves. */
  protected lookOf(ap: Ap): { picture: string; text: string } {
    const { statusMsg, statusMsgList } = this.apStatus.getStatus(ap.states.statusCode);
    const { imgSrc } = this.statusHelper.getStatusInformation(statusMsg, ap.type ?? 'wifi');
    return { picture: imgSrc, text: `${nameOfAp(ap)}, ${statusMsgList ?? statusMsg}` };
  }
}
