/*
 * Supplies the common parts of every demo tenant: keys, serial numbers, venues, APs and AP groups.
 * Records refer to each other by the strings made here, so a change to keyOf or serialNumber moves
 * definitions and references together, while a key written out by hand would break. Optional parts
 * are left out of the result rather than set to undefined.
 */
import type { Ap, ApGroup, PixelLocation, StreetAddress, Venue } from '../wire/tenant-document';

/** The key of what has a display name: "Main Hall" with the code "v01" becomes "Main_Hall_v01". */
export function keyOf(displayName: string, code: string): string {
  // Only spaces are replaced; other characters stay, so "Free Wi-Fi" with n05 gives
  // Free_Wi-Fi_n05.
  return `${displayName.replaceAll(' ', '_')}_${code}`;
}

interface Place {
  address?: StreetAddress;
  /** Latitude and longitude. */
  position?: [latitude: string, longitude: string];
  timezone: string;
}

export function venue(
  code: string,
  displayName: string,
  { address, position, timezone }: Place,
  contents: Pick<Venue, 'aps' | 'ap-groups' | 'floorplans' | 'tenant-services-refs' | 'lte-configuration'>,
): Venue {
  // Templates that are spread into a new object for each band, so that a change to one band's
  // settings leaves the other alone.
  const scanning = { method: 'background-scanning', 'scan-interval': 20, 'channel-change-interval': 480 };
  const radio = { 'channel-bandwidth': 'Auto', txPower: 'max' };
  // The radio settings are the same in every venue, as the contents a caller may pass do not
  // include them.
  return {
    name: keyOf(displayName, code),
    'display-name': displayName,
    timezone,
    ...(address && { 'street-address': address }),
    ...(position && { 'geocoded-address': { latitude: position[0], longitude: position[1] } }),
    'mesh-options': { enabled: false },
    'ap-radio-customization': {
      'channel-selection-mode-2.4G': { ...scanning },
      'channel-selection-mode-5G': { ...scanning },
      'radio-2.4G-params': { ...radio },
      'radio-5G-params': { ...radio },
    },
    ...contents,
  };
}

/** AP number n of a tenant, where the tenants are counted too. */
export function serialNumber(tenant: number, n: number): string {
  // Tenant 11 and AP 1 give 501700011001. Padding does not shorten: beyond 999 APs or 99999
  // tenants the serial grows longer than twelve digits.
  return `5017${String(tenant).padStart(5, '0')}${String(n).padStart(3, '0')}`;
}

export function wifiAp(serial: string, name: string, location?: PixelLocation): Ap {
  return {
    'serial-number': serial,
    type: 'wifi',
    'provisioning-data': { name },
    ...(location && { metadata: { 'location-info': { 'pixel-location': location } } }),
  };
}

export function apGroup(code: string, displayName: string, members: Ap[], description?: string): ApGroup {
  // Members are reduced to their serial numbers, so the group does not carry the APs themselves;
  // an empty member list gives an empty group.
  return {
    name: keyOf(displayName, code),
    'display-name': displayName,
    ...(description && { description }),
    'ap-members': members.map((ap) => ({ 'serial-number': ap['serial-number'] })),
  };
}
