/*
 * Joins the configured APs of a tenant with their live states and turns them into the reports that
 * the service answers with. The document decides which APs are listed, and the serial number links
 * each to its state. Client counts are gathered once for all APs and passed into each report, so
 * that a long list does not scan the clients again for every AP.
 */
import type { ApReport, LteDetails, Radio } from '../wire/operation-answers';
import type { Ap, Venue } from '../wire/tenant-document';
import type { Tenant } from '../world';
import { isOperational, NEVER_CONTACTED, type ApState } from './ap-state';
import type { LiveState } from './live-state';

export const AP_MODEL = 'demo-200';

/** An AP as it is configured and as it runs. */
export interface ListedAp {
  ap: Ap;
  venue: Venue;
  state: ApState;
}

/**
 * Keeps the order of the document and leaves out an AP that has no live state.
 */
export function listAps({ document, live }: Tenant): ListedAp[] {
  return document.venues.venue.flatMap((venue) =>
    (venue.aps?.ap ?? []).flatMap((ap) => {
      const state = live.aps.get(ap['serial-number']);
      return state ? [{ ap, venue, state }] : [];
    }),
  );
}

export function nameOf(ap: Ap): string {
  return ap['provisioning-data']?.name ?? '';
}

/** Names of all APs by serial number, also of those that are gone: clients and events were there. */
export function apNames({ document, live }: Tenant): Map<string, string> {
  const present = document.venues.venue.flatMap(({ aps }) => aps?.ap ?? []);
  // Present APs come last, so a serial number that was removed and added again shows its current
  // name.
  return new Map([...live.namesOfRemovedAps, ...present.map((ap) => [ap['serial-number'], nameOf(ap)] as const)]);
}

/**
 * Keyed by the state object itself, not by serial number. An AP without clients has no entry, so a
 * reader must take a missing count as 0.
 */
export function countClients(live: LiveState): Map<ApState, number> {
  const counts = new Map<ApState, number>();
  for (const { ap } of live.connectedClients()) counts.set(ap, (counts.get(ap) ?? 0) + 1);
  return counts;
}

export function reportOf(live: LiveState, { ap, venue, state }: ListedAp, clients: number): ApReport {
  // Goes through apStatus because state.status still holds the old value after a pending change
  // has come due.
  const status = live.apStatus(state);
  // An AP that never made contact has nothing to report, not even its MAC address. After a reboot
  // upSince lies in the future, which is why the up-time below is held at 0 or more.
  if (status === NEVER_CONTACTED) return {};
  return {
    details: {
      description: ap.metadata?.description ?? '',
      'mac-address': state.mac,
      'fw-version': '18.02.100',
      model: AP_MODEL,
      'outdoor-model': false,
      'ip-address-internal': state.innerAddress,
      'ip-address-external': state.outerAddress,
      'up-time': Math.max(0, Math.floor((live.now - state.upSince) / 1000)),
      'last-seen-timestamp': live.now,
      'mesh-role': 'disabled',
      'mesh-hops': 0,
      'num-clients': clients,
    },
    ...(ap.type === 'lte'
      ? { 'lte-details': lteDetails(ap, venue, state, isOperational(status)) }
      : { radios: { radio: [radio('key_0', '2.4 GHz', 6, '20 MHz'), radio('key_1', '5 GHz', 36, '80 MHz')] } }),
  };
}

function radio(key: string, band: string, channel: number, bandwidth: string): Radio {
  return {
    key,
    'rf-band': band,
    'rf-channel': channel,
    'rf-bandwidth': bandwidth,
    'transmitter-power': 'max',
    mode: band === '5 GHz' ? '11ac' : '11ng',
  };
}

function lteDetails(ap: Ap, venue: Venue, state: ApState, isRunning: boolean): LteDetails {
  // An empty list of references counts as no network, and the AP then stays disconnected even
  // while it runs.
  const hasNetwork = !!venue['tenant-services-refs']?.['lte-network-profile-ref']?.length;
  // Either its own clock or an outside timing source is enough to be synchronized.
  const hasClock = ap['lte-customization']?.['timing-role'] === 'Internal Clock' || !!state.timingSource;
  // The last three digits of the serial number: 501729000003 gives cell 3, the ecgi 31001-0000003
  // and the physical cell id 1.
  const cell = Number(ap['serial-number'].slice(-3));
  return {
    band: '48',
    ecgi: `31001-${String(cell).padStart(7, '0')}`,
    'physical-cell-id': cell % 2,
    'epc-connection-status': isRunning && hasNetwork ? 'Connected' : 'Disconnected',
    ...(state.timingSource && { 'timing-source-ip': state.timingSource }),
    'timing-sync-status': hasClock ? 'Synchronized' : 'Not synchronized',
    'management-vlan': 1,
    'data-vlan': 1,
    'timing-vlan': 1,
  };
}
