import { ApplicationRef, createComponent, inject, Injectable } from '@angular/core';
import type { Phrase } from '../../reference/text-key';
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
    const toast = (this.toast ??= this.create());
    clearTimeout(this.nextStep);
    toast.text.set(undefined);
    // Said twice, it is also read twice.
    this.nextStep = setTimeout(() => {
      toast.text.set(text);
      this.nextStep = setTimeout(() => toast.text.set(undefined), SHOWN_MS);
    });
  }

  private create(): Toast {
    const { hostView, instance, location } = createComponent(Toast, { environmentInjector: this.application.injector });
    document.body.append(location.nativeElement as HTMLElement);
    this.application.attachView(hostView);
    return instance;
  }
}
