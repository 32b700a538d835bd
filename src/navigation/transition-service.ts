import { afterNextRender, DOCUMENT, inject, Injectable, Injector, NgZone, type Type } from '@angular/core';
import type { BackButtonEvent } from '@ionic/angular';
import { AppControl } from '../device/app-control';
import { UpdateStatusBarColorService } from '../device/update-status-bar-color-service';
import { MessageHandlingService } from '../messages/message-handling-service';
import { AddressBar } from './address-bar';
import {
  columnOf,
  type FrameName,
  type HeaderKind,
  levelsOf,
  type ParamsFor,
  type ScreenName,
  SCREENS,
  type StateParams,
  type WayBack,
} from './screen';
import { addressOf, declaredParams, paramsFor, screenAt } from './screen-address';
import { SlotStage, TransitionDirection } from './slot-stage';
import { View } from './view';
import { ViewHistory, wasShownWith } from './view-history';

export interface MoveOptions {
  /** The entry that is shown becomes the only one. */
  clearBackHistory?: boolean;
  /** Kept screens are made anew when they are next shown. */
  clearCacheViews?: boolean;
  /** Runs just before the move; not at all when the move doesn't come about. */
  beforeTransitCallback?: () => void;
  direction?: TransitionDirection;
  /** What the page finds in its new entry of the history, as if it had been left there. */
  kept?: View['kept'];
  /** Set by `goBack` alone. */
  isFromGoBack?: boolean;
  /** Set by the sign-in alone: it opens the shell again. */
  isSignedIn?: boolean;
}

const START: ScreenName = 'login';
const HOME: ScreenName = 'app.dashboard';
const PARTNER_HOME: ScreenName = 'app.partner';
const SEARCH: ScreenName = 'app.search';

/** Below the menu (99) and the popups (100) of the phone controls: they take the back key first. */
const BACK_KEY_PRIORITY = 10;
const OPEN_POPUP = 'ion-modal:not(.overlay-hidden)';

/** The one road by which the app moves between screens. It owns the history, and a lock for screens with unsaved input. */
@Injectable({ providedIn: 'root' })
export class TransitionService {
  /**
   * False locks navigation: requests go to `confirmPopUpCallBack`, or nowhere without one. The lock ends with the screen that
   * has set it.
   */
  canTransit = true;

  /**
   * Set by a screen with unsaved input, to ask whether it may be left. To go on, it calls `stateGoThroughLock` with
   * just what it was given. What it adds to the parameters of a way back, the screen behind finds in its own.
   */
  confirmPopUpCallBack?: (stateName: ScreenName, stateParams: StateParams, options: MoveOptions) => void;

  private readonly table = inject(SCREENS);
  private readonly stage = inject(SlotStage);
  private readonly addressBar = inject(AddressBar);
  private readonly appControl = inject(AppControl);
  private readonly statusBarColor = inject(UpdateStatusBarColorService);
  private readonly messages = inject(MessageHandlingService);
  private readonly document = inject(DOCUMENT);
  private readonly zone = inject(NgZone);
  private readonly injector = inject(Injector);
  private readonly history = new ViewHistory();
  private latestMove?: object;
  /** From the end of a session to the next sign-in: what it has left undone leads nobody into the shell. */
  private isShellClosed = false;

  constructor() {
    this.document.addEventListener('ionBackButton', (event) =>
      (event as BackButtonEvent).detail.register(BACK_KEY_PRIORITY, () => this.zone.run(() => this.backKey())),
    );
  }

  /**
   * Shows the screen that the page's address names; the sign-in page in place of one that needs a signed-in user. Completes
   * when it stands, or when it could not be loaded.
   */
  start(): Promise<void> {
    const named = screenAt(this.table, this.addressBar.open());
    const isOpen = named && !isInShell(named.stateName);
    return isOpen ? this.move(named.stateName, named.stateParams, {}) : this.move(START, {}, {});
  }

  /** Loads the page anew, and with it the build that the start page now chooses. */
  restartApp(): void {
    this.addressBar.write('');
    this.addressBar.reload();
  }

  stateGo<Name extends ScreenName>(
    stateName: Name,
    stateParams: ParamsFor<Name> = {},
    options: MoveOptions = {},
  ): void {
    if (!this.canTransit) this.confirmPopUpCallBack?.(stateName, stateParams, options);
    else void this.move(stateName, stateParams, options);
  }

