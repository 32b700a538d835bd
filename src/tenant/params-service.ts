import { PlatformLocation } from '@angular/common';
import { inject, Injectable } from '@angular/core';

// No screen uses what follows yet.

/** The query parameters of the address with which the page was opened. */
@Injectable({ providedIn: 'root' })
export class ParamsService {
  private readonly location = inject(PlatformLocation);
  private readonly paramsMap = new Map<string, string>();

  constructor() {
    this.refreshParamsList();
  }

  get(key: string): string | undefined {
    return this.paramsMap.get(key);
  }

  /** Of several values of one name, the first that isn't empty counts. */
  refreshParamsList(): void {
    for (const piece of this.location.search.replace(/^\?/, '').split('&')) {
      if (!piece) continue;
      const [name = '', value = ''] = piece.split('=').map(decoded);
      if (!this.paramsMap.get(name)) this.paramsMap.set(name, value);
    }
  }
}

/** What is no valid escape stays as it is. */
function decoded(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
