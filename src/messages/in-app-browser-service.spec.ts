/*
 * Runs the service against a mocked browser and mocked messages, with a fake clock for the two
 * seconds. `endWait` is what the mocked overlay hands out, so its calls tell when input is
 * released.
 */
import { TestBed } from '@angular/core/testing';
import { SystemBrowser } from '../device/system-browser';
import { LoggerService } from '../reference/logger-service';
import { InAppBrowserService } from './in-app-browser-service';
import { MessageHandlingService } from './message-handling-service';

describe('openLink', () => {
  const browser = { open: vi.fn<SystemBrowser['open']>() };
  const endWait = vi.fn();
  const messages = { showOverlay: vi.fn(), showPopup: vi.fn() };
  let service: InAppBrowserService;

  beforeEach(() => {
    vi.useFakeTimers();
    // Also drops the mocks' return values, so those below must be set after it.
    vi.resetAllMocks();
    browser.open.mockResolvedValue();
    messages.showOverlay.mockReturnValue(endWait);
    TestBed.configureTestingModule({
      providers: [
        { provide: SystemBrowser, useValue: browser },
        { provide: MessageHandlingService, useValue: messages },
        { provide: LoggerService, useValue: { error: () => undefined } },
      ],
    });
    service = TestBed.inject(InAppBrowserService);
  });

  afterEach(() => vi.useRealTimers());

  it('blocks input for two seconds while the phone’s browser comes up', async () => {
    await service.openLink('https://example.com/help');
    expect(browser.open).toHaveBeenCalledWith('https://example.com/help');
    expect(messages.showOverlay).toHaveBeenCalledWith('OPENING_LINK');
    // 1999 and then 1 more millisecond pin the release to exactly 2000.
    vi.advanceTimersByTime(1999);
    expect(endWait).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(endWait).toHaveBeenCalledOnce();
  });

  // `new URL` trims the leading space and lowercases the scheme, so odd spelling doesn't get past
  // the check. "example.com" has no scheme, and parsing it throws.
  it.each(['javascript:alert(1)', ' JavaScript:alert(1)', 'data:text/html,x', 'file:///etc/hosts', 'example.com', ''])(
    'never opens "%s"',
    async (url) => {
      await service.openLink(url);
      expect(browser.open).not.toHaveBeenCalled();
      expect(messages.showPopup).toHaveBeenCalledWith({ body: 'ERROR_OPENING_BROWSER' });
    },
  );

  it('says so when there is no browser, and leaves the overlay of others alone', async () => {
    browser.open.mockRejectedValue(new Error('No browser'));
    await service.openLink('https://example.com');
    expect(messages.showPopup).toHaveBeenCalledWith({ body: 'ERROR_OPENING_BROWSER' });
    // The failure has already ended the wait. Were its timer still running, this would make a
    // second call.
    vi.advanceTimersByTime(2000);
    expect(endWait).toHaveBeenCalledOnce();
  });
});
