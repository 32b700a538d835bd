import { TestBed } from '@angular/core/testing';
import { DataAccess, NcsREST } from '../tenant/data-access';
import { openTenant } from '../tenant/testing/tenant-session';
import { AccountingServicesModel } from './accounting-services-model';
import { AuthenticationServicesModel } from './authentication-services-model';

const openHeron = async () => {
  const { service } = await openTenant('anna@example.com', 'heron');
  return { authentication: TestBed.inject(AuthenticationServicesModel), service };
};

const main = { ipAddress: '10.20.0.10', port: 1812, sharedSecret: 'main-key-1' };
const mainSecondary = { ipAddress: '10.20.0.11', port: 1812, sharedSecret: 'main-key-2' };
const annex = { ipAddress: '10.20.0.20', port: 1812, sharedSecret: 'annex-key' };

it('tells which connector has the typed servers, and what of them differs', async () => {
  const { authentication } = await openHeron();
  const allMatch = {
    serviceType: 'authService',
    isPrimarySharedMatch: true,
    isSecondarySharedMatch: true,
    isPrimaryPairMatch: true,
    isSecondaryPairMatch: true,
  };
  const cases = [
    [[main, mainSecondary], 'radius_main', {}],
    [[{ ...main, port: '1812' }, mainSecondary], 'radius_main', {}],
    [[annex], 'radius_annex', {}],
    [[{ ...annex, sharedSecret: 'other' }], 'radius_annex', { isPrimarySharedMatch: false }],
    [[main], 'radius_main', { isSecondarySharedMatch: false }],
    [[annex, { ...main, port: 1 }], 'radius_annex', { isSecondarySharedMatch: false }],
    [[{ ...annex, port: 1 }, mainSecondary], 'radius_main', { isPrimarySharedMatch: false, isPrimaryPairMatch: false }],
  ] as const;
  for (const [[primary, secondary], name, differing] of cases) {
    const match = await authentication.getServiceFullMatch(primary, secondary);
    const { profile, ...flags } = match!;
    expect([profile.name, flags], JSON.stringify([primary, secondary])).toEqual([name, { ...allMatch, ...differing }]);
  }
});

it('decides for no connector when several have the servers, but has read their secrets', async () => {
  const { authentication } = await openHeron();
  expect(await authentication.getServiceFullMatch(annex, mainSecondary)).toBeUndefined();
  expect(authentication.getServiceByDetails(annex)!.serverInfo.sharedSecret).toBe('annex-key');
  expect(authentication.getServiceByDetails(mainSecondary)).toBe(authentication.getOne('radius_main'));
});

it('asks for no secrets when nobody has the servers', async () => {
  const { authentication, service } = await openHeron();
  expect(await authentication.getServiceFullMatch({ ipAddress: '10.9.9.9', port: 1812 }, {})).toBeUndefined();
  expect(await service.control('GET', 'requests?path=shared-secret-clear')).toEqual({ requests: [] });
});

it('compares with the secrets that the service has now', async () => {
  const { authentication } = await openHeron();
  await authentication.getServiceFullMatch(annex);
  const added = { ipAddress: '10.1.1.1', port: 1812, sharedSecret: 'oak-door-7' };
  await Object.assign(authentication.create(), { name: 'radius_new', serverInfo: added }).submit({
    shallRefreshData: false,
  });
  expect(await authentication.getServiceFullMatch(added)).toMatchObject({ isPrimarySharedMatch: true });

  const path = 'api/running/tenants/tenant/heron/tenant-supplied-services/auxiliary-access-services';
  const serverInfo = { 'ip-address': annex.ipAddress, port: annex.port, 'shared-secret': 'changed by another' };
  await TestBed.inject(DataAccess).put(
    `${path}/connector-to-authentication-service/radius_annex`,
    { 'connector-to-authentication-service': { name: 'radius_annex', 'server-info': serverInfo } },
    { Accept: NcsREST.data, ContentType: NcsREST.data },
  );
  expect(await authentication.getServiceFullMatch(annex)).toMatchObject({ isPrimarySharedMatch: false });
});

it('keeps the accounting servers apart', async () => {
  const { authentication } = await openHeron();
  const server = { ipAddress: '10.20.0.10', port: 1813, sharedSecret: 'acct-key' };
  expect(authentication.getServiceByDetails(server)).toBeUndefined();
  const match = await TestBed.inject(AccountingServicesModel).getServiceFullMatch(server);
  expect(match).toMatchObject({ profile: { name: 'acct_main' }, isPrimarySharedMatch: true });
});
