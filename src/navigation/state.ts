import { inject } from '@angular/core';
import { Texts } from '../messages/texts';
import type { Phrase } from '../reference/text-key';
import type { FrameName, ScreenName, ScreensIn } from './screen';
import { View, type ViewOf } from './view';

/**
 * Base of the screens and of the frames around them: `extends State<'app.venueDetails'>` reads its parameters as
 * `this.view.stateParams.id`.
 */
export abstract class State<Name extends ScreenName | FrameName = ScreenName> {
  /** The page's entry of the history. That of a frame is the entry of the step that it shows, or showed last. */
  protected view = inject(View) as ViewOf<ScreensIn<Name>>;
  private readonly titleTexts = inject(Texts);

  /** For the stage, which moves a frame from entry to entry. */
  moveTo(view: View): void {
    this.view = view as ViewOf<ScreensIn<Name>>;
  }

  /**
   * Titles the page's own entry of the history, so that data which arrives late never titles another screen.
   * Several phrases stand side by side: `('ADD_GUEST', { plain: '1/2' })` is "Add Guest 1/2". A name that may change is given
   * as a function, which is asked whenever the header is drawn.
   */
  setHeaderTitle(...title: (Phrase | (() => Phrase))[]): void {
    const read = (part: Phrase | (() => Phrase)) =>
      this.titleTexts.translate(typeof part === 'function' ? part() : part, { count: 0 });
    this.view.title = () => title.map(read).join(' ');
  }
}
