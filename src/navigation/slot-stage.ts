import { type ComponentRef, DOCUMENT, inject, Injectable, Injector, type Type } from '@angular/core';
import { loadFile } from '../reference/load-file';
import { levelsOf, type ScreenPage, SCREENS } from './screen';
import { declaredParams } from './screen-address';
import { State } from './state';
import { View } from './view';
import { Slot } from './view-slot';

/** The side to which the old page leaves: left when something new comes, right on the way back. */
export enum TransitionDirection {
  LEFT = 'left',
  RIGHT = 'right',
}

/** As long as the pages move by `view-slot.css`. */
const SLIDE_MS = 200;

/** Its header stays, and takes taps at all times. */
const SHELL = 'app';

/** A page that was made, on screen or kept behind it. */
interface Page {
  stateName: string;
  /** The page in whose slot this one stands. */
  frame?: Page;
  /** Holds the pages inside this one. */
  slot: Slot;
  component: ComponentRef<ScreenPage>;
}

/**
 * Puts the pages of an entry on screen, level by level: frames that the entry shares with the one before stay, a kept page
 * comes back as it was left, all others are made. Kept pages remain in the document, hidden and out of change detection.
 */
@Injectable({ providedIn: 'root' })
export class SlotStage {
  /** While the next screen is on its way, the old page takes no taps: they would do again what has led to the move. */
  isNextAwaited = false;

  private readonly table = inject(SCREENS);
  private readonly rootSlot = inject(Slot);
  private readonly pagesOf = new Map<View, Page[]>();
  private pages: Page[] = [];
  private shownView?: View;
  private settling?: ReturnType<typeof setTimeout>;

  constructor() {
    // Screen readers would call a page that listens by itself clickable.
    inject(DOCUMENT).addEventListener('click', (tap) => this.dropTapOnOldPage(tap), { capture: true });
  }

  load(stateName: string): Promise<Type<unknown>[]> {
    return loadFile(() => Promise.all(levelsOf(stateName).map((level) => this.table[level]!.load())));
  }

  /** `reachable` are the entries that the user can still come back to; only their pages are kept. */
  show(view: View, types: Type<unknown>[], direction: TransitionDirection, reachable: readonly View[]): void {
    this.settle();
    const levels = levelsOf(view.stateName);
    const before = this.pages.filter(isShown);
    const after: Page[] = [];
    for (const depth of levels.keys()) {
      const page = this.keptPage(view, depth, after.at(-1)) ?? this.sharedFrame(view, depth, after.at(-1));
      if (!page) break;
      after.push(page);
    }
    const leaving = before.filter((page) => !after.includes(page));
    before.toReversed().forEach((page) => page.component.instance.left?.());
    for (const page of after) {
      if (page.component.instance instanceof State) page.component.instance.moveTo(view);
      if (!before.includes(page)) uncover(page);
    }
    while (after.length < levels.length) {
      after.push(this.make(levels[after.length]!, types[after.length]!, view, after.at(-1)));
    }
    after.toReversed().forEach((page) => page.component.instance.entered?.());

    this.pagesOf.set(view, after);
    for (const known of this.pagesOf.keys()) if (!reachable.includes(known)) this.pagesOf.delete(known);
    this.shownView = view;
    const entering = after.find((page) => !before.includes(page));
    slide(leaving[0], entering, direction);
    // The phone controls draw themselves at once: without their values they would be seen changing. The header comes with them.
    (entering?.frame ?? entering)?.component.changeDetectorRef.detectChanges();
    // Keyboards and screen readers go on from the new page.
    if (leaving.length > 0) element(after.at(-1)!).focus({ preventScroll: true });
    this.settling = setTimeout(() => this.settle(), SLIDE_MS);
  }

  /** Every page is made anew when it is next shown, but for the frames on screen. */
  forgetKept(): void {
    for (const view of this.pagesOf.keys()) if (view !== this.shownView) this.pagesOf.delete(view);
  }

  private keptPage(view: View, depth: number, frame: Page | undefined): Page | undefined {
    const page = this.pagesOf.get(view)?.[depth];
    return page && this.pages.includes(page) && page.frame === frame ? page : undefined;
  }

