/*
 * Checks when the traffic widget asks for its report, and what it shows while it waits or after a
 * failure. Only the traffic query and the services around it are replaced. `open` creates the
 * widget on fake timers and returns it with a function that sets the venue and a subject that
 * plays the pull. The tests then move the clock through the widget's delay of 200 ms and look at
 * the queries sent or at the elements drawn.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { Texts } from '../../messages/texts';
import { ApsModel } from '../../models/aps-model';
import { NetworkProfileModel } from '../../models/network-profile-model';
import { VenuesModel } from '../../models/venues-model';
import { View } from '../../navigation/view';
import type { CommonQuery } from '../../reports/report-queries';
import { ReportsModel } from '../../reports/reports-model';
import { PullToRefreshService } from '../../session/pull-to-refresh-service';
import { QxReportsWidgetController } from './qx-reports-widget';

afterEach(() => void vi.useRealTimers());

async function open(apTraffic: (query: CommonQuery) => Promise<object>) {
  const refreshStart = new Subject<void>();
  await TestBed.configureTestingModule({
    imports: [QxReportsWidgetController],
    providers: [
      { provide: Texts, useValue: new Texts({}) },
      ...[ApsModel, NetworkProfileModel, VenuesModel].map((model) => ({
        provide: model,
        useValue: { getAll: () => [] },
      })),
      { provide: ReportsModel, useValue: { apTraffic } },
      { provide: PullToRefreshService, useValue: { refreshStart } },
      { provide: View, useValue: new View('app.dashboard', {}) },
    ],
  }).compileComponents();
  // After the awaited compilation, which thus runs on real time, but before the widget exists,
  // whose timer has to be a fake one.
  vi.useFakeTimers();
  const widget = TestBed.createComponent(QxReportsWidgetController);
  const show = (venue: string) => {
    widget.componentRef.setInput('venue', venue);
    // The widget's effect runs with change detection, so its 200 ms start here.
    widget.detectChanges();
  };
  return { refreshStart, show, widget };
}

it('asks for its report soon after it has come, anew for another venue or after a pull, and never once it is gone', async () => {
  // The unused parameter gives `mock.calls` its type, which the check of the venues reads.
  const apTraffic = vi.fn((_: CommonQuery) => Promise.resolve({}));
  const { refreshStart, show, widget } = await open(apTraffic);
  show('Lakeside');
  vi.advanceTimersByTime(199);
  expect(apTraffic).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  show('Old Town');
  vi.advanceTimersByTime(200);
  // A pull asks at once, without the delay, and so still for the old venue. The queries come at
  // 200 ms for Lakeside, at 400 ms twice for Old Town, and at 600 ms with an empty list, since no
  // venue is chosen then.
  refreshStart.next();
  show('');
  vi.advanceTimersByTime(200);
  expect(apTraffic.mock.calls.map(([{ venues }]) => venues)).toEqual([['Lakeside'], ['Old Town'], ['Old Town'], []]);

  show('Main Hall');
  // Clears the timer that 'Main Hall' has just started and ends the subscription to pulls, so the
  // count stays at 4.
  widget.destroy();
  refreshStart.next();
  vi.runAllTimers();
  expect(apTraffic).toHaveBeenCalledTimes(4);
});

it('keeps what it knows until more is known, and forgets it for another time alone', async () => {
  const apTraffic = vi.fn((_: CommonQuery) => Promise.resolve({}));
  const { refreshStart, show, widget } = await open(apTraffic);
  const element = widget.nativeElement as HTMLElement;
  const shown = async () => {
    await vi.advanceTimersByTimeAsync(200);
    widget.detectChanges();
    // Element names stand for what each section shows; sorted, their places don't matter.
    return [...element.querySelectorAll('section > :not(h3), app-form-message')]
      .map(({ localName }) => localName)
      .sort();
  };
  show('Lakeside');
  // An answer without series leaves one paragraph in each of the two sections.
  expect(await shown()).toEqual(['p', 'p']);

  // Never settles, so the widget is seen while it waits.
  apTraffic.mockReturnValueOnce(new Promise(() => undefined));
  refreshStart.next();
  expect(await shown()).toEqual(['p', 'p']);
  // The failure adds a message, and the paragraphs stay beside it.
  apTraffic.mockRejectedValueOnce(new Error('no answer'));
  refreshStart.next();
  expect(await shown()).toEqual(['app-form-message', 'p', 'p']);

  apTraffic.mockReturnValueOnce(new Promise(() => undefined));
  // The second tab is the seven days, not the 24 hours the widget starts with, so `choosePeriod`
  // puts the empty charts back before it asks.
  element.querySelectorAll<HTMLElement>('[role=tab]')[1]!.click();
  expect(await shown()).toEqual(['app-loading', 'app-loading']);
  // Nothing moves for it.
  expect(element.querySelectorAll('section.line')).toHaveLength(2);
});
