/** What reacts to taps. The target is the name of a screen or the tapped item, as each one defines. */
export interface Clickable<Target = string> {
  click(target: Target, params?: Record<string, unknown>): void;
}
