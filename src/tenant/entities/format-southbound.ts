import type { PixelLocation } from '../../../simulator/wire/tenant-document';
import type { Plain } from '../tree/tree-types';
import { isRecord } from '../tree/names';
import type { Data } from './entity-model';
import { without } from './prune';

interface SentAp extends Data {
  metadata?: {
    locationInfo?: { pixelLocation?: Plain<PixelLocation>; geospatialLocation?: { altitudeFake?: boolean } };
  };
}

/** An AP is sent with a place on a floor plan only when it has one, and without the records that would hold it. */
export function formatAp(data: Data): Data {
  const ap: SentAp = data;
  const { metadata } = ap;
  const location = metadata?.locationInfo;
  const { floorName, xLoc } = location?.pixelLocation ?? {};
  if (!floorName || String(xLoc ?? '') === '') delete location?.pixelLocation;
  if (location?.geospatialLocation?.altitudeFake) delete location.geospatialLocation.altitudeFake;
  if (metadata && isEmpty(location)) delete metadata.locationInfo;
  if (isEmpty(metadata)) delete ap.metadata;
  return ap;
}

function isEmpty(record: object | undefined): boolean {
  return Object.keys(record ?? {}).length === 0;
}

/** Empty settings of a portal are left out. */
export function formatWlanService(wlanService: Data): Data {
  const portal = wlanService['captivePortal'];
  if (!isRecord(portal)) return wlanService;
  const empty = ['cpReauthenticationInterval', 'startPage'].filter((name) => portal[name] === '');
  return { ...wlanService, captivePortal: without(portal, ...empty) };
}

/** The second server is sent when it is complete. */
export function formatRadiusConnector(connector: Data): Data {
  const server = connector['secondaryServerInfo'] as Data | undefined;
  const isComplete = server?.['port'] && server['ipAddress'] && server['sharedSecret'];
  return isComplete ? connector : without(connector, 'secondaryServerInfo');
}

/** The service knows mail addresses in lower case only. */
export function withLowerCase(name: string): (data: Data) => Data {
  return (data) => (data[name] ? { ...data, [name]: String(data[name]).toLowerCase() } : data);
}
