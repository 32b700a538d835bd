import { Component, inject } from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';
import { TransitionService } from '../navigation/transition-service';
import { ViewSlot } from '../navigation/view-slot';
import { PhoneStart } from './phone-start';

/** By then the first screen stands. */
const POPUP_MS = 3000;

@Component({
  selector: 'app-root',
  imports: [IonApp, ViewSlot],
  template: '<ion-app><app-view-slot id="ion-view-container-root" /></ion-app>',
})
export class App {
  constructor() {
    const transition = inject(TransitionService);
    inject(PhoneStart).run();
    // The slot is there once this component has been drawn.
    queueMicrotask(() => transition.start());
    // Later there may be no connection to fetch it, which is when it's needed.
    setTimeout(() => void import('../messages/popup/popup'), POPUP_MS);
  }
}
