/*
 * Submits whole networks to the test service, then checks the tree, the stored data or the request
 * that went out. `kinds` holds what sets the types apart, and `newNetwork` turns an entry into a
 * submission. A session has to be opened before models are used, as they read the tenant of that
 * session. Where a test calls `refreshData`, it compares the tree as changed by the save with the
 * tree as loaded from the service.
 */
import { TestBed } from '@angular/core/testing';
import { NetworkType } from '../reference/network-type';
import type { DataStore } from '../tenant/data-store';
import { NetworkProfileModel } from './network-profile-model';
import { openTenant } from '../tenant/testing/tenant-session';
import type { NetworkSubmission } from './virtual-network-model';
import { WlanGuestModel } from './wlan-guest-model';

/** What makes a network of its type: its service, the record that its profile refers to, and that record. */
interface Kind {
  /**
   * `newNetwork` doesn't pass this on. It is what the tests expect the tree to work out from the
   * other records.
   */
  type: NetworkType;
  service: Partial<NetworkSubmission['wlanService']>;
  refersTo?: NetworkSubmission['accessNetworkProfile']['auxiliaryAccessService'];
  portal?: Partial<NetworkSubmission['wlanGuest']>;
  passphrases?: { passphraseLength: number };
}

/**
 * Three of the types share this service unchanged and differ in the `type` of their portal, so the
 * service alone doesn't tell them apart. The managed guest network overrides `wlanType`.
 */
const publicPortal = { wlanType: 'public', wlanSecurity: 'Open-CaptivePortal' } as const;
/**
 * The portal record is sent along under the network's own name, hence `garden`. The DPSK record is
 * handled the same way, whereas nothing is sent along for `radius_main`.
 */
const refersTo = { guestAccessPortalServiceRef: 'garden' };
const open: Kind = { type: NetworkType.OpenNetwork, service: { wlanType: 'public', wlanSecurity: 'Open' } };
const kinds: Kind[] = [
  open,
  {
    type: NetworkType.PreSharedKey,
    service: { wlanType: 'private', wlanSecurity: 'WPA2-Personal', pskPassphrase: 'green-gate-7' },
  },
  {
    type: NetworkType.AAAServer,
    service: { wlanType: 'private', wlanSecurity: 'WPA2-Enterprise' },
    refersTo: { auxiliaryAccessServiceRef: 'radius_main' },
  },
  {
    type: NetworkType.CaptivePortal,
    service: publicPortal,
    refersTo,
    portal: { type: 'guest-defined-credential', externalIdentityProvider: [{ name: 'google', source: 'vantel' }] },
  },
  { type: NetworkType.ClickThrough, service: publicPortal, refersTo, portal: { type: 'anonymous' } },
  { type: NetworkType.GuestSelfSignup, service: publicPortal, refersTo, portal: { type: 'host-confirmation' } },
  { type: NetworkType.ManagedGuest, service: { ...publicPortal, wlanType: 'private-guest' }, refersTo, portal: {} },
  {
    type: NetworkType.Dpsk,
    service: { wlanType: 'dpsk', wlanSecurity: 'WPA2-Personal' },
    refersTo: { dpskWlanServiceRef: 'garden' },
    passphrases: { passphraseLength: 12 },
  },
  {
    type: NetworkType.ExternalPortal,
    service: { wlanType: 'private', wlanSecurity: 'Open-CaptivePortal', wisprAaa: { auth: 'zone-a' } },
  },
];

/**
 * Later spreads win: defaults first, then the names, then what the type needs. A `portal` of `{}`
 * is truthy, so a managed guest network still gets a portal record and a page; without a `portal`
 * both are undefined.
 */
function newNetwork({ tenant }: DataStore, { service, refersTo, portal, passphrases }: Kind): NetworkSubmission {
  const names = { name: 'garden', displayName: 'Garden' };
  const wlanService = { ...TestBed.inject(NetworkProfileModel).create(), ...names, ssid: 'Garden', ...service };
  // The profile finds its service by name, so both must be called `garden`.
  const profile = { ...tenant.networkProfiles.accessNetworkProfile.create(), ...names, accessServiceRef: 'garden' };
  return {
    wlanService,
    accessNetworkProfile: refersTo ? { ...profile, auxiliaryAccessService: refersTo } : profile,
    wlanGuest: portal && { ...TestBed.inject(WlanGuestModel).create(), name: 'garden', ...portal },
    webpagePackage: portal && { languageCode: 'en', welcomeMessage: 'Hello' },
    wlanDpsk: passphrases && { name: 'garden', ...passphrases },
  };
}

