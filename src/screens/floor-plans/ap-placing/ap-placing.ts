import { Component, input } from '@angular/core';
import type { AddApToFloorplanHelper } from '../../../rules/floor-plans/add-ap-to-floorplan-helper';
import { placeOnPicture } from '../../../rules/floor-plans/floorplan-grid';
import { nameOfAp } from '../../../rules/aps/ap-name';
import type { Ap, Floorplan } from '../../../tenant/tree/tenant-tree';
import { ApMarker } from '../../../ui/ap-marker/ap-marker';
import { BoldText } from '../../../ui/bold-text/bold-text';
import { Aim } from '../../../ui/drag-marker/aim';
import { DragMarker } from '../../../ui/drag-marker/drag-marker';
import { ImageMappingIcons } from '../../../ui/image-mapping-icons/image-mapping-icons';

/**
 * A floor plan over the whole screen, on which an AP gets its place by hand. As long as it has none, it waits in the bar below;
 * what is put into this element stands there after that.
 */
@Component({
  selector: 'app-ap-placing',
  imports: [Aim, ApMarker, BoldText, DragMarker, ImageMappingIcons],
  templateUrl: './ap-placing.html',
  styleUrl: './ap-placing.css',
})
export class ApPlacing {
  readonly ap = input.required<Ap>();
  readonly plan = input.required<Floorplan | undefined>();
  /** Its picture's address is still being asked for. */
  readonly isLoading = input(false);
  /** The plan's name, where the header doesn't tell it. */
  readonly name = input<string>();
  readonly others = input<readonly Ap[]>([]);
  readonly placing = input.required<AddApToFloorplanHelper>();
  protected readonly nameOfAp = nameOfAp;
  protected readonly placeOnPicture = placeOnPicture;
}
