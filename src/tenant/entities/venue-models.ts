/*
 * Describes venues, their APs, floor plans and the networks that are on there as rows of data: the
 * address, the members, the values of a new entity and the template of what goes to the service.
 * Functions in the rows do what data can't express, such as merging with what is there, completing
 * an entity or resetting states that a change has made stale. Templates and defaults are shared
 * between rows, because the same settings can be sent within their parent or by themselves, so a
 * change to one of them affects several requests.
 */
import type * as Wire from '../../../simulator/wire/tenant-document';
import { NcsREST } from '../data-access';
import type { ApData, Tenant } from '../tree/tenant-tree';
import type { TreeList, TreeRecord } from '../tree/tree-node';
import type { Place } from '../tree/tree-shape';
import type { Plain } from '../tree/tree-types';
import { ConstraintsService } from './constraints-service';
import { type Data, type DefaultsOf, inDatastore, type TemplateOf } from './entity-model';
import type { EntityRows } from './entity-records';
import { formatAp } from './format-southbound';

/**
 * `{name}` stands for two different values, first the tenant's name and then the venue's, so the
 * placeholders can't all be filled from one entity.
 */
const VENUE = 'tenants/tenant/{name}/venues/venue/{name}';
const AP = `${VENUE}/aps/ap/{serialNumber}`;
const REFERENCE = `${VENUE}/tenant-services-refs/access-service-profile-ref/{serviceProfileRef}`;

const channelSelection = ['method', 'scanInterval', 'channelChangeInterval'] as const;
const channelSelections = {
  'channelSelectionMode2.4G': channelSelection,
  channelSelectionMode5G: channelSelection,
  'radio2.4GParams': ['allowedChannelList', 'channelBandwidth', 'txPower'],
} as const;
/**
 * A venue has separate 5 GHz channel lists for indoors and outdoors where an AP has a single one,
 * so only the other templates are shared. `satisfies` checks the names against the wire type and
 * keeps the literal types.
 */
const venueRadio = [
  {
    ...channelSelections,
    radio5GParams: ['allowedIndoorChannelList', 'allowedOutdoorChannelList', 'channelBandwidth', 'txPower'],
  },
] as const satisfies TemplateOf<Plain<Wire.VenueRadioCustomization>>;
const apRadio = [
  { ...channelSelections, radio5GParams: ['allowedChannelList', 'channelBandwidth', 'txPower'] },
  'enabledRadios',
] as const satisfies TemplateOf<Plain<Wire.ApRadioCustomization>>;
/**
 * For the radio settings of an AP, alone or within the AP, and for those of a venue sent by
 * themselves. `_venueModel` has defaults of its own, so a change here doesn't reach a new venue.
 */
const radioDefaults = {
  'channelSelectionMode2.4G': { method: 'trimvo', channelChangeInterval: 480 },
  channelSelectionMode5G: { method: 'trimvo', channelChangeInterval: 480 },
  'radio2.4GParams': { channelBandwidth: 'Auto' },
  radio5GParams: { channelBandwidth: 'Auto' },
} satisfies DefaultsOf<Plain<Wire.ApRadioCustomization>>;
/**
 * The outer brackets say that the value is a list, and the inner ones what to keep of each item.
 * With one pair only, `prune` would find a text where it looks for the template of the items, and
 * would leave the list as it is.
 */
const lanPorts = [
  ['enabled', 'lanName', 'portType', 'vlanId', 'vlanMembers', 'ethernetProfileName'],
] as const satisfies readonly [TemplateOf<Plain<Wire.LanPort>>];
/**
 * Members named by a text pass whole, as `metadata` does; those in the object are cut down to what
 * their own template names. `venue`, `apGroup` and `bonjourServicesEnabled` are attributes of an
 * AP but aren't named here, so pruning drops them.
 */
const ap = [
  'serialNumber',
  'provisioningData',
  'metadata',
  'tag',
  {
    installationPicture: ['name'],
    lteCustomization: ['reqAdminState', 'cellId', 'isTimingMaster', 'timingRole'],
    apRadioCustomization: apRadio,
    lanPorts: ['enablePoeOut', { lanPort: lanPorts }],
  },
  'bonjourPolicyRules',
  'type',
] as const satisfies TemplateOf<ApData>;
/**
 * Serves as the list of attributes and as the template, so a member added here is also sent.
 */
const bonjourPolicyRule = ['name', 'enable', 'bridgeService', 'fromVlan', 'toVlan', 'protocol'] as const;
/**
 * `apGroups` is a list, hence the double brackets: each group is cut down to its name, radio and
 * VLAN, while the other members pass as they are.
 */
