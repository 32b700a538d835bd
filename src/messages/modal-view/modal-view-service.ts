import { inject, Injectable, Injector, type TemplateRef } from '@angular/core';
import type { Phrase } from '../../reference/text-key';

/** One view at a time that covers the whole screen, such as a list to choose from. */
@Injectable({ providedIn: 'root' })
export class ModalViewService {
  private readonly injector = inject(Injector);
  private modal?: Promise<HTMLIonModalElement>;
  private opening?: Promise<HTMLIonModalElement>;

  /**
   * The template holds the view's header and content, and keeps the bindings of the screen that it stands in. Screen readers
   * call the view by its title.
   */
  showModal(content: TemplateRef<unknown>, title: Phrase): Promise<HTMLIonModalElement> {
    // A second tap may come before the view stands.
    this.opening ??= import('./modal-view')
      .then(({ presentModal }) => presentModal(content, title, this.injector))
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
