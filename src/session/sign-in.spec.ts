/*
 * Runs a sign-in against the simulated service while one of two requests fails and the other
 * hangs. The first failure has to end the attempt with a single popup and abort the hanging
 * request, and the same SignIn object must then reach the dashboard.
 */
import { TestBed } from '@angular/core/testing';
import { SlotStage } from '../navigation/slot-stage';
import { DataStore } from '../tenant/data-store';
import { waitFor } from '../testing/wait-for';
import { SignIn } from './sign-in';
import { openSession } from './testing/open-session';

const REGIONS = { method: 'GET', path: 'login-url$' };
const TENANT = { method: 'GET', path: 'with-defaults$' };
const FAILED = { status: 500 };
const REFUSED = { status: 403 };

describe('a sign-in', () => {
  beforeEach(() => {
    vi.stubGlobal('PreviousReleaseBundleHelper', { isPreviousBundleImported: () => false });
    TestBed.configureTestingModule({ providers: [{ provide: SlotStage, useValue: { load: async () => [] } }] });
  });

  it.each([
    ['the regions fail', { ...REGIONS, ...FAILED }, TENANT, 'CANNOT_FETCH_ERROR'],
    ['the regions are refused', { ...REGIONS, ...REFUSED }, TENANT, 'LOGIN_ERROR'],
    ['the tenant fails', { ...TENANT, ...FAILED }, REGIONS, 'CANNOT_FETCH_ERROR'],
    ['the tenant is refused', { ...TENANT, ...REFUSED }, REGIONS, 'LOGIN_ERROR'],
  ])(
    'gives up what else it asks for when %s, says so once, and succeeds at the next try',
    async (_, first, other, told) => {
      const { service, popups, screens } = await openSession();
      localStorage.setItem('isHostingRegionSelected', 'true');
      const signIn = TestBed.runInInjectionContext(() => new SignIn());
      const run = () =>
        signIn.run({ username: 'anna@example.com', password: 'demo', isRemembered: true }, async () => true);
      // Counting starts here, since mockClear drops the calls that an earlier case left on the
      // spy.
      const giveUp = vi.spyOn(XMLHttpRequest.prototype, 'abort').mockClear();
      await service.control('POST', 'faults', first);
      // A delay of 30 seconds keeps this request open while the first one fails, so it has to be
      // aborted and not waited for.
      await service.control('POST', 'faults', { ...other, delay: 30_000 });
      await run();
      await waitFor(() => expect(popups.shown).toEqual([told]));
      expect(giveUp).toHaveBeenCalledOnce();
      expect(TestBed.inject(DataStore).status.isRefreshing()).toBe(false);

      // No fault is set for the second run, and the list of popups must still hold just the one
      // from the first.
      await run();
      expect(screens.shown).toBe('app.dashboard');
      expect(TestBed.inject(DataStore).tenant.name).toBe('heron');
      expect(popups.shown).toEqual([told]);
    },
  );
});
