/*
 * Draws a caller's template in an Ionic modal and ties the status bar to the modal's life.
 * `presentModal` resolves once the modal stands, so whoever holds its promise can dismiss it.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, type Injector, runInInjectionContext, type TemplateRef } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { UpdateStatusBarColorService } from '../../device/update-status-bar-color-service';
import type { Phrase } from '../../reference/text-key';
import { Texts } from '../texts';

@Component({
  selector: 'app-modal-view',
  imports: [NgTemplateOutlet],
  template: '<ng-container [ngTemplateOutlet]="content" />',
})
class ModalView {
  /** Given by the modal. */
  protected content!: TemplateRef<unknown>;
}

export async function presentModal(
  content: TemplateRef<unknown>,
  title: Phrase,
  injector: Injector,
): Promise<HTMLIonModalElement> {
  // `ModalController` injects what it needs while it is constructed, so it must be made inside an
  // injection context.
  const modals = runInInjectionContext(injector, () => new ModalController());
  const modal = await modals.create({
    component: ModalView,
    componentProps: { content },
    htmlAttributes: { 'aria-label': injector.get(Texts).translate(title) },
  });
  await modal.present();
  const statusBar = injector.get(UpdateStatusBarColorService);
  statusBar.updateStatusBarColor(true);
  // Hangs on the dismissal itself, so the colour returns however the modal was closed.
  void modal.onDidDismiss().then(() => statusBar.updateStatusBarColor());
  return modal;
}