const wlanApGroupsMapping = [
  'allApsRadio',
  'notAssignedAps',
  'notAssignedApsRadio',
  'notAssignedApsVlan',
  { apGroups: [['apGroup', 'radio', 'vlan']] },
] as const satisfies TemplateOf<Plain<Wire.WlanApGroupsMapping>>;

/** Venues and what belongs to them. */
export const venueModels = {
  _venueModel: {
    ...inDatastore(VENUE),
    attributes: [
      'name',
      'displayName',
      'streetAddress',
      'timezone',
      'description',
      'meshOptions',
      'apRadioCustomization',
      'apModels',
    ],
    defaultValues: {
      streetAddress: { countryCode: 'US' },
      meshOptions: { enabled: false },
      apRadioCustomization: {
        'channelSelectionMode2.4G': { scanInterval: 20, channelChangeInterval: 480 },
        channelSelectionMode5G: { scanInterval: 20, channelChangeInterval: 480 },
        'radio2.4GParams': {},
        radio5GParams: {},
      },
    },
    ncsAttributes: [
      'name',
      'displayName',
      'streetAddress',
      'timezone',
      'description',
      'meshOptions',
      'geocodedAddress',
      {
        apRadioCustomization: venueRadio,
        apModels: [{ apModel: [['modelName', 'enablePoeOut', { lanPort: lanPorts }]] }],
      },
    ],
    lasting: ['aps', 'apGroups', 'floorplans', 'tenantServicesRefs', 'statusCode', 'state', 'clientsTotalCount'],
    outdate: outdateApCounts,
  },
  _venueRadioCustomizationModel: {
    ...inDatastore(`${VENUE}/ap-radio-customization`),
    forcePUT: true,
    attributes: ['venue', 'channelSelectionMode2.4G', 'channelSelectionMode5G', 'radio2.4GParams', 'radio5GParams'],
    defaultValues: radioDefaults,
    ncsAttributes: venueRadio,
  },
  _apGroupModel: {
    ...inDatastore(`${VENUE}/ap-groups/ap-group/{name}`),
    tenantWideList: 'apGroups.apGroup',
    forcePUT: true,
    attributes: ['name', 'displayName', 'description', 'venue', 'apMembers'],
    ncsAttributes: ['name', 'displayName', 'description', { apMembers: [['serialNumber']] }],
  },
  _apModel: {
    ...inDatastore(AP),
    tenantWideList: 'aps.ap',
    forcePUT: true,
    attributes: [
      'serialNumber',
      'venue',
      'apGroup',
      'provisioningData',
      'metadata',
      'tag',
      'apRadioCustomization',
      'bonjourPolicyRules',
      'bonjourServicesEnabled',
      'lteCustomization',
      'type',
      'installationPicture',
      'lanPorts',
    ],
    defaultValues: {
      provisioningData: { name: '' },
      apRadioCustomization: { ...radioDefaults, enabledRadios: '' },
      metadata: {
        description: '',
        locationInfo: { pixelLocation: {}, geospatialLocation: { datum: 'wgs84', geoCoordinates: {} } },
      },
      bonjourServicesEnabled: false,
      bonjourPolicyRules: [],
      lteCustomization: { isTimingMaster: false },
    },
    ncsAttributes: ap,
    complete: addPlace,
    modelConstraint: ConstraintsService.getApConstraints(),
    formatSouthbound: formatAp,
    lasting: ['states'],
    outdate: outdateApCounts,
  },
  _apRadioCustomizationModel: {
    ...inDatastore(`${AP}/ap-radio-customization`),
    forcePUT: true,
    attributes: ['channelSelectionMode2.4G', 'channelSelectionMode5G', 'radio2.4GParams', 'radio5GParams'],
    storedAttributes: ['enabledRadios'],
    defaultValues: { ...radioDefaults, enabledRadios: '' },
    ncsAttributes: apRadio,
  },
  /** All APs of a venue, changed in one request. */
  _venueApModel: {
    ...inDatastore(`${VENUE}/aps`),
    attributes: ['ap'],
    defaultValues: { ap: [] },
    // Works on the APs in place, as `_apModel` does for a single one. The default for `ap` is an
    // empty list, for which there is nothing to do.
    complete: ({ ap: aps }) => (aps as Data[]).forEach(addPlace),
    ncsAttributes: [{ ap: [ap] }],
    // Formats each AP as it would be if sent alone, and puts the list back under `ap`, where the
    // template expects it.
    formatSouthbound: ({ ap: aps }) => ({ ap: (aps as Data[]).map(formatAp) }),
    takeOver: takeMetadata,
    outdate: outdateApCounts,
  },
  _bonjourserviceModel: {
    ...inDatastore(`${AP}/bonjour-policy-rules/{name}`),
    forcePUT: true,
    attributes: bonjourPolicyRule,
    ncsAttributes: bonjourPolicyRule,
  },
  _floorplanModel: {
    ...inDatastore(`file-manager/${VENUE}/floorplans/floorplan/{name}`),
    mayBeThere: true,
    attributes: ['name', 'floorNumber', 'displayName'],
    ncsAttributes: ['floorNumber', 'image', 'displayName', 'name', 'calibrationPoints'],
    lasting: ['image'],
    outdate: outdateFloorplanImages,
  },
  /** A network that is on at a venue. */
  _accessServiceProfileRefModel: {
    ...inDatastore(REFERENCE),
    forcePUT: true,
    mayBeThere: true,
    onTopOf: keepHours,
    attributes: ['serviceProfileRef', 'scheduleService', 'wlanApGroupsMapping'],
    ncsAttributes: ['serviceProfileRef', 'scheduleService', { wlanApGroupsMapping }],
    isKeptAsSent: true,
  },
  _wlanApGroupsMappingModel: {
    ...inDatastore(`${REFERENCE}/wlan-ap-groups-mapping`),
    forcePUT: true,
    attributes: ['allApsRadio', 'notAssignedAps', 'notAssignedApsRadio', 'notAssignedApsVlan', 'apGroups'],
    ncsAttributes: wlanApGroupsMapping,
    isKeptAsSent: true,
  },
  _scheduleServiceModel: {
    ...inDatastore(`${REFERENCE}/schedule-service`),
    forcePUT: true,
    attributes: ['dayOfWeek'],
    ncsAttributes: ['dayOfWeek'],
    isKeptAsSent: true,
  },
  /** The LTE network that is on at a venue. The service keeps a list for it, and takes and deletes that list as a whole. */
  _lteNetworkProfileRefModel: {
    ...inDatastore(`${VENUE}/tenant-services-refs/lte-network-profile-ref`),
    headerConf: { Accept: NcsREST.collection, ContentType: NcsREST.data },
    forcePUT: true,
    mayBeThere: true,
    attributes: ['name'],
    // Makes the list that the service takes out of the one record: `{ name: 'pit' }` is sent as
    // `['pit']`.
    formatSouthbound: ({ name }) => [name],
    isKeptAsSent: true,
  },
} satisfies Partial<EntityRows>;

