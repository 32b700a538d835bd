import type { ParamsOf, ScreenName } from './screen';
import { ScreenHeader } from './screen-header';

/** One entry of the history of screens. Screens get theirs by `inject(View)`. */
export class View<Name extends ScreenName = ScreenName, Params = ParamsOf<Name>> {
  /** What the shell's header shows while this entry is on screen, as it is read. `setHeaderTitle` of the screen writes it. */
  title = '';
  readonly header = new ScreenHeader();
  /** What the user finds again when coming back, even on a page that is made anew: how far it was scrolled, which tab. */
  readonly kept: Record<string, unknown> = {};

  constructor(
    readonly stateName: Name,
    /** What the screen was given. It comes back with the entry, as the screen or its frame may have changed it. */
    readonly stateParams: Params,
  ) {}
}
