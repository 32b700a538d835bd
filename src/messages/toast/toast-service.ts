import { ApplicationRef, inject, Injectable } from '@angular/core';
import type { Phrase } from '../../reference/text-key';
import { drawOverPage } from '../over-page';
import { Toast } from './toast';

const SHOWN_MS = 2500;

/** Short messages at the bottom of the screen, for what the user need not answer: "Copied". */
@Injectable({ providedIn: 'root' })
export class ToastService {
  private readonly application = inject(ApplicationRef);
  private toast?: Toast;
  private nextStep?: ReturnType<typeof setTimeout>;

  /** Takes the place of the one before. */
  show(text: Phrase): void {
    const toast = (this.toast ??= drawOverPage(Toast, this.application).instance);
    this.hide();
    // Said twice, it is also read twice.
    this.nextStep = setTimeout(() => {
      toast.text.set(text);
      this.nextStep = setTimeout(() => this.hide(), SHOWN_MS);
    });
  }

  hide(): void {
    clearTimeout(this.nextStep);
    this.toast?.text.set(undefined);
  }
}
