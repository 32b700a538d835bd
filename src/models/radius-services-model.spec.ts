/*
 * Checks how typed RADIUS servers are compared with the connectors of a tenant, and how typed
 * secrets replace stored ones. Each test opens the same tenant first and only then takes the model
 * from the injector. A comparison looks for a shared server in the loaded tree, and asks for the
 * current secrets only when it finds one. The expected names and results depend on the connectors
 * that this tenant starts with.
 */
import { TestBed } from '@angular/core/testing';
import { openTenant, sendElsewhere } from '../tenant/testing/tenant-session';
import { toHyphen } from '../tenant/tree/names';
import { AccountingServicesModel } from './accounting-services-model';
import { AuthenticationServicesModel } from './authentication-services-model';
import type { RadiusServers } from './radius-servers';

const openHeron = async () => {
  const { service } = await openTenant('anna@example.com', 'heron');
  return { authentication: TestBed.inject(AuthenticationServicesModel), service };
};

/**
 * These must equal what the tenant holds, secrets included: `main` and `mainSecondary` are the two
 * servers of "radius_main" in this order, `annex` is the only one of "radius_annex". With another
 * secret here the "full" cases would become "otherSecrets".
 */
const main = { ipAddress: '10.20.0.10', port: 1812, sharedSecret: 'main-key-1' };
const mainSecondary = { ipAddress: '10.20.0.11', port: 1812, sharedSecret: 'main-key-2' };
const annex = { ipAddress: '10.20.0.20', port: 1812, sharedSecret: 'annex-key' };
const unknown = { ipAddress: '10.9.9.9', port: 1812, sharedSecret: 'new' };
/**
 * No service is left out as one's own, and a missing secondary server fits only a service that has
 * none either.
 */
const others = { isOwn: () => false, isSecondaryOptional: false };

it('tells what the services of other networks say to typed servers', async () => {
  const { authentication } = await openHeron();
  // The port counts as part of a server, as text or as a number: "1812" fits 1812, but port 1 at
  // the same address is another server.
  const cases: [RadiusServers, string, string?][] = [
    [{ primary: main, secondary: mainSecondary }, 'full', 'radius_main'],
    [{ primary: { ...main, port: '1812' }, secondary: mainSecondary }, 'full', 'radius_main'],
    [{ primary: main, secondary: { ...mainSecondary, sharedSecret: 'other' } }, 'otherSecrets', 'radius_main'],
    [{ primary: { ...annex, sharedSecret: 'other' } }, 'otherSecrets', 'radius_annex'],
    [{ primary: unknown }, 'none'],
    [{ primary: { ...main, port: 1 } }, 'none'],
    // A server less, another one, one more, and in another place.
    [{ primary: main }, 'conflict'],
    [{ primary: main, secondary: annex }, 'conflict'],
    [{ primary: unknown, secondary: mainSecondary }, 'conflict'],
    [{ primary: mainSecondary }, 'conflict'],
    // No network uses it.
    [{ primary: annex, secondary: unknown }, 'none'],
  ];
  for (const [typed, is, name] of cases) {
    const match = await authentication.getServiceFullMatch(typed, others);
    expect(match, JSON.stringify(typed)).toEqual(name ? { is, name } : { is });
  }
});

it('leaves out the secondary server where it may stay, and services that may be changed', async () => {
  const { authentication } = await openHeron();
  // Only the primary server is typed although "radius_main" has two, which is a conflict under the
  // plain `others`.
  const match = (options: Partial<typeof others>) =>
    authentication.getServiceFullMatch({ primary: main }, { ...others, ...options });
  expect(await match({ isSecondaryOptional: true })).toEqual({ is: 'full', name: 'radius_main' });
  // With each service counted as own there is nothing left to compare, so even the same servers
  // give "none".
  expect(await match({ isOwn: () => true })).toEqual({ is: 'none' });
});

it('asks for no secrets when nobody has the servers', async () => {
  const { authentication, service } = await openHeron();
  await authentication.getServiceFullMatch({ primary: unknown }, others);
  // The comparison has to end before its forced refresh; an entry here would mean that it fetched
  // secrets for nothing.
  expect(await service.control('GET', 'requests?path=shared-secret-clear')).toEqual({ requests: [] });
});

it('overrides the typed secrets alone, and compares with those that the service has then', async () => {
  const { authentication } = await openHeron();
  const primary = { ...main, sharedSecret: 'oak-door-7' };
  // Somebody else has moved the other server since the last load.
  const mainSecondary = { ipAddress: '10.20.0.99', port: 1812, sharedSecret: 'fir-door-8' };
  const connector = { 'secondary-server-info': toHyphen(mainSecondary) };
  const body = { 'connector-to-authentication-service': connector };
  const address = authentication.getOne('radius_main')!.getServerPath();
  // This goes past the model, so its loaded tree still has the old secondary server until
  // `overrideSecrets` reads the service again.
  await sendElsewhere('patch', address, body);
  expect(await authentication.overrideSecrets('radius_main', { primary })).toBe(true);
  // What was typed for a server that has moved since is of no use.
  expect(await authentication.overrideSecrets('radius_main', { primary: { ...primary, port: 1 } })).toBe(false);
  // Both secrets have to fit for "full", so this also proves that the secondary one, which wasn't
  // typed for the override, is still stored.
  const match = (secondary: typeof main) => authentication.getServiceFullMatch({ primary, secondary }, others);
  expect(await match(mainSecondary)).toEqual({ is: 'full', name: 'radius_main' });
  // Had the override sent the masked secret back, these asterisks would now be the stored one and
  // the result would be "full".
  expect(await match({ ...mainSecondary, sharedSecret: '*****' })).toEqual({ is: 'otherSecrets', name: 'radius_main' });
});

it('keeps the accounting servers apart', async () => {
  const { authentication } = await openHeron();
  // The address is that of `main`, but the port differs, and each model searches its own list of
  // connectors.
  const typed = { primary: { ipAddress: '10.20.0.10', port: 1813, sharedSecret: 'acct-key' } };
  expect(await authentication.getServiceFullMatch(typed, others)).toEqual({ is: 'none' });
  const accounting = TestBed.inject(AccountingServicesModel);
  expect(await accounting.getServiceFullMatch(typed, others)).toEqual({ is: 'full', name: 'acct_main' });
});