  /**
   * For the screen that has locked navigation and lets this move through: the lock ends with the screen, and stays where the
   * next one can't be loaded.
   */
  stateGoThroughLock(...move: Parameters<TransitionService['stateGo']>): void {
    this.canTransit = true;
    this.stateGo(...move);
    this.canTransit = false;
  }

  /** For the end of a session, whatever holds the screen. Where the page stands already, it stays as it is. */
  async showSignInPage(stateParams: ParamsFor<'login'>): Promise<void> {
    this.isShellClosed = true;
    if (this.isCurrentStateIsLoginPage()) return;
    await this.move(START, stateParams, { clearBackHistory: true, clearCacheViews: true });
  }

  goBack(backCount = -1, direction = TransitionDirection.RIGHT): void {
    if (backCount < -1) {
      void this.stepBack(-backCount);
      return;
    }
    const { current, back } = this.history;
    if (!current || !back || this.isOnFirstScreen() || this.isWayBackClosed()) return;
    if (back.stateName === SEARCH) back.stateParams['backToSearch'] = true;
    this.stateGo(back.stateName, back.stateParams, {
      clearBackHistory: back.stateName === HOME,
      direction,
      isFromGoBack: true,
    });
  }

  /**
   * From a screen whose subject somebody else has deleted, over all others that are about it. What was entered there can't be
   * saved any more: nobody is asked.
   */
  goBackFromDeleted(): void {
    this.history.removeDeleted();
    this.setVariableAsDefault();
    this.goBack();
  }

  /** Leaves a flow in one step, to the nearest earlier screen outside its frame. */
  goBackToFirstUnmatchedViewName(frame: FrameName): void {
    void this.stepBack(this.history.stepsOutOf(frame));
  }

  /** Fetches the files of screens that are likely to come: the first tap then opens them as fast as the second. */
  loadAhead(stateNames: readonly ScreenName[]): void {
    // Who has no connection now may have one at the tap.
    const load = () => void Promise.allSettled(stateNames.map((stateName) => this.stage.load(stateName)));
    // What is on screen is drawn first.
    requestAnimationFrame(() => setTimeout(load));
  }

  setVariableAsDefault(): void {
    this.canTransit = true;
    this.confirmPopUpCallBack = undefined;
  }

  isCurrentStateIsLoginPage(): boolean {
    return this.history.current?.stateName === START;
  }

  currentView(): View | undefined {
    return this.history.current;
  }

  backView(): View | undefined {
    return this.history.back;
  }

  forwardView(): View | undefined {
    return this.history.forward;
  }

  removeBackView(): void {
    this.history.removeBack();
  }

  /** The entry to which a button on screen leads back. None leads out of the shell. */
  viewBehind(): View | undefined {
    const { current, back } = this.history;
    return isInShell(current?.stateName) && !isInShell(back?.stateName) ? undefined : back;
  }

  /** While something is added, some steps have no way back. */
  isWayBackClosed(): boolean {
    const { current, back } = this.history;
    const isClosed = (view?: View) => this.wayBack(view) === 'closed' && !view?.stateParams['isEditMode'];
    return isClosed(current) || (this.wayBack(current) === 'closedAfterClosed' && isClosed(back));
  }

  /** On the partner's home, and on what was opened from there, nobody is at work in an account yet. */
  isAtPartnerHome(): boolean {
    return this.headers().findLast((header) => header === 'home' || header === 'partnerHome') === 'partnerHome';
  }

  /** A part of the wizard may have been opened from elsewhere, too. */
  isInWizard(): boolean {
    return this.headers().findLast((header) => header !== 'partOfWizard') === 'wizard';
  }

  /** Of the screens from the first to that on screen. */
  private headers(): (HeaderKind | undefined)[] {
    return this.history.reachable.map(({ stateName }) => columnOf(this.table, 'header', stateName));
  }

