import { TestBed } from '@angular/core/testing';
import { AppControl } from '../device/app-control';
import { PhoneBridge } from '../device/phone-bridge';
import { StorePage } from '../device/store-page';
import { MessageHandlingService } from '../messages/message-handling-service';
import type { PopupOptions } from '../messages/popup/open-popup';
import { isLowerVersion } from './is-lower-version';
import { VersionService } from './version-service';

// Parts are compared as numbers: 2.10 is not lower than 2.9.9, since 10 is more than 9, though as
// text it would sort first. A pre-release comes before its own release, and beta.2 before beta.10.
it.each([
  ['2.4.0', '2.4.0', false],
  ['2.4.0', '2.4.1', true],
  ['2.4.0', '2.5', true],
  ['2.10', '2.9.9', false],
  ['2.4.0', '2.4.0-beta', false],
  ['2.4.0-beta.2', '2.4.0', true],
  ['2.4.0-beta.2', '2.4.0-beta.10', true],
])('version %s is lower than %s: %s', (version, than, expected) => {
  expect(isLowerVersion(version, than)).toBe(expected);
});

describe('the gate for old apps', () => {
  const getVersion = vi.fn(async () => '2.4.0');
  const openStore = vi.fn();
  const showPopup = vi.fn<(options: PopupOptions<unknown>) => Promise<unknown>>();

  function start(platform: 'android' | 'ios' | 'web'): VersionService {
    TestBed.configureTestingModule({
      providers: [
        { provide: AppControl, useValue: { getVersion } },
        { provide: PhoneBridge, useValue: { isPresent: platform !== 'web', platform } },
        { provide: StorePage, useValue: { open: openStore } },
        { provide: MessageHandlingService, useValue: { showPopup } },
      ],
    });
    return TestBed.inject(VersionService);
  }

  // Both kinds of phone get the same store id, so a case differs only in the two minimum versions.
  const details = (android: string, ios: string, storeId = 'store-id') => {
    const versions = (minimum_version: string) => ({ minimum_version, current_version: '3.0', package_name: storeId });
    return { mobile: { platform: { android: versions(android), ios: versions(ios) } } };
  };

  // With the same details, Android compares 2.4.0 with 2.5 and is closed, while iOS compares it
  // with 1.0 and stays open. On the web the minimum of 2.5 plays no part.
  it.each([
    ['android', details('2.5', '1.0'), true],
    ['ios', details('2.5', '1.0'), false],
    ['web', details('2.5', '2.5'), false],
    ['android', {}, false],
  ] as const)('on %s with %o is closed: %s', async (platform, server, isBlocked) => {
    const version = start(platform);
    await version.initVersionService(server);
    expect(version.isCurrentVersionBlocked()).toBe(isBlocked);
  });

  it('fails where a version cannot be read', async () => {
    const version = start('ios');
    await version.initVersionService(details('2.5', 'latest'));
    // An unreadable minimum doesn't disturb `initVersionService`, which only keeps it. The
    // comparison throws, so the caller of the check has to expect that.
    expect(() => version.isCurrentVersionBlocked()).toThrow('latest');
    getVersion.mockRejectedValueOnce(new Error('no plug-in'));
    await expect(version.initVersionService(details('2.5', '2.5'))).rejects.toThrow('no plug-in');
  });

  it('leads to the store, where the app comes from one', async () => {
    const version = start('android');
    await version.initVersionService(details('2.5', '2.5'));
    // Presses the second button in the user's place. Its handler returns true, which becomes the
    // popup's result and lets `showUpdatePopup` complete.
    showPopup.mockImplementationOnce(async ({ buttons }) => buttons![1]!.handler!());
    await version.showUpdatePopup();
    expect(openStore).toHaveBeenCalledExactlyOnceWith('store-id');
    // A popup that gives no result counts as a refusal, so the call is rejected.
    showPopup.mockResolvedValue(undefined);
    await expect(version.showUpdatePopup()).rejects.toThrow();

    await version.initVersionService(details('2.5', '2.5', ''));
    await expect(version.showUpdatePopup()).rejects.toThrow();
    expect(showPopup.mock.lastCall![0]).toMatchObject({ body: { key: 'UPDATE_MESSAGE_FROM_ADMIN' }, buttons: [] });
  });
});
