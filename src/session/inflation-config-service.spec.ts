/*
 * Covers where InflationConfigService gets its addresses from, which of them outlast a start of
 * the app, and how typed or stored addresses are completed and cut. Settings and the gateway are
 * replaced by plain values, while localStorage is the real one and links one start to the next. It
 * is therefore emptied before each test.
 */
import { TestBed } from '@angular/core/testing';
import { Settings } from '../reference/settings';
import { DataAccess } from '../tenant/data-access';
import { InflationConfigService, InflationType } from './inflation-config-service';

const NORTH_AMERICA = 'https://na.test/zpx-server/';
const EUROPE = 'https://eu.test/zpx-server/';
const LOGIN = 'https://auth.test/login';
const setBaseUrlPath = vi.fn();

describe('the servers', () => {
  beforeEach(() => localStorage.clear());

  /** As at the next start of the app. */
  function start(): InflationConfigService {
    // A new injector builds a new instance, whose fields read localStorage again. An instance from
    // an earlier call lives on with its own values.
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        { provide: DataAccess, useValue: { setBaseUrlPath } },
        {
          provide: Settings,
          useValue: { servers: { northAmerica: NORTH_AMERICA, europe: EUROPE, authentication: LOGIN } },
        },
      ],
    });
    return TestBed.inject(InflationConfigService);
  }

  it('are those of production in North America at the first start, and stored', () => {
    const expected = { zpxBaseUrl: NORTH_AMERICA, authBaseUrl: LOGIN, tenantBaseUrl: '', inflationType: 0 };
    expect(start()).toMatchObject({ ...expected, regionsUrl: { naRegionUrl: NORTH_AMERICA, euRegionUrl: EUROPE } });
    expect({ ...localStorage }).toEqual({ zpxBaseUrl: NORTH_AMERICA, authBaseUrl: LOGIN, inflationType: '0' });
  });

  it('stay as they were chosen, but for a region that was chosen for one session', () => {
    const servers = start();
    servers.setZpxBaseUrl('https://dev.test/zpx-server/');
    servers.setInflationType(InflationType.DEVELOPMENT);
    servers.setTenantBaseUrl('https://pod.test/t/heron/');
    // With false the address is held in memory only, so the stored one of the development server
    // remains the default.
    servers.setZpxBaseUrl(EUROPE, false);
    expect(servers.zpxBaseUrl).toBe(EUROPE);
    expect(start()).toMatchObject({
      zpxBaseUrl: 'https://dev.test/zpx-server/',
      inflationType: InflationType.DEVELOPMENT,
      tenantBaseUrl: 'https://pod.test/t/heron/',
    });
    // This is still the first instance, which has held Europe until now.
    servers.setZpxFromLocalStorage();
    expect(servers.zpxBaseUrl).toBe('https://dev.test/zpx-server/');
    // The second start reads the stored tenant address without passing it on; only
    // setTenantBaseUrl tells the gateway.
    expect(setBaseUrlPath).toHaveBeenCalledExactlyOnceWith('https://pod.test/t/heron/');
  });

  it.each([
    ['https://a.test', 'https://a.test/zpx-server/', 'https://a.test/login'],
    ['https://a.test/', 'https://a.test/zpx-server/', 'https://a.test//login'],
    ['https://a.test/zpx-server', 'https://a.test/zpx-server/', 'https://a.test/zpx-server/login'],
    ['https://zpx-server.test', 'https://zpx-server.test/', 'https://zpx-server.test/login'],
    ['https://a.test/login/x', 'https://a.test/login/x/zpx-server/', 'https://a.test/login/x'],
  ])('get the missing part of a typed address: %s', (typed, management, authentication) => {
    const servers = start();
    expect(servers.addMissingPartForZpxUrl(typed)).toBe(management);
    expect(servers.addMissingPartForAuthUrl(typed)).toBe(authentication);
  });

  // The cut is at the first "/t/", so a later one changes nothing. Without any, indexOf gives -1,
  // which is raised to 0 and leaves an empty text.
  it.each([
    ['https://pod.test/na/t/heron/t/', 'https://pod.test/na'],
    ['https://pod.test/', ''],
  ])('have their root before the tenant: %s', (address, root) => {
    const servers = start();
    servers.setTenantBaseUrl(address);
    expect(servers.getTPodUrl()).toBe(root);
  });
});
