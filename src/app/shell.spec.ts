/*
 * Checks the header by moving through the app's own table of screens and reading the buttons it
 * shows. The real `MainHeadersController` and `TransitionService` run, while the pages and both
 * menus are replaced by empty ones. A test moves with `go`, presses with `tap` and compares the
 * labels from `buttons` or the name from `here`; both actions wait until the view has settled.
 * `TestBed` is set up anew for each test, so the history starts empty.
 */
import { Component, input } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { browserProviders } from '../device/device-providers';
import { Texts } from '../messages/texts';
import { AdministratorModel } from '../models/administrator-model';
import { type ScreenName, SCREENS } from '../navigation/screen';
import { TransitionService } from '../navigation/transition-service';
import { KnownAlarms } from '../rules/alarms/known-alarms';
import { LeftSideMenuController } from '../screens/shell/left-side-menu/left-side-menu';
import { MainHeadersController } from '../screens/shell/main-headers';
import { RightPopoverMenuController } from '../screens/shell/right-popover-menu/right-popover-menu';
import { AnalyticsService } from '../session/analytics-service';
import { InflationConfigService } from '../session/inflation-config-service';
import { LoggedInUserService } from '../tenant/logged-in-user-service';
import { EmptyFrame, withStandIns } from './testing/stand-ins';

/**
 * Has the selector of the real menu, so the tag in the header's template still finds a component.
 */
@Component({ selector: 'app-left-side-menu', template: '' })
class NoSideMenu {}

/**
 * The button stands for the whole menu and lets `buttons` report MORE. The inputs are there so
 * that the template can bind them.
 */
@Component({ selector: 'app-right-popover-menu', template: '<button aria-label="MORE"></button>' })
class NoPopoverMenu {
  readonly isReadOnlyMode = input<boolean>();
  readonly isLocked = input<boolean>();
}

