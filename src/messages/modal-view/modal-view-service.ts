import { inject, Injectable, Injector, type TemplateRef } from '@angular/core';
import { loadFile } from '../../reference/load-file';
import type { Phrase } from '../../reference/text-key';
import { MessageHandlingService } from '../message-handling-service';

/** One view at a time that covers the whole screen, such as a list to choose from. */
@Injectable({ providedIn: 'root' })
export class ModalViewService {
  private readonly injector = inject(Injector);
  private readonly messages = inject(MessageHandlingService);
  private modal?: Promise<HTMLIonModalElement | undefined>;
  private opening?: Promise<HTMLIonModalElement | undefined>;

  /**
   * The template holds the view's header and content, and keeps the bindings of the screen that it stands in. Screen readers
   * call the view by its title. Nothing comes where it could not be loaded: then the user is told.
   */
  showModal(content: TemplateRef<unknown>, title: Phrase): Promise<HTMLIonModalElement | undefined> {
    // A second tap may come before the view stands.
    this.opening ??= loadFile(() => import('./modal-view'))
      .then(({ presentModal }) => presentModal(content, title, this.injector))
      .catch((error: unknown) => {
        // The screen may be gone by now.
        if (this.modal) this.messages.showFailure(error);
        return undefined;
      })
      .finally(() => (this.opening = undefined));
    this.modal = this.opening;
    return this.modal;
  }

  async closeModal(): Promise<void> {
    const modal = this.modal;
    this.modal = undefined;
    await (await modal)?.dismiss();
  }
}
