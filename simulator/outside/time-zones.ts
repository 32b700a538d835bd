import type { Reply } from '../request';
import type { Venue } from '../wire/tenant-document';
import type { World } from '../world';

/** Offsets from UTC in seconds, at the position and time asked for: those of the nearest venue of the world. */
export function timeZoneOffsets(world: World, parameters: URLSearchParams): Reply {
  const [latitude = NaN, longitude = NaN] = (parameters.get('location') ?? '').split(',').map(parseFloat);
  const time = new Date(Number(parameters.get('timestamp')) * 1000);
  if (isNaN(latitude + longitude + time.getTime())) return { status: 400, body: { status: 'INVALID_REQUEST' } };

  const distance = ({ 'geocoded-address': position }: Venue): number =>
    Math.hypot(Number(position?.latitude) - latitude, Number(position?.longitude) - longitude);
  const nearest = [...world.tenants.values()]
    .flatMap(({ document }) => document.venues.venue)
    .filter((venue) => venue.timezone && venue['geocoded-address'])
    .reduce((best, venue) => (distance(venue) < distance(best) ? venue : best));

  const offset = offsetAt(nearest.timezone!, time);
  const year = time.getUTCFullYear();
  const rawOffset = Math.min(...[0, 6].map((month) => offsetAt(nearest.timezone!, new Date(Date.UTC(year, month)))));
  return { body: { rawOffset, dstOffset: offset - rawOffset } };
}

function offsetAt(timeZone: string, time: Date): number {
  const name = new Intl.DateTimeFormat('en', { timeZone, timeZoneName: 'longOffset' })
    .formatToParts(time)
    .find(({ type }) => type === 'timeZoneName')!.value;
  const [, sign, hours, minutes] = /GMT([+-])(\d+):(\d+)/.exec(name) ?? [];
  return sign ? Number(sign + (Number(hours) * 3600 + Number(minutes) * 60)) : 0;
}
