import { inject, Injectable } from '@angular/core';
import { Logger } from './logger';

const FEATURES = ['wifi', 'lte', 'switch'] as const;

/** What the loaded tenant has: its flags are set anew with every load, and cleared at logout. */
@Injectable({ providedIn: 'root' })
export class GlobalValuesService {
  private readonly logger = inject(Logger);
  private features = new Set<string>();

  /** A tenant without product types has Wi-Fi alone. */
  setTenantFeatures(productTypes: readonly string[]): void {
    if (productTypes.length === 0) {
      this.logger.warn("Achtung! Tenant has empty product types! Let's pretend its Wi-Fi only...");
    }
    this.features = new Set(productTypes.length > 0 ? productTypes : ['wifi']);
    for (const feature of this.features) {
      if (!(FEATURES as readonly string[]).includes(feature)) this.logger.warn(`Unknown tenant feature "${feature}"`);
    }
  }

  clearTenantFeatures(): void {
    this.features.clear();
  }

  hasTenantFeatureWifi(): boolean {
    return this.features.has('wifi');
  }

  hasTenantFeatureLte(): boolean {
    return this.features.has('lte');
  }

  hasTenantFeatureSwitch(): boolean {
    return this.features.has('switch');
  }
}
