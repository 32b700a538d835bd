import { inject, Injectable } from '@angular/core';
import { AppConstants } from '../reference/app-constants';
import { Settings } from '../reference/settings';
import { DataAccess } from '../tenant/data-access';

/** The environment whose servers the app talks to. Stored as its number. */
export enum InflationType {
  PRODUCTION = 0,
  DEVELOPMENT = 1,
}

/** Management servers of the regions; an empty one is not offered to the account. */
interface RegionsUrl {
  naRegionUrl: string;
  euRegionUrl: string;
}

const { API_URLS, IS_HOSTING_REGION_SELECTED } = AppConstants.LOCAL_STORAGE_KEYS;

/** Which servers the app talks to. Addresses are joined as they stand, with no slash added or removed. */
@Injectable({ providedIn: 'root' })
export class InflationConfigService {
  /** Management server of the current region. It may differ from the stored one, which is the user's default. */
  zpxBaseUrl = localStorage.getItem(API_URLS.ZPX_BASE_URL) ?? '';
  /** Where the sign-in form is posted. */
  authBaseUrl = localStorage.getItem(API_URLS.AUTH_BASE_URL) ?? '';
  /** The signed-in account on its tenant server: the server, "/t/", the tenant's id, "/". */
  tenantBaseUrl = localStorage.getItem(API_URLS.TENANT_BASE_URL) ?? '';
  inflationType?: InflationType;
  regionsUrl: RegionsUrl;
  private readonly dataAccess = inject(DataAccess);

  constructor() {
    const { servers } = inject(Settings);
    const storedType = parseInt(localStorage.getItem(API_URLS.INFLATION_TYPE) ?? '', 10);
    if (!Number.isNaN(storedType)) this.inflationType = storedType;
    if (!this.zpxBaseUrl) {
      this.setZpxBaseUrl(servers.northAmerica);
      this.setAuthBaseUrl(servers.authentication);
      this.setInflationType(InflationType.PRODUCTION);
    }
    this.regionsUrl = { naRegionUrl: servers.northAmerica, euRegionUrl: servers.europe };
  }

  setZpxBaseUrl(url: string, shouldSaveToLocalStorage = true): void {
    this.zpxBaseUrl = url;
    if (shouldSaveToLocalStorage) localStorage.setItem(API_URLS.ZPX_BASE_URL, url);
  }

  /** The user's default region. */
  getZpxFromLocalStorage(): string | null {
    return localStorage.getItem(API_URLS.ZPX_BASE_URL);
  }

  /** Back to the user's default region. */
  setZpxFromLocalStorage(): void {
    this.zpxBaseUrl = this.getZpxFromLocalStorage() ?? '';
  }

  /** From now on the gateway talks to this account. */
  setTenantBaseUrl(url: string): void {
    localStorage.setItem(API_URLS.TENANT_BASE_URL, url);
    this.dataAccess.setBaseUrlPath(url);
    this.tenantBaseUrl = url;
  }

  setAuthBaseUrl(url: string): void {
    localStorage.setItem(API_URLS.AUTH_BASE_URL, url);
    this.authBaseUrl = url;
  }

  setInflationType(type: InflationType): void {
    localStorage.setItem(API_URLS.INFLATION_TYPE, String(type));
    this.inflationType = type;
  }

  /** The sign-in doesn't ask for the region again. */
  setRegionSelectionFlag(): void {
    localStorage.setItem(IS_HOSTING_REGION_SELECTED, 'true');
  }

  /** The root of the tenant's server; empty before the first sign-in. */
  getTPodUrl(): string {
    return this.tenantBaseUrl.slice(0, Math.max(0, this.tenantBaseUrl.indexOf('/t/')));
  }

  /** Whether the session may move to an address that a server has named: its cookies go there. */
  isTrusted(address: string): boolean {
    try {
      const { origin, protocol } = new URL(address);
      return protocol === 'https:' || origin === new URL(this.zpxBaseUrl).origin;
    } catch {
      return false;
    }
  }

  addMissingPartForZpxUrl(url: string): string {
    const address = url.endsWith('/') ? url : `${url}/`;
    return address.includes('zpx-server') ? address : `${address}zpx-server/`;
  }

  addMissingPartForAuthUrl(url: string): string {
    return url.includes('/login') ? url : `${url}/login`;
  }
}

/** Only then is there anything to choose. */
export function hasBothRegions({ naRegionUrl, euRegionUrl }: RegionsUrl): boolean {
  return naRegionUrl !== '' && euRegionUrl !== '';
}
