/*
 * Answers one page of a tenant's APs, filtered, searched and sorted. Each condition of the request
 * first becomes a Filter, which does its lookups in the tenant's document once and is then asked
 * about every AP. An AP must pass all the filters. The ones found are sorted by name and cut to
 * the page, and only those on the page are turned into rows.
 */
import { categoryOf, NEVER_CONTACTED, type StatusCategory } from '../live/ap-state';
import { AP_MODEL, countClients, listAps, nameOf, reportOf, type ListedAp } from '../live/listed-ap';
import type { Reply, TenantRequest } from '../request';
import type { ApPage } from '../wire/operation-answers';
import type { Tenant } from '../world';
import { Input } from './input';
import { inOrder, pageFromOne } from './page';
import { output } from './reply-forms';

type Filter = (listed: ListedAp) => boolean;

/** What the app calls the group of APs that are in none, in the list of all APs and in that of a network. */
const NO_GROUP = ['Pexa-Default-AP-Group', 'Pexa-Default'];

/**
 * Translates the values of the 'ap-status' filter into the categories that categoryOf gives, so
 * 'operational' selects 'UI-2xxx'.
 */
const categories: Record<string, StatusCategory> = {
  'setup-phase': 'UI-1xxx',
  operational: 'UI-2xxx',
  'requires-attention': 'UI-3xxx',
  'temporarily-degraded': 'UI-4xxx',
};

export function apList(request: TenantRequest): Reply {
  const { tenant } = request;
  const { live } = tenant;
  const input = Input.of(request);
  // The main filter, the special filters and the search apply together. Those that the request
  // leaves out become filters that let everything pass, so they need no case of their own.
  const filters = [
    filterBy(tenant, input.text('filter-parameter'), input.text('filter-value')),
    ...input
      .records('special-filters')
      .map((filter) => filterBy(tenant, filter.text('parameter'), filter.text('value'))),
    search(tenant, input.text('criteria-value')),
  ];
  const found = listAps(tenant).filter((listed) => filters.every((matches) => matches(listed)));
  // Names are compared in small letters. Any direction other than exactly 'DESC' means ascending.
  const sorted = inOrder(found, ({ ap }) => nameOf(ap).toLowerCase(), input.text('sort-direction') === 'DESC');
  // Counted once for all APs instead of once per row; an AP that is missing from the map has 0
  // clients.
  const clients = countClients(live);
  return output({
    'total-count': found.length,
    'ap-metadata': pageFromOne(sorted, input.number('page', 1), input.number('records-per-page', 20)).map((listed) => {
      // One status decides both states below: '3004' gives 'disconnected' with 'completed', while
      // '3003' is what makes the configuration 'failed'.
      const status = live.apStatus(listed.state);
      return {
        'serial-number': listed.state.serial,
        name: nameOf(listed.ap),
        venue: listed.venue.name,
        'status-code': status,
        'connection-state': status === '3004' || status === NEVER_CONTACTED ? 'disconnected' : 'connected',
        'configuration-state': status === '3003' ? 'failed' : 'completed',
        ...reportOf(live, listed, clients.get(listed.state) ?? 0),
      };
    }),
  } satisfies ApPage);
}

/**
 * A missing or unknown parameter narrows nothing.
 */
function filterBy(tenant: Tenant, parameter: string | undefined, value = ''): Filter {
  switch (parameter) {
    case 'venue':
      return ({ venue }) => venue.name === value;
    case 'ap-group': {
      // For a value in NO_GROUP every group is meant, so the set holds all APs that are in some
      // group, and the comparison below turns it round to pass those outside it. For an ordinary
      // name the set holds that group's members, and they pass.
      const members = groupMembers(tenant, (name) => NO_GROUP.includes(value) || name === value);
      return ({ state }) => members.has(state.serial) !== NO_GROUP.includes(value);
    }
    case 'ap-status':
      return ({ state }) => categoryOf(tenant.live.apStatus(state)) === categories[value];
    case 'wlan': {
      // Both filters are prepared up front, since the type of an AP, which picks one of them, is
      // known only when it is asked about.
      const [isOnWifi, isOnLte] = [onWifiNetwork(tenant, value), onLteNetwork(tenant, value)];
      return (listed) => (listed.ap.type === 'lte' ? isOnLte(listed) : isOnWifi(listed));
    }
    default:
      return () => true;
  }
}

/**
 * Gathers the serial numbers from the groups of all venues whose name isMeant accepts. Groups are
 * told apart by name only, not by venue.
 */
function groupMembers({ document }: Tenant, isMeant: (group: string) => boolean): Set<string> {
  const groups = document.venues.venue.flatMap((venue) => venue['ap-groups']?.['ap-group'] ?? []);
  return new Set(
    groups
      .filter(({ name }) => isMeant(name))
      .flatMap((group) => (group['ap-members'] ?? []).map((member) => member['serial-number'])),
  );
}

/** An LTE network is on at all LTE APs of the venues that refer to its profile. */
function onLteNetwork({ document }: Tenant, network: string): Filter {
  // The way leads from the network to the profiles that name it, and from these to the venues that
  // refer to one of them.
  const profiles = (document['network-profiles']['lte-network-profile'] ?? [])
    .filter((profile) => profile['lte-service-ref'] === network)
    .map(({ name }) => name);
  return ({ venue }) =>
    !!venue['tenant-services-refs']?.['lte-network-profile-ref']?.some((name) => profiles.includes(name));
}

/** Whether an AP sends out a Wi-Fi network: all of a venue do, or those of some groups. */
function onWifiNetwork(tenant: Tenant, network: string): Filter {
  // Holds every AP that is in a group, so that the others can be recognised for
  // 'not-assigned-aps'.
  const grouped = groupMembers(tenant, () => true);
  const filters = new Map<string, Filter>();
  for (const venue of tenant.document.venues.venue) {
    const reference = venue['tenant-services-refs']?.['access-service-profile-ref']?.find(
      (candidate) => candidate['service-profile-ref'] === network,
    );
    // A venue without a reference gets no filter, and the last line of this function then answers
    // false for its APs.
    if (!reference) continue;
    const mapping = reference['wlan-ap-groups-mapping'];
    const groups = new Set(mapping?.['ap-groups']?.map((group) => group['ap-group']));
    const members = groupMembers(tenant, (name) => groups.has(name));
    // Without a mapping the network is on throughout the venue. With a mapping to one group, that
    // group's members pass, and APs in no group pass only if 'not-assigned-aps' is set.
    const isOnAll = !mapping || mapping['all-aps-radio'] !== undefined;
    filters.set(
      venue.name,
      ({ state: { serial } }) =>
        isOnAll || members.has(serial) || (!!mapping['not-assigned-aps'] && !grouped.has(serial)),
    );
  }
  return (listed) => !!filters.get(listed.venue.name)?.(listed);
}

/** Looks for the text in name, serial number, MAC and IP address and model. */
function search({ live }: Tenant, text = ''): Filter {
  const wanted = text.toLowerCase();
  if (!wanted) return () => true;
  return ({ ap, state }) => {
    const known = [nameOf(ap), state.serial];
    // An AP that has never made contact can be found by its name and serial number only.
    if (live.apStatus(state) !== NEVER_CONTACTED) {
      known.push(state.mac, state.innerAddress, state.outerAddress, AP_MODEL);
    }
    return known.some((value) => value.toLowerCase().includes(wanted));
  };
}
