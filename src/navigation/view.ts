import { ScreenHeader } from './screen-header';

/**
 * One entry of the history of screens. Screens get theirs by `inject(View)`; what they change in `stateParams`
 * is there again when the user comes back to the entry.
 */
export class View {
  /** What the shell's header shows while this entry is on screen: a text key, keys and words, or a plain name. */
  title = '';
  readonly header = new ScreenHeader();

  constructor(
    readonly stateName: string,
    readonly stateParams: StateParams,
  ) {}
}

export type StateParams = Record<string, unknown>;
