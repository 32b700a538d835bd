import { HttpClient, HttpContext } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom, fromEvent, takeUntil } from 'rxjs';
import { HAS_TIME_LIMIT } from '../tenant/request-context';

/** Requests of which only matters whether they get through. */
@Injectable({ providedIn: 'root' })
export class HttpService {
  private readonly http = inject(HttpClient);

  /** Whether it got through. The signal ends the request as a failure. */
  async httpRequest(url: string, methodType: string, { signal }: { signal: AbortSignal }): Promise<boolean> {
    const context = new HttpContext().set(HAS_TIME_LIMIT, true);
    const request = this.http.request(methodType, url, { context, responseType: 'text' });
    try {
      await firstValueFrom(request.pipe(takeUntil(fromEvent(signal, 'abort'))));
      return true;
    } catch {
      return false;
    }
  }
}
