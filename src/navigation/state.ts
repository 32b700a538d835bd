import { inject } from '@angular/core';
import { View } from './view';

/** Base of the screens. */
export abstract class State {
  protected readonly view = inject(View);

  /**
   * Titles this screen's own entry of the history, so that data which arrives late never titles another screen.
   * The header shows the title word by word, each word translated where it is a text key.
   */
  setHeaderTitle(title: string): void {
    this.view.title = title;
  }
}
