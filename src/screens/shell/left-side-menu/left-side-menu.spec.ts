/*
 * Tests the side menu against a session with a controllable service: which rows it shows to whom,
 * and how a partner gets home from a customer's account. The open helpers sign a user in and then
 * create the menu; tests read its rows from the page and tap them by id. Screens and popups are
 * recorded by the session, so the tests compare moves and messages with what they expect. The way
 * home is tried when it works, when it is barred, when a request fails and when the session ends
 * on the way.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Texts } from '../../../messages/texts';
import { KnownAlarms } from '../../../rules/alarms/known-alarms';
import { FilterService } from '../../../rules/sort-and-filter/filter-service';
import { InflationConfigService } from '../../../session/inflation-config-service';
import { PartnersService } from '../../../session/partners-service';
import type { PexaData } from '../../../session/pexa-data';
import { enterCustomer, openSession, type OpenSession, signIn } from '../../../session/testing/open-session';
import { DataStore } from '../../../tenant/data-store';
import { waitFor } from '../../../testing/wait-for';
import { registerIcons } from '../../../ui/icons';
import { LeftSideMenuController } from './left-side-menu';

describe('the side menu', () => {
  let session: OpenSession;
  let pexaData: PexaData;
  let menu: ComponentFixture<LeftSideMenuController>;
  const element = () => menu.nativeElement as HTMLElement;
  // Gives the ids of the buttons in the order of the page, without their ending: "region-btn" and
  // "dashboard-btn" become "region dashboard".
  const rows = () => [...element().querySelectorAll('button')].map(({ id }) => id.replace('-btn', '')).join(' ');
  const tap = (row: string) => element().querySelector<HTMLElement>(`#${row}-btn`)!.click();
  const tenant = () => TestBed.inject(DataStore).tenant.id;
  // The menu reads the shown screen while it is drawn, so a change needs a new round of change
  // detection.
  const show = (screen: string) => {
    session.screens.shown = screen;
    menu.detectChanges();
  };

  async function open(username: string): Promise<void> {
    TestBed.configureTestingModule({ providers: [provideIonicAngular(), { provide: Texts, useValue: new Texts({}) }] });
    session = await openSession();
    // The sign-in must come before the menu is created, as the menu reads the stored user once,
    // when it is made.
    pexaData = await signIn(session, username);
    menu = TestBed.createComponent(LeftSideMenuController);
    menu.detectChanges();
  }

  async function openAtCustomer(): Promise<void> {
    await open('paul@example.com');
    await enterCustomer(session, 'heron');
    // Forgets the moves made so far, so that the tests see just those that follow a tap.
    session.screens.moves.length = 0;
    show('app.dashboard');
  }

  beforeEach(() => {
    registerIcons();
    // The test's page has no drawers.
    HTMLDialogElement.prototype.close = () => undefined;
  });

  it('tells who is signed in, and has no way to a partner’s home for whoever has none', async () => {
    await open('anna@example.com');
    // The name and the company stand in elements of their own, so their texts join without a
    // blank.
    expect(element().querySelector('.user')!.textContent).toBe('Anna BergHeron Inns');
    expect(element().textContent).toContain('REGION: US');
    expect(rows()).toBe(
      'region dashboard venues networks clients events settings administration help about logout feedback',
    );
    // The regions are looked up at each drawing, so this change is enough to take the region row
    // away.
    TestBed.inject(InflationConfigService).regionsUrl = { naRegionUrl: 'na', euRegionUrl: '' };
    menu.detectChanges();
    expect(rows()).toMatch(/^dashboard/);
  });

  it('keeps to what concerns the user on the partner’s home', async () => {
    await open('paul@example.com');
    // The partner has a home here, and yet the home row is missing below: whoever is there already
    // needs no way to it.
    TestBed.inject(PartnersService).varTenantId = 'fern';
    show('app.partner');
    expect(rows()).toBe('region settings help about feedback');
  });

  it('leads a partner home from the account of a customer', async () => {
    await openAtCustomer();
    expect(rows()).toMatch(/^home dashboard/);
    expect(tenant()).toBe('heron');

    // The menu gives up before its first await, so the account can be checked right after the tap.
    session.screens.canTransit = false;
    tap('home');
    expect(pexaData.tenantId).toBe('heron');

    session.screens.canTransit = true;
    tap('home');
    // The move to the partner's screen is the last step, so once it is recorded the tenant must
    // have changed already.
    await waitFor(() =>
      expect(session.screens.moves).toEqual([['app.partner', {}, { clearBackHistory: true, clearCacheViews: true }]]),
    );
    expect(tenant()).toBe('fern');
    expect(document.querySelector('app-busy-overlay')).toBeNull();
  });

  // The way home needs both requests, and either failing must leave the customer's account as it
  // was.
  it.each(['zpx/redirect/fern', 'api/running/tenants/tenant/fern'])(
    'stays with the customer when %s fails',
    async (path) => {
      await openAtCustomer();
      const filters = TestBed.inject(FilterService);
      const alarms = TestBed.inject(KnownAlarms);
      // Filters and alarms belong to the account: they must outlast a failed switch and go with
      // one that works.
      filters.setFilter('VENUE', { filters: 'Berlin' });
      alarms.alarmsNumber = 7;
      await session.service.control('POST', 'faults', { method: 'GET', path, status: 500 });
      tap('home');
      await waitFor(() => expect(session.popups.shown).toEqual(['CANNOT_FETCH_ERROR']));
      expect(pexaData.tenantId).toBe('heron');
      expect(TestBed.inject(InflationConfigService).tenantBaseUrl).toMatch(/\/t\/heron\/$/);
      expect(document.querySelector('app-busy-overlay')).toBeNull();
      expect(session.screens.moves).toEqual([]);
      const left = () => [filters.getFilterValue('VENUE'), alarms.alarmsNumber];
      expect(left()).toEqual([{ filters: 'Berlin' }, 7]);
      // The second tap gets through although the fault isn't lifted here, so the test relies on a
      // fault serving one request.
      tap('home');
      await waitFor(() => expect(session.screens.shown).toBe('app.partner'));
      expect(left()).toEqual([{}, 0]);
    },
  );

  it('says nothing more on the way home once the end of the session was told', async () => {
    await openAtCustomer();
    // Both requests are refused, the second 200 ms later, so that its refusal arrives when the
    // first may have been told already.
    const refuse = (path: string, delay: number) =>
      session.service.control('POST', 'faults', { method: 'GET', path, status: 401, delay });
    await refuse('zpx/redirect/fern', 0);
    await refuse('api/running/tenants/tenant/fern', 200);
    tap('home');
    await waitFor(() => expect(session.popups.shown).toEqual(['INACTIVITY_LOGOUT']));
    await session.popups.confirm();
    await waitFor(() => expect(pexaData.tenantId).toBe('heron'));
    // A second entry here, such as CANNOT_FETCH_ERROR, would mean that the late refusal was told
    // as well.
    expect(session.popups.shown).toEqual(['INACTIVITY_LOGOUT']);
  });
});