  /** A kept frame holds what its flow has gathered: on screen, it stays for whatever its next step is given. */
  private sharedFrame(view: View, depth: number, frame: Page | undefined): Page | undefined {
    const levels = levelsOf(view.stateName);
    const level = levels[depth]!;
    const shown = this.shownView;
    if (depth === levels.length - 1 || !shown) return undefined;
    const names = Object.keys(declaredParams(this.table, level));
    const isSameFlow =
      this.table[level]!.keep !== false ||
      names.every((name) => Object.is(shown.stateParams[name], view.stateParams[name]));
    return isSameFlow
      ? this.pages.find((page) => page.stateName === level && page.frame === frame && isShown(page))
      : undefined;
  }

  private make(stateName: string, type: Type<unknown>, view: View, frame: Page | undefined): Page {
    // Draws the frame, and with it the slot in it.
    frame?.component.changeDetectorRef.detectChanges();
    const container = (frame?.slot ?? this.rootSlot).container;
    if (!container) throw new Error(`${frame?.stateName ?? 'The root'} has no app-view-slot for ${stateName}`);
    const slot = new Slot();
    const injector = Injector.create({
      parent: container.injector,
      providers: [
        { provide: View, useValue: view },
        { provide: Slot, useValue: slot },
      ],
    });
    const component = container.createComponent(type as Type<ScreenPage>, { injector });
    const page = { stateName, frame, slot, component };
    element(page).classList.add('ion-page');
    if (stateName === view.stateName) prepareForFocus(page);
    this.pages.push(page);
    return page;
  }

  /** Keys press buttons by clicks, too. The focus stays where it is, and the page can be scrolled. */
  private dropTapOnOldPage(tap: Event): void {
    const isTapped = (page: Page) => page.stateName !== SHELL && element(page).contains(tap.target as Node);
    if (!this.isNextAwaited || !this.pages.some(isTapped)) return;
    tap.preventDefault();
    tap.stopPropagation();
  }

  /** Ends the motion: what isn't on screen any more is hidden, or goes. */
  private settle(): void {
    clearTimeout(this.settling);
    const shown = (this.shownView && this.pagesOf.get(this.shownView)) ?? [];
    const kept = new Set([...this.pagesOf.values()].flat());
    for (const page of this.pages) {
      element(page).classList.remove(...MOTIONS);
      if (shown.includes(page)) continue;
      if (kept.has(page) && this.table[page.stateName]!.keep !== false) hide(page);
      else page.component.destroy();
    }
    this.pages = this.pages.filter((page) => !page.component.hostView.destroyed);
  }
}

const MOTIONS = ['page-in-from-right', 'page-in-from-left', 'page-out-to-left', 'page-out-to-right'];

/** The screen is the page's main part, and called by the title over it: the element "app-title" for all that stand in "app". */
function prepareForFocus(page: Page): void {
  element(page).tabIndex = -1;
  element(page).setAttribute('role', 'main');
  element(page).setAttribute('aria-labelledby', `${levelsOf(page.stateName)[0]}-title`);
}

/** The first screen of all, which takes nobody's place, doesn't slide. */
function slide(leaving: Page | undefined, entering: Page | undefined, direction: TransitionDirection): void {
  if (!leaving) return;
  // It goes as it was, whatever becomes of what it showed.
  leaving.component.hostView.detach();
  const toLeft = direction === TransitionDirection.LEFT;
  element(leaving).inert = true;
  element(leaving).classList.add(toLeft ? 'page-out-to-left' : 'page-out-to-right');
  if (entering) element(entering).classList.add(toLeft ? 'page-in-from-right' : 'page-in-from-left');
}

function uncover(page: Page): void {
  element(page).hidden = false;
  element(page).inert = false;
  page.component.hostView.reattach();
  // Pictures that were missed are asked for again.
  for (const picture of element(page).querySelectorAll<HTMLImageElement>('img[src]')) {
    const wasMissed = picture.complete && picture.naturalWidth === 0;
    if (wasMissed) picture.setAttribute('src', picture.getAttribute('src')!);
  }
}

function hide(page: Page): void {
  element(page).hidden = true;
  page.component.hostView.detach();
}

function isShown(page: Page): boolean {
  return !element(page).hidden;
}

function element(page: Page): HTMLElement {
  return page.component.location.nativeElement;
}
