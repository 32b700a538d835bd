import { Component, inject } from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';
import { SlotStage } from '../navigation/slot-stage';
import { TransitionService } from '../navigation/transition-service';
import { ViewSlot } from '../navigation/view-slot';
import { registerIcons } from '../ui/icons';
import { PhoneStart } from './phone-start';

/** By then the first screen stands. */
const FIRST_SCREEN_MS = 3000;

@Component({
  selector: 'app-root',
  imports: [IonApp, ViewSlot],
  template: '<ion-app><app-view-slot id="ion-view-container-root" /></ion-app>',
})
export class App {
  constructor() {
    const transition = inject(TransitionService);
    const stage = inject(SlotStage);
    registerIcons();
    inject(PhoneStart).run();
    // The slot is there once this component has been drawn.
    queueMicrotask(() => transition.start());
    // What comes next is loaded beforehand: when it's needed there may be no connection, and nobody should wait for it.
    setTimeout(() => {
      void import('../messages/popup/popup');
      void import('../session/sign-in');
      void stage.load('app.dashboard');
    }, FIRST_SCREEN_MS);
  }
}
