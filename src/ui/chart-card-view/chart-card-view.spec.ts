/*
 * Drives the card by a fake clock and a faked report source, and counts the requests that its
 * venue, a pull and its end lead to.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { Texts } from '../../messages/texts';
import { View } from '../../navigation/view';
import { ReportFactory } from '../../reports/report-factory';
import { PullToRefreshService } from '../../session/pull-to-refresh-service';
import { ChartCardViewController } from './chart-card-view';

afterEach(() => void vi.useRealTimers());

it('asks for its report soon after it has come, anew for another venue or after a pull, and never once it is gone', async () => {
  const apTraffic = vi.fn().mockResolvedValue([]);
  const refreshStart = new Subject<void>();
  await TestBed.configureTestingModule({
    imports: [ChartCardViewController],
    providers: [
      { provide: Texts, useValue: new Texts({}) },
      { provide: ReportFactory, useValue: { apTraffic } },
      { provide: PullToRefreshService, useValue: { refreshStart } },
      { provide: View, useValue: new View('app.dashboard', {}) },
    ],
  }).compileComponents();
  // Must come before the card is created, so that its delay runs on the fake clock.
  vi.useFakeTimers();
  const card = TestBed.createComponent(ChartCardViewController);
  const show = (venue: string) => {
    card.componentRef.setInput('venue', venue);
    card.detectChanges();
  };
  show('Lakeside');
  // Nothing is asked at 199 ms; the next millisecond completes the 200 and asks for Lakeside.
  vi.advanceTimersByTime(199);
  expect(apTraffic).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  show('Old Town');
  vi.advanceTimersByTime(200);
  // The clock doesn't move after this, so the third request shows that a pull asks without the
  // delay.
  refreshStart.next();
  expect(apTraffic.mock.calls.map(([, { venue }]) => venue)).toEqual(['Lakeside', 'Old Town', 'Old Town']);

  // Its 200 ms are still running when the card is destroyed, so neither they nor the later pull
  // may add a fourth call.
  show('Main Hall');
  card.destroy();
  refreshStart.next();
  vi.runAllTimers();
  expect(apTraffic).toHaveBeenCalledTimes(3);
});
