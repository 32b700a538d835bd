/*
 * Checks the order, the limit, the separation of users and the recovery from unreadable storage,
 * all on the real localStorage, which is cleared before and after.
 */
import { TestBed } from '@angular/core/testing';
import { LoggedInUserService } from '../../tenant/logged-in-user-service';
import { RecentSearches } from './recent-searches';

it('keeps the last six texts of each user, the newest first', () => {
  localStorage.clear();
  let name = 'anna';
  TestBed.configureTestingModule({
    providers: [{ provide: LoggedInUserService, useValue: { getUsername: () => name } }],
  });
  const recent = TestBed.inject(RecentSearches);
  // After '7' the list is 7, 6, AP, ap, 3, 2, with '1' pushed out. The second '3' then moves to
  // the front without pushing out another.
  for (const text of ['1', '2', '3', 'ap', 'AP', '6', '7', '3']) recent.add(text);
  expect(recent.ofUser()).toEqual(['3', '7', '6', 'AP', 'ap', '2']);

  name = 'rita';
  expect(recent.ofUser()).toEqual([]);
  recent.add('Lobby');
  name = 'anna';
  expect(recent.ofUser()).toHaveLength(6);

  // Broken JSON, an array, null and an entry that is no list: each reads as empty and must not
  // stop the next text from being added.
  for (const unreadable of ['{', '[]', 'null', '{"anna":7}']) {
    localStorage.setItem('recentSearches', unreadable);
    expect(recent.ofUser()).toEqual([]);
    recent.add('Lobby');
    expect(recent.ofUser()).toEqual(['Lobby']);
  }
  localStorage.clear();
});
