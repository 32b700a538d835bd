/*
 * Checks that credentials reach the phone's store and no other place, and that a store which fails
 * reads like an empty one. Each case hands its providers to the test bed before it injects the
 * service, because the service opens the store as soon as it is built.
 */
import { TestBed } from '@angular/core/testing';
import { browserProviders } from '../device/device-providers';
import { SecureStore } from '../device/secure-store';
import { FakePhone } from '../device/testing/fake-phone';
import { LoggerService } from '../reference/logger-service';
import { SecureStorageService } from './secure-storage-service';

describe('SecureStorageService', () => {
  beforeEach(() => localStorage.clear());

  it('keeps the credentials in the phone’s store alone', async () => {
    const phone = new FakePhone();
    TestBed.configureTestingModule({ providers: phone.providers });
    const storage = TestBed.inject(SecureStorageService);
    expect(await storage.getItem('username')).toBeNull();
    await storage.saveCredentials('anna@example.com', 'secret');
    expect(await storage.getItem('password')).toBe('secret');
    // The whole map is compared, so a third entry would fail the case as well.
    expect(Object.fromEntries(phone.kept)).toEqual({ username: 'anna@example.com', password: 'secret' });
    expect(localStorage).toHaveLength(0);
  });

  it('keeps nothing in a browser', async () => {
    TestBed.configureTestingModule({ providers: browserProviders });
    const storage = TestBed.inject(SecureStorageService);
    await storage.saveCredentials('anna@example.com', 'secret');
    expect(await storage.getItem('username')).toBeNull();
    expect(localStorage).toHaveLength(0);
  });

  // The two stores fail at different points. The first rejects when the service is built, which
  // makes the store unavailable, so read is never called; the second rejects in getItem itself.
  // Either way one error is logged.
  it.each<[string, Partial<SecureStore>]>([
    ['can’t be opened', { open: () => Promise.reject(new Error('locked')) }],
    ['can’t be read', { open: async () => true, read: () => Promise.reject(new Error('broken')) }],
  ])('gives nothing when the store %s', async (_case, store) => {
    const logger = { error: vi.fn() };
    TestBed.configureTestingModule({
      providers: [
        { provide: SecureStore, useValue: store },
        { provide: LoggerService, useValue: logger },
      ],
    });
    expect(await TestBed.inject(SecureStorageService).getItem('username')).toBeNull();
    expect(logger.error).toHaveBeenCalledOnce();
  });
});
