import type { ScreenName } from './screen';

/** What reacts to taps. The target is the name of a screen or the tapped item, as each one defines. */
export interface Clickable<Target = ScreenName> {
  click(target: Target, params?: Record<string, unknown>): void;
}
