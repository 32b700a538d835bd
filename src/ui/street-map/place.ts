/** Decimal degrees, as the tenant has them: texts, which may be missing or empty. */
export interface Position {
  latitude?: string;
  longitude?: string;
}

/** Latitude and longitude. */
export type Place = [number, number];

export function placeAt({ latitude = '', longitude = '' }: Position = {}): Place | undefined {
  const place: Place = [parseFloat(latitude), parseFloat(longitude)];
  return place.every(Number.isFinite) ? place : undefined;
}
