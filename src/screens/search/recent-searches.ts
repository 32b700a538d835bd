/*
 * Keeps the searches of all users in one localStorage entry, a JSON object from user name to list
 * of texts. Nothing is cached, so a change of user or of the storage shows at the next call.
 */
import { inject, Injectable } from '@angular/core';
import { AppConstants } from '../../reference/app-constants';
import { LoggedInUserService } from '../../tenant/logged-in-user-service';

const { RECENT_SEARCHES_KEY } = AppConstants.LOCAL_STORAGE_KEYS;
const MOST = 6;

/** What each user of this phone has searched for lately, the newest first. */
@Injectable({ providedIn: 'root' })
export class RecentSearches {
  private readonly loggedInUser = inject(LoggedInUserService);

  ofUser(): readonly string[] {
    const texts = this.ofAll()[this.userName()];
    // The stored value may have any shape: a 7 in place of the list gives none, and entries that
    // aren't strings are dropped.
    return Array.isArray(texts) ? texts.filter((text) => typeof text === 'string') : [];
  }

  add(text: string): void {
    // The old copy goes before the cut, so repeating a text moves it forward and costs no other
    // text its place. The comparison is exact: "ap" and "AP" are both kept.
    const texts = [text, ...this.ofUser().filter((other) => other !== text)].slice(0, MOST);
    // Everything is read again and spread first, so the lists of other users survive the write.
    localStorage.setItem(RECENT_SEARCHES_KEY, JSON.stringify({ ...this.ofAll(), [this.userName()]: texts }));
  }

  /** What can't be read counts as none. */
  private ofAll(): Record<string, unknown> {
    try {
      const stored: unknown = JSON.parse(localStorage.getItem(RECENT_SEARCHES_KEY) ?? '{}');
      // JSON "null" parses to null, whose typeof is "object" too, hence the check for truth before
      // it.
      return stored && typeof stored === 'object' ? (stored as Record<string, unknown>) : {};
    } catch {
      return {};
    }
  }

  private userName(): string {
    return this.loggedInUser.getUsername() ?? '';
  }
}
