import {
  booleanAttribute,
  Component,
  computed,
  type ElementRef,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import { placeOfAp } from '../../rules/floor-plans/ap-on-floorplan';
import { placeOnPicture } from '../../rules/floor-plans/floorplan-grid';
import type { Ap } from '../../tenant/tree/tenant-tree';
import { ApMarker } from '../ap-marker/ap-marker';
import { Loading } from '../loading/loading';

/** How wide the picture of a floor plan is for its height, as the service keeps them. */
const USUAL_RATIO = 2;

/**
 * The picture of a floor plan with a marker for each AP, as large as the element's own box allows. What is put into it lies over
 * the picture.
 */
@Component({
  selector: 'app-image-mapping-icons',
  imports: [ApMarker, Loading, TranslatePipe],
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

  readonly picture = viewChild<ElementRef<HTMLImageElement>>('picture');
  protected readonly ratio = signal(USUAL_RATIO);
  private readonly ended = signal<{ address?: string; isLoaded: boolean } | undefined>(undefined);
  /** Undefined as long as the picture is on its way. The last one stays until that of another address is there. */
  readonly isLoaded = computed(() => {
    const [address, ended] = [this.imageSrc(), this.ended()];
    return address && (ended?.isLoaded || ended?.address === address) ? ended.isLoaded : undefined;
  });

  protected loaded({ naturalWidth, naturalHeight }: HTMLImageElement): void {
    if (naturalWidth && naturalHeight) this.ratio.set(naturalWidth / naturalHeight);
    this.ended.set({ address: this.imageSrc(), isLoaded: true });
  }

  protected failed(): void {
    this.ended.set({ address: this.imageSrc(), isLoaded: false });
  }

  protected placeOf(ap: Ap): { left: number; top: number } {
    return placeOnPicture(placeOfAp(ap)!);
  }
}
