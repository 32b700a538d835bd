import { inject, Injectable } from '@angular/core';
import { SecureStore } from '../device/secure-store';
import { AppConstants } from '../reference/app-constants';
import { LoggerService } from '../reference/logger-service';

/**
 * Keeps the user's name and password between two starts of the app, in the phone's secure store and nowhere else. Where
 * there is none, nothing is kept.
 */
@Injectable({ providedIn: 'root' })
export class SecureStorageService {
  private readonly logger = inject(LoggerService);
  private readonly store = inject(SecureStore);
  private readonly isAvailable = this.initSecureStorage();

  async setItem(key: string, value: string): Promise<void> {
    if (await this.isAvailable) await this.store.write(key, value);
  }

  /** Null for a key without a value, and when the store can't be read. */
  async getItem(key: string): Promise<string | null> {
    try {
      return (await this.isAvailable) ? await this.store.read(key) : null;
    } catch (error) {
      this.logger.error(error);
      return null;
    }
  }

  /** What can't be written leaves the earlier value in its place. */
  async saveCredentials(username: string, password: string): Promise<void> {
    const { USERNAME, PASSWORD } = AppConstants.LOCAL_STORAGE_KEYS;
    await Promise.allSettled([this.setItem(USERNAME, username), this.setItem(PASSWORD, password)]);
  }

  private async initSecureStorage(): Promise<boolean> {
    try {
      return await this.store.open(AppConstants.SECURE_STORAGE_KEY);
    } catch (error) {
      this.logger.error(error);
      return false;
    }
  }
}
