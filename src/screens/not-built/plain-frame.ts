import { Component, inject } from '@angular/core';
import { Slot, ViewSlot } from '../../navigation/view-slot';
import { ScreenNotBuilt } from './screen-not-built';

/** The frame of a flow that has nothing of its own yet but the place for its steps. */
@Component({
  selector: 'app-plain-frame',
  imports: [ScreenNotBuilt, ViewSlot],
  template: `
    @if (!slot.container?.length) {
      <app-screen-not-built />
    }
    <app-view-slot />
  `,
})
export class PlainFrame {
  protected readonly slot = inject(Slot);
}
