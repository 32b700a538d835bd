/*
 * Draws the two buttons at the foot of a wizard step. Back calls the transition service directly,
 * whereas next only emits an event, so the step that holds the footer decides what follows.
 */
import { Component, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { TransitionService } from '../../../navigation/transition-service';
import { KeyboardHelper } from '../../../ui/keyboard-helper/keyboard-helper';

/** The way back from a step, and that to the next one. */
@Component({
  selector: 'app-step-footer',
  imports: [IonButton, TranslatePipe],
  hostDirectives: [KeyboardHelper],
  template: `
    <ion-button fill="outline" (click)="transition.goBack()">{{ 'BACK' | translate }}</ion-button>
    <ion-button [disabled]="!canGoOn()" (click)="nextCallback.emit()">{{ 'NEXT' | translate }}</ion-button>
  `,
  host: { class: 'footer-buttons' },
})
export class StepFooter {
  /**
   * True unless the step binds it; false disables the next button alone.
   */
  readonly canGoOn = input(true);
  readonly nextCallback = output();
  protected readonly transition = inject(TransitionService);
}
