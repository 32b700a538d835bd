import type { ParamsOf, ScreenName } from './screen';
import { ScreenHeader } from './screen-header';

/** One entry of the history of screens. Screens get theirs by `inject(View)`. */
export class View<Name extends ScreenName = ScreenName, Params = ParamsOf<Name>> {
  /** What the shell's header shows while this entry is on screen. `setHeaderTitle` of the screen says it. */
  title = () => '';
  readonly header = new ScreenHeader();
  /** Whether somebody has deleted what the screen is about: then nobody is led back to it. `entityOfScreen` says it. */
  isDeleted = () => false;
  /** The user is being told so. */
  isLeadingBack = false;

  constructor(
    readonly stateName: Name,
    /** What the screen was given. It comes back with the entry, as the screen or its frame may have changed it. */
    readonly stateParams: Params,
    /** What the user finds again when coming back, even on a page that is made anew: how far it was scrolled, which tab. */
    public kept: Record<string, unknown> = {},
  ) {}
}

/** The entry of one of these screens: its name tells which parameters it has. */
export type ViewOf<Name extends ScreenName> = ScreenName extends Name
  ? View
  : Name extends ScreenName
    ? View<Name>
    : never;
