import { levelsOf, type StateParams } from './screen';
import type { View } from './view';

/** The list of entries and the place in it. Entries in front of the place remain until a new one takes their room. */
export class ViewHistory {
  private views: View[] = [];
  private place = -1;

  get current(): View | undefined {
    return this.views[this.place];
  }

  get back(): View | undefined {
    return this.views[this.place - 1];
  }

  get forward(): View | undefined {
    return this.views[this.place + 1];
  }

  /** The entries that the user can still go back to, and the current one. */
  get reachable(): readonly View[] {
    return this.views.slice(0, this.place + 1);
  }

  push(view: View): void {
    this.views = [...this.reachable, view];
    this.place++;
  }

  replaceCurrent(view: View): void {
    this.views[this.place] = view;
  }

  /** The entry becomes the only one. */
  restartWith(view: View): void {
    this.views = [view];
    this.place = 0;
  }

  stepBack(steps: number): void {
    this.place = Math.max(0, this.place - steps);
  }

  removeBack(): void {
    if (!this.back) return;
    this.views.splice(this.place - 1, 1);
    this.place--;
  }

  /** Of those that the user can go back to. */
  removeDeleted(): void {
    const left = this.reachable.filter((view) => view === this.current || !view.isDeleted());
    this.views = [...left, ...this.views.slice(this.place + 1)];
    this.place = left.length - 1;
  }

  /**
   * How many steps lead out of a flow, to the nearest earlier entry outside its frame. The walk starts where the current
   * screen stands first in the history. 0: not in the flow, or nothing lies before it.
   */
  stepsOutOf(frame: string): number {
    const isInside = (view?: View) => view !== undefined && levelsOf(view.stateName).includes(frame);
    if (!isInside(this.current)) return 0;
    const first = this.views.findIndex(({ stateName }) => stateName === this.current!.stateName);
    const before = this.views.slice(0, first).findLastIndex((view) => !isInside(view));
    return before < 0 ? 0 : this.place - before;
  }
}

/** Whether an entry was shown with these parameters; what its screen added to the record doesn't count. */
export function wasShownWith(view: View | undefined, stateName: string, params: StateParams): boolean {
  return (
    view?.stateName === stateName &&
    Object.keys(params).every((name) => Object.is(view.stateParams[name], params[name]))
  );
}
