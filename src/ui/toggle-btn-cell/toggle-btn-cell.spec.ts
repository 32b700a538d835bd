/*
 * Checks where the switch ends up after a change, and what the user sees meanwhile. A host
 * component gives it a fixed model and two mocked callbacks; each test decides what a callback
 * returns, moves the inner `ion-toggle` as a user would and compares its position with the host's
 * `isOn`. Popups are caught by a spy, while the busy overlay is looked for in the document.
 */
import { Component } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import type { Mock } from 'vitest';
import { MessageHandlingService } from '../../messages/message-handling-service';
import { Texts } from '../../messages/texts';
import { TransitionService } from '../../navigation/transition-service';
import { Refused } from '../../reference/refused';
import { RequestFailed } from '../../reference/request-failed';
import { waitFor } from '../../testing/wait-for';
import { ToggleBtnCellController } from './toggle-btn-cell';

@Component({
  imports: [ToggleBtnCellController],
  template: `
    <app-toggle-btn-cell
      [title]="{ plain: 'Lobby' }"
      [model]="7"
      [isTurnedOn]="isOn"
      [turnOnCallback]="turnOn"
      [turnOffCallback]="turnOff"
    />
  `,
})
class Host {
  /**
   * No callback changes this unless a test makes it do so, so a change that is over puts the
   * switch back to off.
   */
  isOn = false;
  /**
   * Returning undefined means that there is nothing to wait for: the switch then shows no overlay
   * and isn't reset.
   */
  turnOn = vi.fn((_: number): unknown => undefined);
  turnOff = vi.fn((_: number): unknown => undefined);
}

describe('a switch with callbacks', () => {
  let page: ComponentFixture<Host>;
  let host: Host;
  let showPopup: Mock<MessageHandlingService['showPopup']>;
  const isBusy = () => document.querySelector('app-busy-overlay') !== null;
  const toggle = () => (page.nativeElement as HTMLElement).querySelector('ion-toggle')!;
  // The event alone wouldn't move the switch, so `checked` is set as well, as it is after a tap.
  const set = async (checked: boolean) => {
    toggle().checked = checked;
    toggle().dispatchEvent(new CustomEvent('ionChange', { detail: { checked } }));
    await page.whenStable();
  };

  beforeEach(() => {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        { provide: Texts, useValue: new Texts({}) },
        { provide: TransitionService, useValue: {} },
      ],
    });
    // Put in place before the component exists. It resolves at once, so nobody has to close a
    // popup for a test to go on.
    showPopup = vi.spyOn(TestBed.inject(MessageHandlingService), 'showPopup').mockResolvedValue(undefined);
    page = TestBed.createComponent(Host);
    page.autoDetectChanges();
    host = page.componentInstance;
  });

  // `isOn` is still false here, yet the switch stays on: without a returned promise the host's
  // value isn't read back.
  it('just stays as it was put when there is nothing to wait for', async () => {
    await set(true);
    expect(host.turnOn).toHaveBeenCalledWith(7);
    expect(toggle().checked).toBe(true);
    expect(isBusy()).toBe(false);
  });

  it('shows the overlay while a change is under way', async () => {
    // Kept outside the promise, so that the test can look at the overlay first and end the change
    // afterwards.
    let finish!: () => void;
    host.turnOn.mockReturnValue(new Promise<void>((resolve) => (finish = resolve)));
    // The page is only stable when all that the overlay has to say is said.
    void set(true);
    expect(isBusy()).toBe(true);
    finish();
    await waitFor(() => expect(isBusy()).toBe(false));
    // The change went well, but the host never set `isOn` to true, and its value is the one that
    // counts.
    expect(toggle().checked).toBe(false);
  });

  it('goes back after a failure and says why', async () => {
    host.turnOn.mockImplementation(() => Promise.reject(new Refused('VENUE_HAS_ACTIVE_NETWORKS')));
    await set(true);
    expect(toggle().checked).toBe(false);
    // Compares the whole list of calls, so a second popup would fail the test, too.
    expect(showPopup.mock.calls).toEqual([[{ body: { key: 'VENUE_HAS_ACTIVE_NETWORKS' } }]]);
  });

  it('shows what holds after a change that failed only in its last part', async () => {
    host.isOn = true;
    await page.whenStable();
    // The host's value changes before the failure comes. A switch that merely went back to its
    // former position would be on again; reading `isOn` afresh leaves it off.
    host.turnOff.mockImplementation(async () => {
      await Promise.resolve();
      host.isOn = false;
      throw new RequestFailed(500, '');
    });
    await set(false);
    expect(toggle().checked).toBe(false);
  });
});
