/*
 * Moves through a small table of screens and checks what the user then sees and what lies behind
 * and in front in the history. The address bar, the texts and the logger are replaced; the stage
 * that makes, keeps and drops pages is the real one. Pages take a number when they are made, so an
 * equal text means the same page brought back, and another number a new one. Each test builds its
 * own service and root, and waits after a move before it looks.
 */
import { Component, inject, type Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { browserProviders } from '../device/device-providers';
import { MessageHandlingService } from '../messages/message-handling-service';
import { Texts } from '../messages/texts';
import { LoggerService } from '../reference/logger-service';
import { AddressBar } from './address-bar';
import {
  type FrameName,
  type ScreenName,
  type ScreenPage,
  SCREENS,
  type ScreenTable,
  type StateParams,
} from './screen';
import { State } from './state';
import { type MoveOptions, TransitionService } from './transition-service';
import { ViewSlot } from './view-slot';

/**
 * Never set back between tests, so they compare texts with each other or match only the start, and
 * expect no certain number.
 */
let made = 0;

@Component({ template: '{{ view.stateName }} {{ number }}' })
class Leaf extends State {
  readonly number = ++made;
}

/**
 * Serves twice: as the page of the plain frames in the table, and as the root component in whose
 * slot the outermost pages stand.
 */
@Component({ imports: [ViewSlot], template: '<app-view-slot />' })
class Frame {}

@Component({ selector: 'app-flow', imports: [ViewSlot], template: '<app-view-slot />' })
class Flow {
  readonly number = ++made;
}

/**
 * Shows the number of the flow around it, not one of its own: two steps with the same text stand
 * in the same frame.
 */
@Component({ template: 'step {{ flow.number }}' })
class Step implements ScreenPage {
  /**
   * Static, so that one list holds the order of calls across the pages of both steps.
   */
  static readonly showings: string[] = [];
  protected readonly flow = inject(Flow);
  entered(): void {
    Step.showings.push('entered');
  }
  left(): void {
    Step.showings.push('left');
  }
}

/**
 * Every load of "app.slow" replaces it. A test with two loads under way must save the first
 * function before the second move.
 */
let letSlowPageCome: () => void;

const load = (type: Type<unknown>) => () => Promise.resolve(type);
/**
 * A row's own `wayBack` wins over its frame's: "app.tabs.one" takes 'tab' from "app.tabs", while
 * "app.tabs.terms" has 'fromTab'.
 */
const table: ScreenTable = {
  login: { url: '/login', load: load(Leaf), keep: false },
  app: { url: '/app', abstract: true, load: load(Frame) },
  'app.dashboard': { url: '/dashboard', load: load(Leaf) },
  'app.partner': { url: '/partner', load: load(Leaf), keep: false },
  'app.list': { url: '/list/:type', params: { filters: undefined }, load: load(Leaf) },
  'app.details': { url: '/details/:id', load: load(Leaf), keep: false },
  'app.search': { url: '/search', params: { backToSearch: false }, load: load(Leaf) },
  'app.flow': { url: '/flow', abstract: true, params: { id: undefined }, keep: false, load: load(Flow) },
  'app.flow.one': { url: '/one', load: load(Step) },
  'app.flow.two': { url: '/two', load: load(Step) },
  'app.adding': { url: '/adding', abstract: true, params: { isEditMode: undefined }, load: load(Frame) },
  'app.adding.entry': { url: '/entry', wayBack: 'closedAfterClosed', load: load(Leaf) },
  'app.adding.details': { url: '/details', wayBack: 'closed', load: load(Leaf) },
  'app.filter': { url: '/filter', wayBack: 'leftOut', load: load(Leaf) },
  'app.tabs': { url: '/tabs', wayBack: 'tab', abstract: true, params: { isEditMode: undefined }, load: load(Frame) },
  'app.tabs.one': { url: '/one', load: load(Leaf) },
  'app.tabs.two': { url: '/two', load: load(Leaf) },
  'app.tabs.terms': { url: '/terms', wayBack: 'fromTab', load: load(Leaf) },
  'app.slow': { url: '/slow', load: () => new Promise((come) => (letSlowPageCome = () => come(Leaf))) },
  'app.broken': { url: '/broken', load: () => Promise.reject(new Error('gone')) },
};

describe('moving between screens', () => {
  let transition: TransitionService;
  let root: ComponentFixture<Frame>;
  const leave = vi.fn();

  // A timer runs after the promises that are already resolved, which is enough for pages that load
  // at once. It is far shorter than the slide of 200 ms, so the page that was left may still be in
  // the document.
  const settled = () => new Promise((resolve) => setTimeout(resolve));
  /** The screens are those of the table above, which the app doesn't know. */
  const go = async (stateName: string, params: StateParams = {}, options: MoveOptions = {}) => {
    transition.stateGo(stateName as ScreenName, params, options);
    await settled();
  };
  const back = async (...count: Parameters<TransitionService['goBack']>) => {
    transition.goBack(...count);
    await settled();
  };
  const pressBackKey = () => {
    // The services of former tests still listen, too.
    let goOn!: () => void;
    // Listeners are called in the order in which they were added, and each registration overwrites
    // the one before. What runs in the end is the handler registered last.
    const register = (_: number, run: () => void) => (goOn = run);
    document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
    goOn();
  };
  /** What the user sees: the text of the page that is neither hidden nor on its way out. */
  const seen = () => {
    root.detectChanges();
    // In document order a page comes after the frame around it, so the last match is the innermost
    // page and its text is that of the screen alone.
    const page = [...(root.nativeElement as HTMLElement).querySelectorAll('.ion-page')].findLast(
      (element) => !element.closest('[hidden]') && !(element.closest('.ion-page') as HTMLElement).inert,
    );
    return page?.textContent.trim();
  };

  beforeEach(() => {
    leave.mockReset();
    Step.showings.length = 0;
    TestBed.configureTestingModule({
      providers: [
        browserProviders,
        { provide: SCREENS, useValue: table },
        { provide: LoggerService, useValue: { error: () => undefined } },
        { provide: Texts, useValue: new Texts({}) },
        { provide: AddressBar, useValue: { open: () => '', write: () => undefined, leave } },
      ],
    });
    root = TestBed.createComponent(Frame);
    // Draws the root's slot before any move: without a container in it, the stage throws as soon
    // as it makes the first page.
    root.detectChanges();
    transition = TestBed.inject(TransitionService);
  });

  it('starts on the sign-in page when the address names no screen', async () => {
    await transition.start();
    await settled();
    expect(seen()).toMatch(/^login/);
    expect(transition.isCurrentStateIsLoginPage()).toBe(true);
  });

  it('shows a new page with its values from the first moment', async () => {
    await transition.start();
    // Reads the text directly, because `seen` would run change detection itself and hide a page
    // that came without its values.
    expect((root.nativeElement as HTMLElement).textContent).toMatch(/^login/);
  });

  it('brings kept screens back as they were and makes the others anew', async () => {
    await go('app.list', { type: 'ap' });
    const list = seen();
    await go('app.details', { id: '1' });
    const details = seen();
    // Another `type` makes a second entry of the same screen, with a page of its own. The history
    // is now list "ap", details, list "venue", and two steps back must reach the first list's
    // page.
    await go('app.list', { type: 'venue' });
    await back();
    expect(seen()).toMatch(/^app.details/);
    // The same screen with a new number: `keep: false` had its page destroyed after it was left.
    expect(seen()).not.toBe(details);
    await back();
    expect(seen()).toBe(list);
  });

  it('takes a move to the entry just behind as a step back, and keeps what lies in front', async () => {
    const filters = [{}];
    await go('app.list', { type: 'ap', filters });
    transition.currentView()!.kept['scroll'] = 12;
    await go('app.details', { id: '1' });
    await go('app.list', { type: 'ap', filters });
    expect(transition.backView()).toBeUndefined();
    expect(transition.forwardView()?.stateName).toBe('app.details');
    // `kept` belongs to the entry, so finding the 12 again shows that the move led to the old
    // entry and not to a new one like it.
    expect(transition.currentView()!.kept['scroll']).toBe(12);
    await go('app.list', { type: 'venue' });
    expect(transition.backView()?.stateParams['type']).toBe('ap');
  });

  it('keeps the frame of a flow for all its steps, hands its parameters on, and ends it with the flow', async () => {
    await go('app.dashboard');
    await go('app.flow.one', { id: 'n1' });
    const flow = seen();
    // Sent without `id`: the step takes over "n1" from the frame that both steps share.
    await go('app.flow.two');
    expect(seen()).toBe(flow);
    expect(transition.currentView()!.stateParams['id']).toBe('n1');
    await go('app.list');
    expect(Step.showings).toEqual(['entered', 'left', 'entered', 'left']);
    await back();
    // The frame isn't kept once it is off screen, so the way back into the flow makes a new one
    // with another number.
    expect(seen()).not.toBe(flow);
    transition.goBackToFirstUnmatchedViewName('app.flow' as FrameName);
    await settled();
    expect(transition.currentView()!.stateName).toBe('app.dashboard');
    await go('app.flow.one', { id: 'n1' });
    // The frame is on screen, but it is shared only while its declared parameters are the same.
    // "n1" against "n2" starts another flow.
    await go('app.flow.one', { id: 'n2' });
    expect(seen()).not.toBe(flow);
  });

  it('goes back to the entry as it was left, whatever its screen or a frame changed on the way', async () => {
    await go('app.list', { type: '1' });
    await go('app.flow.one');
    // The `id` arrives only with the second step. It must not reach back into the entry of the
    // first, where it is still undefined after the step back.
    await go('app.flow.two', { id: 'n1' });
    await back();
    expect(transition.currentView()!.stateParams['id']).toBeUndefined();
    expect(transition.backView()?.stateName).toBe('app.list');
    transition.backView()!.stateParams['type'] = 2;
    await back();
    expect(transition.currentView()!.stateParams['type']).toBe(2);
    expect(transition.backView()).toBeUndefined();
  });

  it('makes kept screens anew when asked to, but leaves the frame on screen alone', async () => {
    const frame = () => (root.nativeElement as HTMLElement).querySelector('.ion-page');
    await go('app.list', { type: 'ap' });
    const [list, shell] = [seen(), frame()];
    // Done twice, so that the second time the search is already on screen. It adds no entry: a
    // single step back still reaches the list.
    await go('app.search', {}, { clearCacheViews: true });
    await go('app.search', {}, { clearCacheViews: true });
    expect(frame()).toBe(shell);
    await back();
    expect(seen()).toMatch(/^app.list/);
    expect(seen()).not.toBe(list);
  });

  it('hands moves to the confirmation while locked, with the way back to the dashboard as it was left', async () => {
    await go('app.dashboard');
    const [dashboard, entry] = [seen(), transition.currentView()];
    await go('app.list');
    // Locked without a callback, a move is simply dropped.
    transition.canTransit = false;
    await go('app.details');
    expect(transition.currentView()!.stateName).toBe('app.list');

    const ask = (transition.confirmPopUpCallBack = vi.fn());
    await back();
    expect(ask).toHaveBeenCalledOnce();
    // The user stays: the way back is still there.
    expect(transition.backView()?.stateName).toBe('app.dashboard');

    transition.setVariableAsDefault();
    // Repeats the move with exactly what the callback was handed, as a confirmation does once the
    // user agrees. It ends on the dashboard's old entry, with nothing behind or in front.
    await go(...(ask.mock.calls[0] as Parameters<TransitionService['stateGo']>));
    expect(transition.backView()).toBeUndefined();
    expect(transition.forwardView()).toBeUndefined();
    expect(transition.currentView()).toBe(entry);
    expect(seen()).toBe(dashboard);
  });

  it('hands a value to the screen behind when the confirmation adds one', async () => {
    await go('app.list', { type: 'venue' });
    const list = transition.currentView();
    await go('app.details');
    transition.canTransit = false;
    transition.confirmPopUpCallBack = (stateName, stateParams, options) => {
      transition.setVariableAsDefault();
      // Changes the parameters on their way. The move must still count as the step back to the
      // list's own entry, which then carries the new value too.
      stateParams['chosen'] = 'hall';
      transition.stateGo(stateName, stateParams, options);
    };
    await back();
    expect(transition.currentView()).toBe(list);
    expect(list!.stateParams).toEqual({ type: 'venue', filters: undefined, chosen: 'hall' });
  });

  it('jumps over several entries even while locked', async () => {
    for (const id of ['1', '2', '3']) await go('app.details', { id });
    transition.canTransit = false;
    // From "3" over "2" to "1". A single step back would be held by the lock.
    await back(-2);
    expect(transition.currentView()!.stateParams['id']).toBe('1');
  });

  it.each(['login', 'app.dashboard', 'app.partner'])(
    'leaves the app from %s by the back key alone, whatever lies behind',
    async (stateName) => {
      await go('app.list');
      await go(stateName);
      // An ordinary step back does nothing here, although the list lies behind; only the key calls
      // `leave`.
      await back();
      expect(leave).not.toHaveBeenCalled();
      pressBackKey();
      expect(leave).toHaveBeenCalledOnce();
      expect(transition.currentView()!.stateName).toBe(stateName);
    },
  );

  it('stays on the details of what is being added and on the next entry, but not on the details of what is edited', async () => {
    const here = () => transition.currentView()!.stateName;
    await go('app.list');
    // 'closedAfterClosed' after the list, which isn't closed: the way back is open.
    await go('app.adding.entry');
    await back();
    expect(here()).toBe('app.list');
    await go('app.adding.details');
    await back();
    expect(here()).toBe('app.adding.details');
    // The same screen as before, but now it follows the closed details, so the way back leads
    // nowhere.
    await go('app.adding.entry');
    await back();
    expect(here()).toBe('app.adding.entry');
    await go('app.list');
    // In edit mode, 'closed' has no effect.
    await go('app.adding.details', { isEditMode: true });
    await back();
    expect(here()).toBe('app.list');
  });

  it('leaves filters and the other tabs of what is edited out of the way back', async () => {
    await go('app.list');
    await go('app.filter');
    await go('app.details');
    expect(transition.backView()?.stateName).toBe('app.list');
    await go('app.tabs.one', { isEditMode: true });
    // `isEditMode` comes from the shared frame, so this tab takes the place of "app.tabs.one", and
    // behind it lies "app.details".
    await go('app.tabs.two');
    expect(transition.backView()?.stateName).toBe('app.details');
    await go('app.tabs.terms');
    expect(transition.backView()?.stateName).toBe('app.tabs.two');
    // Outside edit mode each tab is an entry of its own, and the first one stays behind the
    // second.
    await go('app.tabs.one', { isEditMode: false });
    await go('app.tabs.two');
    expect(transition.backView()?.stateName).toBe('app.tabs.one');
  });

  it('tells the search that the user comes back to it, and forgets that on the next new search', async () => {
    await go('app.search');
    await go('app.details', { id: '1' });
    await back();
    const search = transition.currentView()!;
    expect(search.stateParams['backToSearch']).toBe(true);
    await go('app.details', { id: '2' });
    await go('app.search');
    // Read from the entry that was fetched before the last two moves, where the flag was true.
    expect(search.stateParams['backToSearch']).toBe(false);
  });

  it('lets the latest of two moves win, and says so when a screen cannot be loaded', async () => {
    const showPopup = vi.spyOn(TestBed.inject(MessageHandlingService), 'showPopup').mockResolvedValue(undefined);
    // Nobody waits for the first two moves, so the third starts before either has come. The
    // dashboard gets no entry, and the failure of the broken screen stays silent because nobody
    // awaits that screen any more.
    transition.stateGo('app.dashboard');
    transition.stateGo('app.broken' as ScreenName);
    await go('app.list');
    expect(transition.backView()).toBeUndefined();
    expect(showPopup).not.toHaveBeenCalled();
    await go('app.broken');
    expect(showPopup).toHaveBeenCalledWith({ body: 'CONNECTION_ERROR' });
    expect(transition.currentView()!.stateName).toBe('app.list');
    expect(seen()).toMatch(/^app.list/);
  });

  it('leads to the sign-in page when a session ends, whatever holds the screen or still wants to move', async () => {
    await go('app.details', { id: '1' });
    await go('app.flow.one');
    transition.canTransit = false;
    const isThere = transition.showSignInPage({});
    // Competes with the sign-in page while that is still on its way, and must lose.
    transition.goBackToFirstUnmatchedViewName('app.flow' as FrameName);
    await isThere;
    await settled();
    expect(seen()).toMatch(/^login/);
    expect(transition.backView()).toBeUndefined();
    // From the sign-in page, a move counts only with `isSignedIn`, as the next one shows.
    await go('app.list');
    expect(seen()).toMatch(/^login/);
    await go('app.dashboard', {}, { isSignedIn: true });
    expect(seen()).toMatch(/^app.dashboard/);
  });

  it('asks once whether a screen may be left, however fast the back key is pressed', async () => {
    await go('app.list', { type: 'ap' });
    await go('app.details', { id: '1' });
    // Opens the real popup without waiting for it, so the second press of the key follows at once
    // and must not ask again.
    const ask = vi.fn(() => void TestBed.inject(MessageHandlingService).showPopup({ body: 'DISCARD_CHANGES_DESC' }));
    Object.assign(transition, { canTransit: false, confirmPopUpCallBack: ask });
    pressBackKey();
    pressBackKey();
    expect(ask).toHaveBeenCalledOnce();
  });

  it('takes no taps on the page that is left, but for the shell, until the next one has come or failed to', async () => {
    vi.spyOn(TestBed.inject(MessageHandlingService), 'showPopup').mockResolvedValue(undefined);
    const whole = root.nativeElement as HTMLElement;
    /** The shell, the flow in it, and its step. */
    const takeTaps = () =>
      [...whole.querySelectorAll<HTMLElement>('.ion-page:not([hidden])')].map((page) => {
        const hear = vi.fn();
        // The stage listens on the document in the capture phase and stops a dropped tap there, so
        // it never gets to this element. Whatever is heard here was let through.
        whole.addEventListener('click', hear, { once: true });
        page.click();
        whole.removeEventListener('click', hear);
        return hear.mock.calls.length > 0;
      });
    await go('app.flow.one');
    await go('app.slow');
    // The shell still takes taps; the flow and its step don't while the slow page is awaited.
    expect(takeTaps()).toEqual([true, false, false]);
    // The header leads elsewhere meanwhile, but there is no connection.
    await go('app.broken');
    expect(takeTaps()).toEqual([true, true, true]);
    // This page comes too late, as a later move has replaced its own. The same three pages stay,
    // and all take taps.
    letSlowPageCome();
    await settled();
    expect(takeTaps()).toEqual([true, true, true]);

    await go('app.slow');
    const letFirstCome = letSlowPageCome;
    await go('app.slow');
    // The first load is outdated, so its arrival must not end the waiting for the second.
    letFirstCome();
    await settled();
    expect(takeTaps()).toEqual([true, false, false]);
    letSlowPageCome();
    await settled();
    expect(seen()).toMatch(/^app.slow/);
    // The old pages may still be sliding out, so the number of pages isn't fixed; it only matters
    // that none refuses a tap.
    expect(takeTaps()).not.toContain(false);
  });
});
