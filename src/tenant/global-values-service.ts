import { HttpClient } from '@angular/common/http';
import { DOCUMENT, inject, Injectable, Injector } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { AppConstants } from '../reference/app-constants';
import { Settings } from '../reference/settings';
import { parsed } from './data-access';
import { Logger, MOST_VERBOSE } from './logger';
import { isRecord } from './tree/names';

const FEATURES = ['wifi', 'lte', 'switch'] as const;

/** What holds for the app as a whole: what the loaded tenant has, and the values that the service gives to all tenants. */
@Injectable({ providedIn: 'root' })
export class GlobalValuesService {
  private readonly injector = inject(Injector);
  private readonly logger = inject(Logger);
  private features = new Set<string>();
  private isZovAvailable = true;
  private values?: GlobalValues;
  private loading?: Promise<void>;
  private loaded = false;
  private isInitialUsageWizardOpen = true;

  /** In place of those of the tenant before. A tenant without product types has Wi-Fi alone. */
  setTenantFeatures(productTypes: readonly string[]): void {
    if (productTypes.length === 0) {
      this.logger.warn("Achtung! Tenant has empty product types! Let's pretend its Wi-Fi only...");
    }
    this.clearTenantFeatures();
    const features = productTypes.length > 0 ? productTypes : ['wifi'];
    for (const feature of features) this.setTenantFeature(feature, true);
    this.logger.info(`Tenant enabled product types: ${features.join(', ')}`);
  }

  setTenantFeature(feature: string, isOn: boolean): void {
    if (!(FEATURES as readonly string[]).includes(feature)) this.logger.warn(`Unknown tenant feature "${feature}"`);
    else if (isOn) this.features.add(feature);
    else this.features.delete(feature);
  }

  clearTenantFeatures(): void {
    for (const feature of FEATURES) this.setTenantFeature(feature, false);
  }

  hasTenantFeatureWifi(): boolean {
    return this.features.has('wifi');
  }

  hasTenantFeatureLte(): boolean {
    return this.features.has('lte');
  }

  /** Whether the service can answer reports. */
  getZovAvailability(): boolean {
    return this.isZovAvailable;
  }

  // No screen uses what follows yet.

  private get settings(): Settings {
    return this.injector.get(Settings);
  }

  hasTenantFeatureSwitch(): boolean {
    return this.features.has('switch');
  }

  setZovAvailability(isAvailable: boolean): void {
    this.isZovAvailable = isAvailable;
  }

  parseSupportOptions(options: readonly string[]): void {
    if (!options.includes('zov-disabled')) return;
    this.setZovAvailability(false);
    this.logger.info('OPTIONS: ZOV service is disabled, all reports will be bypassed');
  }

  /** Loads the global values; `getPromise` tells when they are there. */
  init(): void {
    this.loaded = true;
    this.loading = this.load();
    // Perhaps nobody waits.
    this.loading.catch(() => undefined);
  }

  getPromise(): Promise<void> | undefined {
    return this.loading;
  }

  /** True as soon as a load has begun, until it fails. */
  isLoaded(): boolean {
    return this.loaded;
  }

  setLoaded(isLoaded: boolean): void {
    this.loaded = isLoaded;
  }

  getChangePasswordUrl(): string | undefined {
    return this.valueOf('change-password-url', this.settings.links.support);
  }

  getResetPasswordUrl(): string | undefined {
    return this.valueOf('reset-password-url', this.settings.links.support);
  }

  /** There before the global values are, unlike the other links. */
  getContactSupportUrl(): string {
    return this.values?.['contact-support-url'] ?? this.settings.links.support;
  }

  getContactSalesUrl(): string | undefined {
    return this.valueOf('contact-sales-url', this.settings.links.help);
  }

  getZpxFacbookUrl(): string | undefined {
    return this.valueOf('zpx-facebook-url');
  }

  getZpxGoogleUrl(): string | undefined {
    return this.valueOf('zpx-google-url');
  }

  getZpxLinkedinUrl(): string | undefined {
    return this.valueOf('zpx-linkedin-url');
  }

  getZpxTwitterUrl(): string | undefined {
    return this.valueOf('zpx-twitter-url');
  }

  getApConnectivityDebuggingMovieUrl(): string | undefined {
    return this.valueOf('ap-connectivity-debug-video-url');
  }

  getMaxRowsToExportAtSessionsInventoryReport(): string | undefined {
    return this.valueOf('max-rows-to-export-at-sessions-inventory-report', '20000');
  }

  /** The key of the maps service. */
  getGoogleMapsApiKey(): string {
    return this.settings.maps.key;
  }

  /** Of the service that the page itself comes from. */
  getBuildInformation(): Promise<unknown> {
    return this.ask('system-services/version-info');
  }

  isDevMode(): boolean {
    return localStorage.getItem(AppConstants.LOCAL_STORAGE_KEYS.DEVELOPER_MODE) === '1';
  }

  /** With Ctrl the developer mode goes on or off, and the page is loaded anew; with Alt or Shift the log says more. */
  toggleDevMode({ ctrlKey, altKey, shiftKey }: KeyboardEvent | MouseEvent): void {
    if (ctrlKey) {
      if (this.isDevMode()) localStorage.removeItem(AppConstants.LOCAL_STORAGE_KEYS.DEVELOPER_MODE);
      else localStorage.setItem(AppConstants.LOCAL_STORAGE_KEYS.DEVELOPER_MODE, '1');
      this.injector.get(DOCUMENT).defaultView?.location.reload();
    }
    if (altKey || shiftKey) this.rotateLogLevelSetting();
  }

  /** After the most verbose level comes silence. */
  rotateLogLevelSetting(): void {
    const level = this.logger.getLogLevel();
    this.logger.setLogLevel(level < MOST_VERBOSE ? level + 1 : 0);
  }

  getInitialUsageWizardStatus(): boolean {
    return this.isInitialUsageWizardOpen;
  }

  disabledInitialUsageWizard(): void {
    this.isInitialUsageWizardOpen = false;
  }

  private valueOf(name: `${string}-${string}`, otherwise = ''): string | undefined {
    return this.values && (this.values[name] ?? otherwise);
  }

  private async load(): Promise<void> {
    try {
      const reply = await this.ask('/global_values.json');
      if (reply === null) this.logger.warn('Successfully fetched default values but they are empty.');
      else this.logger.info('Successfully fetched default values');
      this.values = isRecord(reply) ? (reply as GlobalValues) : {};
      this.parseSupportOptions(this.values.options ?? []);
    } catch (error) {
      this.logger.error('error when loading support config data (global_values.json)');
      this.loaded = false;
      throw error;
    }
  }

  private async ask(url: string): Promise<unknown> {
    const http = this.injector.get(HttpClient);
    return parsed(await firstValueFrom(http.get(url, { responseType: 'text', withCredentials: true })));
  }
}

// No screen uses what follows yet.

/** What the service gives to all tenants: links by their names, and which options are on. */
interface GlobalValues {
  options?: readonly string[];
  [link: `${string}-${string}`]: string | undefined;
}
