import {
  Component,
  inject,
  Injectable,
  type OnInit,
  viewChild,
  ViewContainerRef,
  ViewEncapsulation,
} from '@angular/core';

/** The place in a page (or in the root) where the screens inside it are shown. Each page has one of its own. */
@Injectable({ providedIn: 'root' })
export class Slot {
  /** There as soon as the page has drawn its `app-view-slot`. */
  container?: ViewContainerRef;
}

@Component({
  selector: 'app-view-slot',
  template: '<ng-container #outlet />',
  styleUrl: './view-slot.css',
  encapsulation: ViewEncapsulation.None,
})
export class ViewSlot implements OnInit {
  private readonly slot = inject(Slot);
  private readonly outlet = viewChild.required('outlet', { read: ViewContainerRef });

  ngOnInit(): void {
    this.slot.container = this.outlet();
  }
}
