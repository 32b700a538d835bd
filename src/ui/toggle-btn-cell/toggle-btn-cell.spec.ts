import { Component } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { MessageHandlingService } from '../../messages/message-handling-service';
import { Texts } from '../../messages/texts';
import { TransitionService } from '../../navigation/transition-service';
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
      (updateVenueCallback)="updated()"
      (handleErrorCallback)="failed($event)"
    />
  `,
})
class Host {
  isOn = false;
  turnOn = vi.fn((_: number): unknown => undefined);
  turnOff = vi.fn((_: number): unknown => undefined);
  updated = vi.fn();
  failed = vi.fn();
}

describe('a switch with callbacks', () => {
  let page: ComponentFixture<Host>;
  let host: Host;
  const messages = {
    showOverlay: vi.fn(),
    hideOverlay: vi.fn(),
    showPopup: vi.fn(() => new Promise(() => undefined)),
  };
  const toggle = () => (page.nativeElement as HTMLElement).querySelector('ion-toggle')!;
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
        { provide: MessageHandlingService, useValue: messages },
        { provide: TransitionService, useValue: {} },
      ],
    });
    page = TestBed.createComponent(Host);
    page.autoDetectChanges();
    host = page.componentInstance;
  });

  it('just stays as it was put when there is nothing to wait for', async () => {
    await set(true);
    expect(host.turnOn).toHaveBeenCalledWith(7);
    expect(toggle().checked).toBe(true);
    expect(messages.showOverlay).not.toHaveBeenCalled();
    expect(host.updated).not.toHaveBeenCalled();
  });

  it('shows the overlay while a change is under way', async () => {
    let finish!: () => void;
    host.turnOn.mockReturnValue(new Promise<void>((resolve) => (finish = resolve)));
    await set(true);
    expect(messages.showOverlay).toHaveBeenCalledWith('TURNING_ON');
    expect(messages.hideOverlay).not.toHaveBeenCalled();
    finish();
    await waitFor(() => expect(host.updated).toHaveBeenCalledOnce());
    expect(messages.hideOverlay).toHaveBeenCalledOnce();
  });

  it('goes back after a failure and says so once, however often it fails', async () => {
    host.turnOn.mockImplementation(() => Promise.reject(new Error()));
    await set(true);
    await set(true);
    expect(toggle().checked).toBe(false);
    expect(host.failed.mock.calls).toEqual([[{ isTurnedOn: false }], [{ isTurnedOn: false }]]);
    expect(messages.showPopup.mock.calls).toEqual([[{ body: 'ERROR' }]]);
  });

  it('shows what holds after a change that failed only in its last part', async () => {
    host.isOn = true;
    await page.whenStable();
    host.turnOff.mockImplementation(async () => {
      await Promise.resolve();
      host.isOn = false;
      throw new Error();
    });
    await set(false);
    expect(toggle().checked).toBe(false);
  });
});
