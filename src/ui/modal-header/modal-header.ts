import { Component, inject, input, output } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { ModalViewService } from '../../messages/modal-view/modal-view-service';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { Phrase } from '../../reference/text-key';
import { IconButton } from '../icon-button/icon-button';

/** The header of a view that covers the screen: an X that closes it, and its title. What is put into it stands at the end. */
@Component({
  selector: 'app-modal-header',
  imports: [IconButton, IonHeader, IonTitle, IonToolbar, TranslatePipe],
  template: `
    <ion-header role="none">
      <ion-toolbar class="white">
        <button appIconButton="close" slot="start" [attr.aria-label]="'CLOSE' | translate" (click)="close()"></button>
        <ion-title>{{ title() | translate }}</ion-title>
        <ng-content />
      </ion-toolbar>
    </ion-header>
  `,
  // The browser would show the key as a tooltip.
  host: { style: 'display: contents', '[attr.title]': 'null' },
})
export class ModalHeader {
  readonly title = input.required<Phrase>();
  /** For a popup, which doesn't close by itself. */
  readonly closeTap = output();
  private readonly modals = inject(ModalViewService);

  protected close(): void {
    void this.modals.closeModal();
    this.closeTap.emit();
  }
}
