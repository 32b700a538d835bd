import { inject, Injectable } from '@angular/core';
import { Settings } from '../reference/settings';
import { parsed } from '../tenant/data-access';

/** Seconds that a place's clocks are ahead of UTC: always, and besides that in summer. */
export interface TimeZoneOffsets {
  rawOffset: number;
  dstOffset: number;
}

@Injectable({ providedIn: 'root' })
export class GeoCodeService {
  private readonly maps = inject(Settings).maps;

  /** Fails when the service doesn't tell. It is not of the cloud: what it answers says nothing about the session. */
  async getTimeZoneForLatLng(latitude: string, longitude: string): Promise<TimeZoneOffsets> {
    const startOfDay = new Date().setHours(0, 0, 0, 0);
    const query = new URLSearchParams({
      location: `${latitude},${longitude}`,
      timestamp: String(startOfDay / 1000),
      key: this.maps.key,
    });
    const reply = await fetch(`${this.maps.timeZoneService}/maps/api/timezone/json?${query}`, { credentials: 'omit' });
    const answer = parsed(await reply.text()) as Partial<TimeZoneOffsets> | null;
    const { rawOffset = NaN, dstOffset = NaN } = answer ?? {};
    if (!Number.isFinite(rawOffset + dstOffset)) throw new Error('The time zone is unknown');
    return { rawOffset, dstOffset };
  }
}
