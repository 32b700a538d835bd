/*
 * Describes to the tree where it must differ from the document that the service sends. shapeTenant
 * first registers the containers at their places below the root, then names the key members of
 * some list elements, and last sets functions that reshape incoming values. Those functions read
 * and return the service's hyphenated names, not the tree's camel case. A "*" in a path stands for
 * the elements of a list.
 */
import type * as Wire from '../../../simulator/wire/tenant-document';
import { type Place, placeAt } from './tree-shape';

/** What is there in every tenant, also where the service sends none of it. "[]" marks a list. */
const CONTAINERS = [
  'accountAdministration',
  'accountInformation',
  'accountInformation.admin[]',
  'accountInformation.admin.*.roles',
  'accountInformation.admin.*.roles.delegated[]',
  'accountInformation.notificationEndpoints',
  'accountInformation.notificationEndpoints.email[]',
  'accountInformation.notificationEndpoints.mobilePush[]',
  'accountInformation.notificationEndpoints.sms[]',
  'accountInformation.supportAccount',
  'accountInformation.supportAccount.delegatedRoles',
  'accountInformation.supportAccount.delegatedRoles.delegatedFrom[]',
  'accountInformation.supportAccount.delegatedRoles.delegatedTo[]',
  'adminManagementActions',
  'alarm',
  'apGroups',
  'apGroups.apGroup[]',
  'aps',
  'aps.ap[]',
  'clients',
  'dpskUser',
  'endUser',
  'networkProfiles',
  'networkProfiles.accessNetworkProfile[]',
  'networkProfiles.lteNetworkProfile[]',
  'reports',
  'reports.analytics',
  'reports.logging',
  'services',
  'services.accessServiceToLocalNetworkingConnectors',
  'services.accessServiceToLocalNetworkingConnectors.wlanServiceToLocalNetworkingConnector[]',
  'services.auxiliaryAccessServices',
  'services.auxiliaryAccessServices.dpskWlanService[]',
  'services.auxiliaryAccessServices.guestAccessPortalService[]',
  'services.auxiliaryAccessServices.guestAccessPortalService.*.webpagePackage',
  'services.auxiliaryAccessServices.guestAccessPortalService.*.webpagePackage.logo',
  'services.auxiliaryAccessServices.guestAccessPortalService.*.webpagePackage.topImage[]',
  'services.lteService[]',
  'services.networkProfileService[]',
  'services.recoveryService',
  'services.wlanService[]',
  'services.wlanService.*.advancedCustomization',
  'services.wlanService.*.advancedCustomization.userTrafficPolicy',
  'tenantSuppliedServices',
  'tenantSuppliedServices.auxiliaryAccessServices',
  'tenantSuppliedServices.auxiliaryAccessServices.connectorToAccountingService[]',
  'tenantSuppliedServices.auxiliaryAccessServices.connectorToAccountingService.*.secondaryServerInfo',
  'tenantSuppliedServices.auxiliaryAccessServices.connectorToAuthenticationService[]',
  'tenantSuppliedServices.auxiliaryAccessServices.connectorToAuthenticationService.*.secondaryServerInfo',
  'tenantSuppliedServices.auxiliaryAccessServices.connectorToSubscriberPortal[]',
  'venues',
  'venues.venue[]',
  'venues.venue.*.apGroups',
  'venues.venue.*.apGroups.apGroup[]',
  'venues.venue.*.apGroups.apGroup.*.apMembers[]',
  'venues.venue.*.apRadioCustomization',
  'venues.venue.*.aps',
  'venues.venue.*.aps.ap[]',
  'venues.venue.*.aps.ap.*.bonjourPolicyRules[]',
  'venues.venue.*.aps.ap.*.metadata',
  'venues.venue.*.aps.ap.*.metadata.locationInfo',
  'venues.venue.*.aps.ap.*.metadata.locationInfo.pixelLocation',
  'venues.venue.*.aps.ap.*.tag[]',
  'venues.venue.*.aps.ap.*.troubleshootingActions',
  'venues.venue.*.floorplans',
  'venues.venue.*.floorplans.floorplan[]',
  'venues.venue.*.floorplans.floorplan.*.image',
  'venues.venue.*.geocodedAddress',
  'venues.venue.*.meshOptions',
  'venues.venue.*.tenantServicesRefs',
  'venues.venue.*.tenantServicesRefs.accessServiceProfileRef[]',
  'venues.venue.*.tenantServicesRefs.accessServiceProfileRef.*.scheduleService',
  'venues.venue.*.tenantServicesRefs.accessServiceProfileRef.*.wlanApGroupsMapping',
  'venues.venue.*.tenantServicesRefs.lteNetworkProfileRef[]',
];

/**
 * In the defaults below, one object serves both the 2.4G and the 5G entry, so a change made to it
 * in place would show in both.
 */
const SCANNING = { method: 'background-scanning', 'scan-interval': 20, 'channel-change-interval': 480 };
const RADIO = { 'channel-bandwidth': 'Auto', txPower: 'max' };

/** Says what the tenant's tree holds where the service's document differs from it. */
export function shapeTenant(root: Place): void {
  for (const path of CONTAINERS) {
    // The greedy first group runs to the last dot: "venues.venue.*.aps.ap[]" gives
    // "venues.venue.*.aps", "ap" and "[]", so a list named "ap" is added there. A path without a
    // dot, such as "alarm", leaves the first group undefined, and the empty default then stands
    // for the root.
    const [, above = '', name = '', list] = /^(?:(.*)\.)?(\w+)(\[\])?$/.exec(path) ?? [];
    placeAt(root, above).addContainer(name, list ? 'list' : 'record');
  }
  const place = (path: string) => placeAt(root, path);
  place('accountInformation.notificationEndpoints.mobilePush.*').setKey('deviceToken', 'applicationName', 'platform');
  place('venues.venue.*.apGroups.apGroup.*.apMembers.*').setKey('serialNumber');
  // The name is the only member that the records made by the next function have, so it has to be
  // the key.
  place('venues.venue.*.tenantServicesRefs.lteNetworkProfileRef.*').setKey('name');

  // Turns plain names into records: ['a', 'b'] becomes [{ name: 'a' }, { name: 'b' }]. The cast
  // checks nothing, so the value must already be an array.
  place('venues.venue.*.tenantServicesRefs.lteNetworkProfileRef').formatNorthbound = (names) =>
    (names as string[]).map((name) => ({ name }));
  // The address is copied, and the document's own object stays unchanged. An empty country code is
  // replaced by 'US' just like a missing one.
  place('venues.venue.*.streetAddress').formatNorthbound = (address) => ({
    ...(address as Wire.StreetAddress),
    'country-code': (address as Wire.StreetAddress)['country-code'] || 'US',
  });
  place('venues.venue.*.apRadioCustomization').formatNorthbound = (sent) => {
    const radio = sent as Wire.VenueRadioCustomization;
    // The 5G selection mode alone decides: where it is set, the record is returned as it came,
    // even if other members are missing. Otherwise the defaults come first and the sent members
    // are spread over them, so sent values win. The merge is shallow: a sent 'radio-2.4G-params'
    // of { txPower: 'min' } replaces the whole default and gets no 'channel-bandwidth' from it.
    return radio['channel-selection-mode-5G']
      ? radio
      : {
          'channel-selection-mode-2.4G': SCANNING,
          'channel-selection-mode-5G': SCANNING,
          'radio-2.4G-params': RADIO,
          'radio-5G-params': RADIO,
          ...radio,
        };
  };
}
