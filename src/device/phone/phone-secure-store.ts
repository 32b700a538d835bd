/*
 * Keeps texts in the phone's encrypted storage. `open` sets the prefix and access that later reads
 * and writes rely on.
 */
import { KeychainAccess, SecureStorage } from '@aparajita/capacitor-secure-storage';
import { SecureStore } from '../secure-store';

export class PhoneSecureStore extends SecureStore {
  async open(name: string): Promise<boolean> {
    // With the name "session", the key "token" is stored as "session_token".
    await SecureStorage.setKeyPrefix(`${name}_`);
    // Else an iPhone's backup takes it to the next phone.
    await SecureStorage.setDefaultKeychainAccess(KeychainAccess.whenUnlockedThisDeviceOnly);
    return true;
  }

  read(key: string): Promise<string | null> {
    return SecureStorage.getItem(key);
  }

  write(key: string, value: string): Promise<void> {
    return SecureStorage.setItem(key, value);
  }
}
