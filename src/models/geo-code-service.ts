import { HttpClient, HttpContext } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { Settings } from '../reference/settings';
import { parsed } from '../tenant/data-access';
import { IS_OUTSIDE_SESSION } from '../tenant/request-context';

/** Seconds that a place's clocks are ahead of UTC: always, and besides that in summer. */
export interface TimeZoneOffsets {
  rawOffset: number;
  dstOffset: number;
}

const HALF_HOUR_S = 30 * 60;

@Injectable({ providedIn: 'root' })
export class GeoCodeService {
  private readonly http = inject(HttpClient);
  private readonly maps = inject(Settings).maps;
  /** By their addresses. */
  private readonly answers = new Map<string, Promise<TimeZoneOffsets>>();

  /**
   * The offsets of the present half hour, for which each place is asked once: on two days of the year the clocks there change.
   * Fails when the service doesn't tell.
   */
  getTimeZoneForLatLng(latitude: string, longitude: string): Promise<TimeZoneOffsets> {
    const halfHour = Math.floor(Date.now() / 1000 / HALF_HOUR_S);
    const query = new URLSearchParams({
      location: `${latitude},${longitude}`,
      timestamp: String(halfHour * HALF_HOUR_S),
      key: this.maps.key,
    });
    const url = `${this.maps.timeZoneService}/maps/api/timezone/json?${query}`;
    let answer = this.answers.get(url);
    if (!answer) {
      answer = this.ask(url);
      this.answers.set(url, answer);
      answer.catch(() => this.answers.delete(url));
    }
    return answer;
  }

  /** The service is not of the cloud: what it answers says nothing about the session. */
  private async ask(url: string): Promise<TimeZoneOffsets> {
    const context = new HttpContext().set(IS_OUTSIDE_SESSION, true);
    const reply = await firstValueFrom(this.http.get(url, { context, responseType: 'text' }));
    const answer = parsed(reply) as Partial<TimeZoneOffsets> | null;
    const { rawOffset = NaN, dstOffset = NaN } = answer ?? {};
    if (!Number.isFinite(rawOffset + dstOffset)) throw new Error('The time zone is unknown');
    return { rawOffset, dstOffset };
  }
}