describe('a whole network', () => {
  it.each(kinds)('of type "$type" is saved, and edited without its further records', async (kind) => {
    const { store } = await openTenant('anna@example.com', 'heron');
    const networks = TestBed.inject(NetworkProfileModel);
    const typesAndSsids = () =>
      networks.getAll().map(({ wlanService }) => [wlanService!.name, wlanService!.wlanNetworkType, wlanService!.ssid]);

    await networks.submit(newNetwork(store, kind));
    // The tenant starts with 14 networks, at 0 to 13, so the new one is at 14.
    expect(typesAndSsids()[14]).toEqual(['garden', kind.type, 'Garden']);

    const profile = store.tenant.networkProfiles.accessNetworkProfile.byId('garden')!;
    const wlanService = networks.getOne('garden')!.wlanService!.cloneForUpdate();
    wlanService.ssid = 'Roses';
    // Neither the portal nor the passphrase record goes along this time. The profile still refers
    // to them, and the edit must not lose them.
    await networks.submit({ wlanService, accessNetworkProfile: profile.cloneForUpdate() });
    const edited = networks.getOne('garden')!;
    expect(edited.networkTypeIdentifier).toBe(kind.type);
    // Kinds with a portal expect 'Hello', even where it is `{}`; for the others both sides are
    // undefined.
    expect(edited.guestAccessPortalService?.webpagePackage.welcomeMessage).toBe(kind.portal && 'Hello');
    expect(edited.dpskWlanService?.passphraseLength).toBe(kind.passphrases?.passphraseLength);

    // Taken before the reload, so that the comparison below covers names, types, SSIDs and order.
    const patched = typesAndSsids();
    expect(patched[14]).toEqual(['garden', kind.type, 'Roses']);
    await store.refreshData();
    expect(typesAndSsids()).toEqual(patched);
  });

  it('keeps the page of its portal when the portal is sent by itself afterwards', async () => {
    const { store, ask } = await openTenant('anna@example.com', 'heron');
    const network = TestBed.inject(NetworkProfileModel).getOne('Guest_Sign-In_n06')!;
    const wlanGuest = network.guestAccessPortalService!.cloneForUpdate();
    await TestBed.inject(NetworkProfileModel).submit({
      accessNetworkProfile: store.tenant.networkProfiles.accessNetworkProfile.byId(network.id)!.cloneForUpdate(),
      wlanService: network.wlanService!.cloneForUpdate(),
      wlanGuest,
      webpagePackage: { languageCode: 'en', welcomeMessage: 'Hello' },
    });
    // Sends the portal without a page beside it. The clone was made before the page was given, so
    // the greeting has to outlast this second request.
    await wlanGuest.submit();
    expect(
      await ask(
        `api/running/tenants/tenant/heron/services/auxiliary-access-services/guest-access-portal-service/${network.id}`,
      ),
    ).toMatchObject({
      'vantel-tnb:guest-access-portal-service': { 'webpage-package': { 'welcome-message': 'Hello' } },
    });
  });

  it('comes last once it is edited, until the tenant is loaded anew', async () => {
    const { store } = await openTenant('anna@example.com', 'heron');
    const networks = TestBed.inject(NetworkProfileModel);
    const names = () => networks.getAll().map(({ name }) => name);
    const [staff, ...others] = names();
    const accessNetworkProfile = store.tenant.networkProfiles.accessNetworkProfile.byId(staff!)!.cloneForUpdate();
    const wlanService = networks.getOne(staff!)!.wlanService!.cloneForUpdate();
    await networks.submit({ accessNetworkProfile, wlanService });
    // The saved network moves from the first place to the last.
    expect(names()).toEqual([...others, staff]);
    await store.refreshData();
    // A reload restores the order of the service, so a position in the list can't identify a
    // network across a save or a reload.
    expect(names()).toEqual([staff, ...others]);
  });

  it('is sent without records that it does not refer to', async () => {
    const { store, service } = await openTenant('anna@example.com', 'heron');
    // It bears the network's name, but the profile of an open network has no
    // `auxiliaryAccessService`, so nothing refers to it.
    const wlanGuest = { name: 'garden' };
    await TestBed.inject(NetworkProfileModel).submit({ ...newNetwork(store, open), wlanGuest });
    const { requests } = await service.control<{ requests: { method: string; body: unknown }[] }>('GET', 'requests');
    const { tenant } = requests.find(({ method }) => method === 'PATCH')!.body as { tenant: Record<string, object> };
    // No services beyond `wlan-service` may appear, or the unused portal record has slipped into
    // the request.
    expect(Object.keys(tenant)).toEqual(['network-profiles', 'services']);
    expect(Object.keys(tenant['services']!)).toEqual(['wlan-service']);
  });

  it('leaves the tree as it was when the service refuses it', async () => {
    const { store, service } = await openTenant('anna@example.com', 'heron');
    // Set after the tenant is open and limited to PATCH, so that it is the save that meets the
    // 503.
    await service.control('POST', 'faults', { method: 'PATCH', path: 'heron$', status: 503 });
    const networks = TestBed.inject(NetworkProfileModel);
    await expect(networks.submit(newNetwork(store, open))).rejects.toBeDefined();
    // With the refused network left in the tree there would be 15.
    expect(networks.getAll()).toHaveLength(14);
  });
});
