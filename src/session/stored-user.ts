import { AppConstants } from '../reference/app-constants';

type StoredUser = Partial<Record<'first_name' | 'first-name' | 'last_name' | 'last-name', string>>;

/** The record of the signed-in user, as the last sign-in stored it. */
export function storedUser(): StoredUser {
  return JSON.parse(localStorage.getItem(AppConstants.LOCAL_STORAGE_KEYS.USER_CONFIG) ?? '{}') as StoredUser;
}
