import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { MessageHandlingService } from '../../messages/message-handling-service';
import { Texts } from '../../messages/texts';
import { TimeDuration } from '../../reference/time-duration';
import { waitFor } from '../../testing/wait-for';
import { FieldQxController } from '../field-qx/field-qx';
import { registerIcons } from '../icons';
import { DurationPopupController } from './duration-popup';

const { HOURS, DAYS } = TimeDuration;

@Component({
  imports: [DurationPopupController, FieldQxController],
  template: `
    <app-field-qx
      appDurationPopup
      title="REGION"
      popupTitle="REGION"
      [maxCounter]="type === 2 ? 60 : 1440"
      [timeDurationToSelect]="units"
      [(counter)]="time"
      [(timeDurationType)]="type"
      (initCallback)="take()"
      (saveCallback)="duration = { time, type }"
      (unitChangeCallback)="changeUnit($event)"
      (reassignSelectedRadioButtonCallback)="closed()"
    />
  `,
})
class Host {
  readonly units = [
    { name: 'HOURS', value: HOURS },
    { name: 'DAYS', value: DAYS },
  ] as const;
  duration = { time: 60, type: HOURS as TimeDuration | undefined };
  time = 0;
  type?: TimeDuration;
  readonly changeUnit = vi.fn();
  readonly closed = vi.fn();

  take(): void {
    ({ time: this.time, type: this.type } = this.duration);
  }
}

beforeAll(() => registerIcons());

describe('the popup of a duration', () => {
  const button = (name: string) =>
    [...document.querySelectorAll<HTMLElement>('ion-modal ion-button, ion-modal button')].find((element) =>
      [element.ariaLabel, element.textContent.trim()].includes(name),
    )!;

  async function open() {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        { provide: Texts, useValue: new Texts({ DAYS: '{count, plural, one {Day} other {Days}}' }) },
      ],
    });
    const page = TestBed.createComponent(Host);
    page.autoDetectChanges();
    (page.nativeElement as HTMLElement).querySelector('button')!.click();
    await waitFor(() => expect(document.querySelectorAll('ion-modal ion-radio')).toHaveLength(2));
    return page.componentInstance;
  }

  const choose = (unit: TimeDuration) =>
    document.querySelector('ion-radio-group')!.dispatchEvent(new CustomEvent('ionChange', { detail: { value: unit } }));

  afterEach(async () => {
    TestBed.inject(MessageHandlingService).closeAllPopups();
    await waitFor(() => expect(document.querySelector('ion-modal')).toBeNull());
  });

  it('saves amount and unit by OK', async () => {
    const host = await open();
    expect([...document.querySelectorAll('ion-radio')].map(({ textContent }) => textContent.trim())).toEqual([
      'HOURS',
      'Days',
    ]);
    button('INCREASE').click();
    choose(DAYS);
    expect(host.changeUnit.mock.calls).toEqual([[DAYS]]);
    expect(host.closed).not.toHaveBeenCalled();
    button('OK').click();
    await waitFor(() => expect(host.closed).toHaveBeenCalledOnce());
    expect(host.duration).toEqual({ time: 61, type: DAYS });
  });

  it('has the maximum of the chosen unit', async () => {
    const host = await open();
    choose(DAYS);
    await waitFor(() => expect(button('INCREASE').ariaDisabled).toBe('true'));
    button('INCREASE').click();
    expect(host.time).toBe(60);
  });

  it('leaves the duration as it was by Cancel', async () => {
    const host = await open();
    button('DECREASE').click();
    button('CANCEL').click();
    await waitFor(() => expect(host.closed).toHaveBeenCalledOnce());
    expect(host.duration).toEqual({ time: 60, type: HOURS });
  });
});