/** Who turns a network on where it is on by then leaves its hours, and its APs unless others were chosen for it. */
function keepHours({ scheduleService = {}, wlanApGroupsMapping = '' }: Data, sent: Data): Data {
  // `scheduleService` comes after the spread, so the hours that are there win over those sent, and
  // become an empty record if there are none. For the mapping it is the other way round: the one
  // sent wins unless it is empty.
  return { ...sent, scheduleService, wlanApGroupsMapping: sent['wlanApGroupsMapping'] || wlanApGroupsMapping };
}

/** Whoever puts an AP on a floor plan writes its place into a copy. */
function addPlace(ap: Data): void {
  // The empty `pixelLocation` comes first in the spread, so a place that the AP has by now
  // replaces it. An AP without metadata gets just the empty one. The outer objects are built anew,
  // so the metadata that the AP had before isn't written to.
  const { metadata } = ap as Partial<ApData>;
  ap['metadata'] = { ...metadata, locationInfo: { pixelLocation: {}, ...metadata?.locationInfo } };
}

/** The tree's APs stay, with their live states: a change of all at once is one of their places. */
function takeMetadata(
  { ap: aps }: { ap: TreeList<TreeRecord> },
  { ap: read = [] }: { ap?: Wire.Ap[] },
  place: Place,
): void {
  // What was read is still in wire form, hence the hyphen in the key. An AP that came without
  // metadata counts as having an empty record.
  for (const { 'serial-number': serialNumber, metadata = {} } of read) {
    // An AP that the tree doesn't have is passed over and not added. Of the others only the
    // metadata is filled in, by the rules that the tree's shape has for an item of `ap`.
    const ap = aps.byId(serialNumber);
    if (ap) place.member('ap').item.fill(ap, { metadata });
  }
}

/** The next who asks how many APs are in which state gets a fresh answer. */
function outdateApCounts(tenant: Tenant): void {
  // The counts are held for the tenant, for the list of venues and for each venue, and an AP added
  // or moved can change all three. Where `_status` isn't set there is nothing to reset.
  tenant.apStatus._status?.reset();
  tenant.venues.venue._status?.reset();
  for (const venue of tenant.venues.venue) venue.status._status?.reset();
}

/** A new floor plan lacks the address of its image. */
function outdateFloorplanImages(tenant: Tenant): void {
  // Goes through all venues, since the hook is given the tenant and not the venue whose floor plan
  // was changed.
  for (const venue of tenant.venues.venue) venue.floorplans._status?.reset();
}
