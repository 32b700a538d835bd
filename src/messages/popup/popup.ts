import { NgComponentOutlet, NgTemplateOutlet } from '@angular/common';
import { Component, inject, Injector, runInInjectionContext, TemplateRef } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { ModalController } from '@ionic/angular/modal-controller';
import type { TextKey } from '../../reference/text-key';
import type { InputBlock } from '../input-block';
import { Texts } from '../texts';
import { ToastService } from '../toast/toast-service';
import { TranslatePipe } from '../translate-pipe';
import { KEEP_OPEN, OpenPopup, phraseOf, type PopupButton, type PopupOptions } from './open-popup';

const STOPPING: TextKey[] = ['CANCEL', 'ABORT'];

@Component({
  selector: 'app-popup',
  imports: [IonButton, IonIcon, NgComponentOutlet, NgTemplateOutlet, TranslatePipe],
  templateUrl: './popup.html',
})
class Popup {
  private readonly popup = inject(OpenPopup);
  protected readonly options = this.popup.options;
  protected readonly text = phraseOf(this.options.body);
  protected readonly template = this.options.body instanceof TemplateRef ? this.options.body : undefined;
  protected readonly content =
    typeof this.options.body === 'object' && 'component' in this.options.body ? this.options.body : undefined;
  protected readonly buttons = buttonsOf(this.options);
  protected readonly confirming = this.buttons[1] ?? this.buttons.find(({ text }) => !STOPPING.includes(text));

  protected choose(button: PopupButton<unknown>): void {
    const result = button.handler?.();
    if (result !== KEEP_OPEN) this.popup.close(result);
  }
}

function buttonsOf({ buttons = [], endsByItself }: PopupOptions<unknown>): PopupButton<unknown>[] {
  return buttons.length > 0 || endsByItself ? buttons : [{ text: 'OK' }];
}

/** Popups go one after another: the page comes back with the last one, and with none where two go at once. */
let lastDismissal: Promise<unknown> = Promise.resolve();

/** The block ends as soon as the popup covers the page. */
export async function present(popup: OpenPopup, inputBlock: InputBlock, injector: Injector): Promise<void> {
  const { body, canBeTappedAway, danger, endsByItself, needsButton, title } = popup.options;
  const name = title ?? popup.options.name ?? phraseOf(body);
  // Made here and not provided by the app, so that the modal's code is loaded with the first popup.
  const modals = runInInjectionContext(injector, () => new ModalController());
  const modal = await modals.create({
    component: Popup,
    injector: Injector.create({ parent: injector, providers: [{ provide: OpenPopup, useValue: popup }] }),
    backdropDismiss: !needsButton && !endsByItself,
    cssClass: ['popup', ...(danger ? ['danger'] : []), ...(canBeTappedAway ? ['can-be-tapped-away'] : [])],
    htmlAttributes: name ? { 'aria-label': injector.get(Texts).translate(name) } : {},
  });
  if (popup.isClosed) {
    modal.remove();
    return;
  }
  // It would lie over what the popup says.
  injector.get(ToastService).hide();
  // The phone's back key closes the modal by itself.
  void modal.onWillDismiss().then(() => popup.close());
  void popup.closed.then(async () => {
    // While it slides away, the next screen may already take the focus.
    modal.classList.add('ion-disable-focus-trap');
    const dismiss = () => modal.dismiss();
    await (lastDismissal = lastDismissal.then(dismiss, dismiss));
    inputBlock.returnFocus();
  });
  modal.addEventListener('ionModalWillPresent', () => inputBlock.end());
  await modal.present();
}