  private async move(stateName: ScreenName, given: StateParams, options: MoveOptions): Promise<void> {
    if (options.isSignedIn) this.isShellClosed = false;
    const types = await this.load(stateName);
    if (!types) return;
    options.beforeTransitCallback?.();
    const { current, back } = this.history;
    if (stateName === SEARCH && !options.isFromGoBack && back?.stateName === SEARCH)
      back.stateParams['backToSearch'] = false;

    const { clearBackHistory, clearCacheViews } = options;
    const params = paramsFor(this.table, stateName, given, this.paramsOfSharedFrames(stateName));
    const isSame = wasShownWith(current, stateName, params);
    if (isSame && !clearBackHistory && !clearCacheViews) return;
    const isStepBack = !clearBackHistory && (options.isFromGoBack || wasShownWith(back, stateName, params));
    if (clearCacheViews) this.stage.forgetKept();
    // The way back leads to the entry as it was left.
    const kept = options.isFromGoBack && back;
    if (clearBackHistory) this.history.restartWith(kept || new View(stateName, params));
    else if (isSame) this.history.replaceCurrent(new View(stateName, params));
    else if (isStepBack) this.history.stepBack(1);
    else this.history.push(new View(stateName, params, options.kept));
    this.showCurrent(types, options.direction ?? (isStepBack ? TransitionDirection.RIGHT : TransitionDirection.LEFT));
  }

  private async stepBack(steps: number): Promise<void> {
    const target = this.history.reachable.at(-1 - steps) ?? this.history.reachable[0];
    if (!target || target === this.history.current) return;
    const types = await this.load(target.stateName);
    if (!types) return;
    this.history.stepBack(steps);
    this.showCurrent(types, TransitionDirection.RIGHT);
  }

  /** Nothing comes when a later move has overtaken this one, or when the screen could not be loaded. */
  private async load(stateName: string): Promise<Type<unknown>[] | undefined> {
    const screen = this.table[stateName];
    if (!screen || screen.abstract) throw new Error(`There is no screen ${stateName}`);
    if (this.isShellClosed && isInShell(stateName)) return undefined;
    const move = (this.latestMove = {});
    this.stage.isNextAwaited = true;
    try {
      const types = await this.stage.load(stateName);
      return this.latestMove === move ? types : undefined;
    } catch (error) {
      if (this.latestMove === move) this.messages.showFailure(error);
      return undefined;
    } finally {
      if (this.latestMove === move) this.stage.isNextAwaited = false;
    }
  }

  private showCurrent(types: Type<unknown>[], direction: TransitionDirection): void {
    const view = this.history.current!;
    if (this.isLeftOut(this.history.back, view)) this.history.removeBack();
    this.setVariableAsDefault();
    this.stage.show(view, types, direction, this.history.reachable);
    this.addressBar.write(addressOf(this.table, view.stateName, view.stateParams));
    afterNextRender(() => this.statusBarColor.updateStatusBarColor(), { injector: this.injector });
  }

  private paramsOfSharedFrames(stateName: string): StateParams {
    const { current } = this.history;
    if (!current) return {};
    const frames = levelsOf(stateName).slice(0, -1);
    const shared = levelsOf(current.stateName).findLast((level) => frames.includes(level));
    const names = shared ? Object.keys(declaredParams(this.table, shared)) : [];
    return Object.fromEntries(names.map((name) => [name, current.stateParams[name]]));
  }

  private isLeftOut(back: View | undefined, current: View): boolean {
    if (!back) return false;
    const isOfTabs = ['tab', 'fromTab'].includes(this.wayBack(back) ?? '');
    const takesItsPlace = isOfTabs && this.wayBack(current) === 'tab' && Boolean(current.stateParams['isEditMode']);
    return takesItsPlace || this.wayBack(back) === 'leftOut';
  }

  private wayBack(view?: View): WayBack | undefined {
    return view && columnOf(this.table, 'wayBack', view.stateName);
  }

  /** From there the back key leaves the app, whatever lies behind. */
  private isOnFirstScreen(): boolean {
    const { current } = this.history;
    return current !== undefined && [START, HOME, PARTNER_HOME].includes(current.stateName);
  }

  private leaveApp(): void {
    if (!this.appControl.exit()) this.addressBar.leave();
  }

  /** A popup that a tap outside doesn't close isn't closed by the back key either, and nothing moves behind it. */
  private backKey(): void {
    if (this.messages.hasPopup || this.document.querySelector(OPEN_POPUP)) return;
    if (this.isOnFirstScreen()) this.leaveApp();
    else this.goBack();
  }
}

function isInShell(stateName = ''): boolean {
  return stateName.startsWith('app.');
}
