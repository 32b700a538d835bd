import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { Analytics } from './analytics';
import { parsed } from './data-access';
import { Logger } from './logger';
import { StatusObject } from './status-object';
import { isRecord } from './tree/names';

/** The record of the signed-in user. */
interface UserRecord {
  account_id?: string;
  company?: string;
  username?: string;
  'first-name'?: string;
  'last-name'?: string;
  swu_id?: string;
  region?: string;
  detail_level?: string;
  is_var?: string;
  'is-doogfood'?: boolean;
  'is-support'?: boolean;
  user_home_url?: string;
  roles?: Record<string, string[]>;
}

/** Who is signed in, as the management server tells it. The last user's record stays until the next one has come. */
@Injectable({ providedIn: 'root' })
export class LoggedInUserService {
  private readonly http = inject(HttpClient);
  private readonly analytics = inject(Analytics);
  private readonly logger = inject(Logger);
  private readonly status = new StatusObject<unknown>();
  private record?: UserRecord;
  private loaded = false;

  /** Loads the record, and gives the reply: after a change of region that is a page first, which changes nothing here. */
  async init(url = 'zpx/user'): Promise<unknown> {
    this.analytics.trackEvent('APIs', '[GET] zpx/user');
    try {
      const reply = await this.status.refresh(
        () => firstValueFrom(this.http.get(url, { responseType: 'text', withCredentials: true })),
        (text) => {
          const body = parsed(text);
          if (isRecord(body)) this.record = body;
          return body;
        },
      );
      this.loaded = true;
      this.logger.debug('Successfully fetched user data');
      return reply;
    } catch (error) {
      this.loaded = false;
      this.logger.error('Error while loading user data');
      throw error;
    }
  }

  /** Gives what brings the present record back, whatever was loaded meanwhile. */
  remember(): () => void {
    const { record, loaded } = this;
    return () => Object.assign(this, { record, loaded });
  }

  getUsername(): string | undefined {
    return this.record?.username;
  }

  getFirstName(): string | undefined {
    return this.record?.['first-name'];
  }

  getLastName(): string | undefined {
    return this.record?.['last-name'];
  }

  getRegion(): 'NA' | 'EU' | undefined {
    return this.record && (this.record.region === 'NA' ? 'NA' : 'EU');
  }

  getDetailLevel(): string | undefined {
    return this.record?.detail_level;
  }

  /** Whether the user is a partner with customers. The service writes that as a text. */
  getIsVar(): boolean | undefined {
    return this.record && this.record.is_var === 'true';
  }

  /** Names of roles by the ids of tenants. */
  getRoles(): Record<string, string[]> | undefined {
    return this.record?.roles;
  }

  // No screen uses what follows yet.

  /** Whether the last load succeeded. */
  isLoaded(): boolean {
    return this.loaded;
  }

  getCompany(): string | undefined {
    return this.record?.company;
  }

  getAccountId(): string | undefined {
    return this.record?.account_id;
  }

  /** The address of the user's tenant; empty where the service doesn't tell. */
  getHomeUrl(): string | undefined {
    return this.record && (this.record.user_home_url ?? '');
  }

  getSwuId(): string | undefined {
    return this.record?.swu_id;
  }

  /** Whether the user tries new features out for the maker. */
  getIsDogfood(): boolean | undefined {
    return this.record && this.record['is-doogfood'] === true;
  }

  /** Whether the user belongs to the maker's support staff. */
  getIsSupport(): boolean | undefined {
    return this.record && this.record['is-support'] === true;
  }
}