describe('the header', () => {
  let root: ComponentFixture<EmptyFrame>;
  let transition: TransitionService;
  // Looked up on each call, so a header rendered anew after a move is not missed.
  const header = () => (root.nativeElement as HTMLElement).querySelector('ion-header')!;
  const settled = async () => {
    await new Promise((resolve) => setTimeout(resolve));
    root.detectChanges();
  };
  const go = (...move: Parameters<TransitionService['stateGo']>) => {
    transition.stateGo(...move);
    return settled();
  };
  // A button that is not there makes this throw, so a test cannot pass by tapping nothing.
  const tap = (name: string) => {
    header().querySelector<HTMLElement>(`[aria-label="${name}"]`)!.click();
    return settled();
  };
  // Gives the labels in the order of the document, such as `BACK CLOSE`. A button without an
  // `aria-label` counts by its text, as RESET_ALL does.
  const buttons = () =>
    [...header().querySelectorAll('button')].map((button) => button.ariaLabel ?? button.textContent.trim()).join(' ');
  const here = () => transition.currentView()!.stateName;

  beforeEach(() => {
    // `VENUES` is the one message given; the other labels are expected as their bare keys.
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        browserProviders,
        { provide: SCREENS, useValue: withStandIns({ app: MainHeadersController }) },
        { provide: Texts, useValue: new Texts({ VENUES: '{count, plural, one {Venue} other {Venues}}' }) },
        { provide: AdministratorModel, useValue: { isReadOnlyMode: () => false } },
        { provide: AnalyticsService, useValue: { trackView: () => undefined } },
        { provide: InflationConfigService, useValue: { regionsUrl: {} } },
        { provide: LoggedInUserService, useValue: { getRegion: () => 'EU' } },
      ],
    });
    // Must precede `createComponent`, after which `TestBed` accepts no overrides.
    TestBed.overrideComponent(MainHeadersController, {
      remove: { imports: [LeftSideMenuController, RightPopoverMenuController] },
      add: { imports: [NoSideMenu, NoPopoverMenu] },
    });
    root = TestBed.createComponent(EmptyFrame);
    root.detectChanges();
    transition = TestBed.inject(TransitionService);
  });

  // Each row holds a screen and its buttons from first to last.
  it.each<[ScreenName, string]>([
    ['app.dashboard', 'MENU SEARCH ALARMS_WITH_NUMBERS MORE'],
    ['app.partner', 'MENU'],
    ['app.show-alarm', 'BACK SEARCH MORE'],
    ['app.search', 'BACK HELP'],
    ['app.sort-and-filter', 'BACK'],
    ['app.feedback', 'BACK CLOSE'],
    ['app.add-dpsk-user', 'BACK CLOSE'],
    ['app.add-access-point.details', 'CLOSE'],
    ['app.add-access-point.success', 'BACK'],
    ['app.add-network.summary', 'BACK CLOSE'],
    ['app.add-network.terms-and-conditions', 'BACK'],
    ['app.add-network.manage-ap-group.ap-groups-selection', 'BACK SEARCH ALARMS_WITH_NUMBERS MORE'],
  ])('on %s opened from a list has %s', async (stateName, names) => {
    // The list comes first so that there is something to go back to. With an empty history it has
    // MENU itself.
    await go('app.client-list');
    expect(buttons()).toMatch(/^MENU/);
    await go(stateName);
    expect(buttons()).toBe(names);
    expect(header().querySelector('img')?.alt).toBe(
      /dashboard|partner/.test(stateName) ? 'Vantel Cloud EU' : undefined,
    );
  });

  // Settings is opened twice with different results: what counts is the home it was reached from.
  // `clearBackHistory` removes the partner's home from behind the dashboard.
  it('has nothing that searches and adds on what was opened from the partner’s home, until an account is', async () => {
    await go('app.partner');
    await go('app.settings');
    expect(buttons()).toBe('BACK');
    await go('app.dashboard', {}, { clearBackHistory: true });
    await go('app.settings');
    expect(buttons()).toBe('BACK SEARCH ALARMS_WITH_NUMBERS MORE');
  });

  // The title begins with a key that has a message and contains a tag. Translating it, or
  // inserting it as markup, would change the text.
  it('shows the title of the screen as it stands', async () => {
    await go('app.client-list');
    transition.currentView()!.title = () => 'VENUES 2/2 <b>Lobby</b>';
    root.detectChanges();
    expect(header().querySelector('ion-title')!.textContent).toBe('VENUES 2/2 <b>Lobby</b>');
  });

  // The bell is looked up once, so the number has to appear in the same element; 1500 is shown
  // with a separator.
  it('shows the number of alarms unless there are none', async () => {
    await go('app.dashboard');
    const bell = header().querySelector('[aria-label^=ALARMS]')!;
    expect(bell.textContent).toBe('');
    TestBed.inject(KnownAlarms).alarmsNumber = 1500;
    root.detectChanges();
    expect(bell.textContent).toBe('1,500');
  });

  // The callback is set a second time and left waiting while the screen changes. The next tap must
  // then open the search, and the count of calls stays at one.
  it('hands one tap to the screen that asked for it, and to no other screen', async () => {
    const clickCallback = vi.fn();
    await go('app.aps-list');
    transition.currentView()!.header.clickCallback = clickCallback;
    await tap('SEARCH');
    expect(clickCallback.mock.calls).toEqual([['app.search']]);
    transition.currentView()!.header.clickCallback = clickCallback;
    await go('app.client-list');
    await tap('SEARCH');
    expect(here()).toBe('app.search');
    expect(clickCallback).toHaveBeenCalledOnce();
  });

  // The same tap is made twice: it stays while `canTransit` is false and leaves once it is true.
  // No back view means the wizard is gone from the history too.
  it('leaves the wizard by the X, unless its step wants to ask first', async () => {
    await go('app.dashboard');
    await go('app.add-network.summary');
    transition.canTransit = false;
    await tap('CLOSE');
    expect(here()).toBe('app.add-network.summary');
    transition.canTransit = true;
    await tap('CLOSE');
    expect(here()).toBe('app.dashboard');
    expect(transition.backView()).toBeUndefined();
  });

  // Two screens lie above the summary, and one tap on CLOSE passes both.
  it('leaves only the AP groups by the X when the wizard has opened them', async () => {
    await go('app.add-network.summary');
    await go('app.add-network.manage-ap-group.ap-groups-selection');
    await go('app.add-network.manage-ap-group.ap-group-options');
    expect(buttons()).toBe('BACK CLOSE');
    await tap('CLOSE');
    expect(here()).toBe('app.add-network.summary');
  });

  // The X returns to where the form was opened and not to the dashboard.
  it('goes back to the partner’s home by the X of what was opened there', async () => {
    await go('app.partner');
    await go('app.feedback');
    await tap('CLOSE');
    expect(here()).toBe('app.partner');
  });

  // Setting `value` from code fires no event, hence the `input` event sent by hand. Clearing must
  // reach the screen as an empty text.
  it('passes the searched text on, also when it is cleared', async () => {
    const screen = { search: vi.fn() };
    await go('app.search');
    transition.currentView()!.header.searchController = screen;
    const field = header().querySelector('input')!;
    field.value = 'lobby';
    field.dispatchEvent(new Event('input'));
    await settled();
    expect(screen.search).toHaveBeenCalledWith('lobby');
    await tap('CLEAR_SEARCH');
    expect(field.value).toBe('');
    expect(screen.search).toHaveBeenLastCalledWith('');
  });

  // The count is a function replaced on the same object, so the header has to call it again when
  // it renders.
  it('offers to reset filters only while some are applied', async () => {
    const screen = { numberOfFiltersApplied: () => 0, resetSortAndFilter: vi.fn() };
    await go('app.sort-and-filter');
    const entry = transition.currentView()!.header;
    entry.sortAndFilterController = screen;
    root.detectChanges();
    expect(buttons()).toBe('MENU');
    screen.numberOfFiltersApplied = () => 2;
    entry.resetFilterBtn = 'RESET_ALL';
    root.detectChanges();
    expect(buttons()).toBe('MENU RESET_ALL');
    header().querySelector<HTMLElement>('.link')!.click();
    expect(screen.resetSortAndFilter).toHaveBeenCalledOnce();
  });
});
