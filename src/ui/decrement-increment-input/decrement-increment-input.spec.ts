/*
 * Drives the counter through a small host component that binds `counter` both ways, so that each
 * test reads the result from the host's plain field. The tests cover single taps at and beyond the
 * limits, a held button under fake timers, and typing, where field and counter may differ for a
 * while.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Texts } from '../../messages/texts';
import { registerIcons } from '../icons';
import { DecrementIncrementInputController } from './decrement-increment-input';

@Component({
  imports: [DecrementIncrementInputController],
  template: `
    <app-decrement-increment-input name="HOURS" [maxCounter]="1440" [minCounter]="minCounter" [(counter)]="counter" />
  `,
})
class Host {
  counter = 8;
  minCounter = 1;
}

function open(start: Partial<Host> = {}) {
  const page = TestBed.createComponent(Host);
  // Has to come before the first change detection, which hands these values to the inputs.
  const host = Object.assign(page.componentInstance, start);
  page.autoDetectChanges();
  const element = page.nativeElement as HTMLElement;
  const [minus, plus] = element.querySelectorAll('button');
  const field = element.querySelector('input')!;
  // Setting `value` from code fires no event, so the `input` event is sent by hand.
  const type = (text: string) => {
    field.value = text;
    field.dispatchEvent(new Event('input'));
  };
  return { field, host, minus: minus!, page, plus: plus!, type };
}

beforeAll(() => registerIcons());

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideIonicAngular(), { provide: Texts, useValue: new Texts({}) }] });
});

// Each row taps one button twice. From 2000, beyond the maximum of 1440, minus gives 1999 and then
// 1998: it steps back and doesn't jump to the limit.
it.each([
  ['goes down to 0', { counter: 1, minCounter: 0 }, 'minus', [0, 0]],
  ['stops at its maximum', { counter: 1439 }, 'plus', [1440, 1440]],
  ['comes back from beyond it', { counter: 2000 }, 'minus', [1999, 1998]],
  ['goes no further there', { counter: 2000 }, 'plus', [2000, 2000]],
] as const)('%s', (_, start, button, counts) => {
  const { host, [button]: tapped } = open(start);
  const count = () => {
    tapped.click();
    return host.counter;
  };
  expect([count(), count()]).toEqual(counts);
});

it('counts ever faster while a button is held', () => {
  // Comes before `open`, so that the timers of the held button are fake ones from the start.
  vi.useFakeTimers();
  try {
    const { host, plus } = open({ counter: 0 });
    const countsAfter = (...pauses: number[]) =>
      pauses.map((pause) => {
        vi.advanceTimersByTime(pause);
        return host.counter;
      });
    plus.dispatchEvent(new Event('pointerdown'));
    const [start, slow, fast] = countsAfter(300, 1700, 1700);
    expect(start).toBe(0);
    expect(slow).toBeGreaterThan(2);
    expect(fast).toBeGreaterThan(4 * slow!);

    plus.dispatchEvent(new Event('pointerup'));
    // A browser sends a click after the finger lifts. After a hold it mustn't count once more; the
    // next click is a tap of its own and adds 1.
    plus.click();
    expect(countsAfter(1000)).toEqual([fast]);
    plus.click();
    expect(host.counter).toBe(fast! + 1);
  } finally {
    vi.useRealTimers();
  }
});

it('can be typed, and is a number within its limits at each moment', async () => {
  const { field, host, page, type } = open({ minCounter: 5 });
  // Makes the component remember 8, the count to which an empty field falls back.
  field.dispatchEvent(new Event('focus'));
  const counts = ['', '1', '12', '0'].map((text) => {
    type(text);
    return host.counter;
  });
  // With a minimum of 5: no digit gives back 8, "1" is raised to 5, "12" stands as it is, and "0"
  // is raised to 5.
  expect(counts).toEqual([8, 5, 12, 5]);
  await page.whenStable();
  // The field keeps what was typed although the counter is 5 already; leaving it brings the two
  // together.
  expect(field.value).toBe('0');
  field.dispatchEvent(new Event('blur'));
  await page.whenStable();
  expect(field.value).toBe('5');
});
