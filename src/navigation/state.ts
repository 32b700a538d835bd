import { inject } from '@angular/core';
import type { FrameName, ScreenName, ScreensIn } from './screen';
import { View } from './view';

/**
 * Base of the screens and of the frames around them: `extends State<'app.venueDetails'>` reads its parameters as
 * `this.view.stateParams.id`.
 */
export abstract class State<Name extends ScreenName | FrameName = ScreenName> {
  /** The page's entry of the history. That of a frame is the entry of the step that it shows, or showed last. */
  protected view = inject<View<ScreensIn<Name>>>(View);

  /** For the stage, which moves a frame from entry to entry. */
  moveTo(view: View): void {
    this.view = view as View<ScreensIn<Name>>;
  }

  /**
   * Titles the page's own entry of the history, so that data which arrives late never titles another screen.
   * The header shows the title word by word, each word translated where it is a text key.
   */
  setHeaderTitle(title: string): void {
    this.view.title = title;
  }
}
