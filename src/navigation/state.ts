import { inject } from '@angular/core';
import type { ScreenName } from './screen';
import { View } from './view';

/** Base of the screens: `extends State<'app.venueDetails'>` reads its parameters as `this.view.stateParams.id`. */
export abstract class State<Name extends ScreenName = ScreenName> {
  protected readonly view = inject<View<Name>>(View);

  /**
   * Titles this screen's own entry of the history, so that data which arrives late never titles another screen.
   * The header shows the title word by word, each word translated where it is a text key.
   */
  setHeaderTitle(title: string): void {
    this.view.title = title;
  }
}
