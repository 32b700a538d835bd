import { Component, inject, Injector } from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';
import { SlotStage } from '../navigation/slot-stage';
import { TransitionService } from '../navigation/transition-service';
import { ViewSlot } from '../navigation/view-slot';
import { AppConstants } from '../reference/app-constants';
import { PhoneStart } from './phone-start';

const { IS_PRIVACY_POLICY_AND_TOC_APPROVED } = AppConstants.LOCAL_STORAGE_KEYS;

@Component({
  selector: 'app-root',
  imports: [IonApp, ViewSlot],
  template: '<ion-app><app-view-slot id="ion-view-container-root" /></ion-app>',
})
export class App {
  private readonly injector = inject(Injector);
  private readonly stage = inject(SlotStage);
  private readonly transition = inject(TransitionService);

  constructor() {
    inject(PhoneStart).run();
    // The slot is there once this component has been drawn.
    queueMicrotask(() => void this.start());
  }

  private async start(): Promise<void> {
    await this.transition.start();
    // Without a first screen the splash would stay, and hide every popup.
    if (this.transition.currentView()) await this.loadAhead();
    else window.dispatchEvent(new Event('startfailed'));
  }

  /**
   * Everything from the first popup to the dashboard, and what logging out needs, as soon as the first screen stands: when
   * it's needed there may be no connection, and nobody should wait for it.
   */
  private async loadAhead(): Promise<void> {
    const isNew = localStorage.getItem(IS_PRIVACY_POLICY_AND_TOC_APPROVED) === null;
    // What fails is asked for again when it's needed. Only then is the user told.
    await Promise.allSettled([
      // Who is new comes there first.
      isNew && this.stage.load('privacy-policy-and-toc-agreement-master.privacy-policy-and-toc-agreement'),
      import('../messages/modal-view/modal-view'),
      import('../messages/popup/popup'),
      import('../session/sign-in'),
      import('../ui/region-selection-popup/region-selection-popup'),
      // These two take a moment when they are made.
      import('../tenant/data-store').then(({ DataStore }) => this.injector.get(DataStore)),
      import('../rules/date-time-conversion-service').then(({ DateTimeConversionService }) =>
        this.injector.get(DateTimeConversionService),
      ),
      import('../models/administrator-model'),
      import('../session/push-notification-service'),
      import('../tenant/global-values-service'),
      this.stage.load('app.dashboard'),
    ]);
  }
}
