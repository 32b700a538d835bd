import {
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  NgZone,
  numberAttribute,
  type OnInit,
  output,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { interval } from 'rxjs';
import { MessageHandlingService } from '../../messages/message-handling-service';
import { TranslatePipe } from '../../messages/translate-pipe';
import { AdministratorModel } from '../../models/administrator-model';
import type { Alarms } from '../../models/alarms-model';
import type { ScreenName } from '../../navigation/screen';
import { TransitionService } from '../../navigation/transition-service';
import { View } from '../../navigation/view';
import { whenTenantIsReloaded } from '../../navigation/when-tenant-is-reloaded';
import { markOfAlarm } from '../../rules/alarms/alarm-severities';
import { AlarmSources, namesAp } from '../../rules/alarms/alarm-sources';
import { KnownAlarms } from '../../rules/alarms/known-alarms';
import { ListedAlarms } from '../../rules/alarms/listed-alarms';
import { isSerialNumberValid } from '../../rules/aps/serial-number';
import { DateTimeConversionService, DateTimeSelector } from '../../rules/date-time-conversion-service';
import { HttpInterceptorAndTimeoutService } from '../../session/http-interceptor-and-timeout-service';
import { PullToRefreshService } from '../../session/pull-to-refresh-service';
import type { Alarm } from '../../tenant/operations/alarm-operations';
import { FailedState } from '../failed-state/failed-state';
import { FormMessage } from '../form-message/form-message';
import { IgnoreTapsBelow } from '../ignore-taps-below/ignore-taps-below';
import { Loading } from '../loading/loading';
import { NextRows } from '../next-rows/next-rows';
import { StatusMark } from '../status-mark/status-mark';
import { AlarmCell } from './alarm-cell';
import type { AlarmsData } from './alarms-data';

const ALL_ALARMS: ScreenName = 'app.show-alarm';
const MINUTE_MS = 60_000;
const MOST_ROWS_TO_COME = 5;

/**
 * The active alarms as a card, the worst first: those of an AP (`venueId` and `apId`), of a venue, or, where none is given, all
 * alarms of the tenant.
 */
@Component({
  selector: 'app-alarm-list',
  imports: [AlarmCell, FailedState, FormMessage, Loading, NextRows, StatusMark, TranslatePipe],
  templateUrl: './alarm-list.html',
  styleUrl: './alarm-list.css',
  hostDirectives: [IgnoreTapsBelow],
  host: { class: 'card', style: 'display: block', tabindex: '-1' },
})
export class AlarmList implements OnInit {
  readonly maxNumberShown = input(5, { transform: numberAttribute });
  readonly shouldShowClearAllBtn = input(false);
  readonly venueId = input<string>();
  /** The serial number. */
  readonly apId = input<string>();
  /** Each query as it starts, for hosts that wait for its end. */
  readonly alarmsPromise = output<Promise<Alarms>>();

  protected readonly alarms = new ListedAlarms(this.venueId, this.apId);
  protected readonly alarmsData = computed(() => {
    this.minutes();
    const shown = (this.alarms.sorted() ?? []).slice(0, this.maxNumberShown());
    return shown.map((alarm) => this.rowOf(alarm));
  });
  protected readonly beingCleared = new Set<string>();
  /** Most likely: their place is kept free, so that what stands below rarely moves when they come. */
  protected rowsToCome = MOST_ROWS_TO_COME;
  protected readonly isOnScreenOfAllAlarms = inject(View).stateName === ALL_ALARMS;

  private readonly administrators = inject(AdministratorModel);
  private readonly dateTime = inject(DateTimeConversionService);
  private readonly messages = inject(MessageHandlingService);
  private readonly sources = inject(AlarmSources);
  private readonly timeouts = inject(HttpInterceptorAndTimeoutService);
  private readonly transition = inject(TransitionService);
  private readonly card = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** Since the card is there: the alarms grow older. Nothing else on the page depends on it. */
  private readonly minutes = inject(NgZone).runOutsideAngular(() => toSignal(interval(MINUTE_MS)));
  /** What was last cleared by the keyboard, and by which button. */
  private clearedByKey?: { id: string; button: HTMLElement };
  private drawnIds: readonly string[] = [];

  constructor() {
    inject(PullToRefreshService)
      .refreshStart.pipe(takeUntilDestroyed())
      .subscribe(() => this.refreshAlarms());
    whenTenantIsReloaded(() => this.refreshAlarms());
    // All lists share one answer: nothing from before is kept by then.
    inject(KnownAlarms)
      .alarmsCleared.pipe(takeUntilDestroyed())
      .subscribe(() => this.refreshAlarms(false));
    // Comes before the rows are drawn: the button is still there.
    effect(() => this.keepFocusInList(this.alarmsData()));
  }

  ngOnInit(): void {
    this.rowsToCome = Math.min(this.alarms.expectedNumber() ?? MOST_ROWS_TO_COME, MOST_ROWS_TO_COME);
    this.begin();
  }

  /** Also when a kept page comes back: other lists have learnt more meanwhile. */
  begin(): void {
    this.alarms.begin();
    this.refreshAlarms();
  }

  protected shouldShowHeader(): boolean {
    return this.alarms.query.hasFailed || this.alarmsData().length > 1;
  }

  protected canUserSwipeAlarmCell(): boolean {
    return !this.administrators.isReadOnlyMode();
  }

  /** An AP by its name, once it is known which one it is. Asked whenever the page is drawn. */
  protected getRootCause({ rootCauseObject }: AlarmsData): string {
    return this.sources.find(rootCauseObject)?.provisioningData?.name ?? rootCauseObject;
  }

  /** Nobody has asked for it: it doesn't keep the session alive. */
  protected learnName({ rootCauseObject }: AlarmsData): void {
    void this.timeouts.withoutActivity(() => this.sources.learn(rootCauseObject));
  }

  protected seeAll(): void {
    this.transition.stateGo(ALL_ALARMS, { apId: this.apId(), venueId: this.venueId() });
  }

  protected async redirectToApDetails({ rootCauseObject: source }: AlarmsData): Promise<void> {
    const known = this.sources.find(source);
    const found =
      known || isSerialNumberValid(source)
        ? { result: known }
        : await this.messages.attempt('FETCHING_AP_INFO', () => this.sources.fetch(source));
    if (!found) return;
    const ap = found.result;
    if (ap?.provisioningData?.name) this.transition.stateGo('app.ap-details', { id: ap.id });
    else await this.messages.showPopup({ body: 'ITEM_NOT_FOUND' });
  }

  protected async clearAlarm({ id }: AlarmsData, { detail, target }: MouseEvent): Promise<void> {
    if (this.beingCleared.has(id)) return;
    this.beingCleared.add(id);
    // Only a click by the keyboard counts no taps. After a tap the next row would open under the finger.
    this.clearedByKey = detail === 0 ? { id, button: target as HTMLElement } : undefined;
    await this.alarms.clearAlarm(id);
    this.beingCleared.delete(id);
  }

  protected async clearAllAlarmsInList(): Promise<void> {
    const ids = this.alarmsData().map(({ id }) => id);
    if (!(await this.messages.isConfirmed({ title: 'CLEAR_ALARMS', body: 'CLEAR_ALL_ALARMS' }, 'YES'))) return;
    if (await this.messages.attempt('CLEARING_ALARMS', () => this.alarms.clearAlarms(ids))) this.transition.goBack();
  }

  /** The rows stay until the answer is there, so that nobody loses their place in a long list. */
  private refreshAlarms(force = this.shouldForceRefreshAlarms()): void {
    this.alarmsPromise.emit(this.alarms.refresh(force));
  }

  /** The alarm may go by the answer to its clearing, or before it by a list that has come anew. */
  private keepFocusInList(rows: readonly AlarmsData[]): void {
    const before = this.drawnIds;
    const ids = (this.drawnIds = rows.map((row) => row.id));
    const { id, button } = this.clearedByKey ?? {};
    if (!id || document.activeElement !== button || ids.includes(id)) return;
    // To the next row that stays, else to the last one before it, else to the card itself.
    const place = before.indexOf(id);
    const stays = (other: string) => ids.includes(other);
    const next = before.slice(place).find(stays) ?? before.slice(0, place).findLast(stays);
    const buttons = this.card.querySelectorAll<HTMLElement>('button[appSwipeOption]');
    (buttons[before.indexOf(next ?? '')] ?? this.card).focus();
  }

  /** On the first screen and on that of all alarms nobody shall see the tenant's alarms of a minute ago. */
  private shouldForceRefreshAlarms(): boolean {
    return !this.transition.backView() || this.isOnScreenOfAllAlarms;
  }

  private rowOf(alarm: Alarm): AlarmsData {
    return {
      id: alarm.alarmId,
      desc: alarm.lastAlarmText,
      severity: alarm.lastPerceivedSeverity,
      lastStatusChange: this.getLastStatusChange(alarm),
      mark: markOfAlarm(alarm),
      rootCauseObject: alarm.rootCauseObject,
      isSourceLink: !this.isOnScreenOfItsAp() && namesAp(alarm.rootCauseObject),
    };
  }

  /** There a link to the AP would lead nowhere. */
  private isOnScreenOfItsAp(): boolean {
    return Boolean(this.apId()) && !this.isOnScreenOfAllAlarms;
  }

  private getLastStatusChange({ lastStatusChange }: Alarm): string {
    const threeDaysAgo = new Date();
    threeDaysAgo.setDate(threeDaysAgo.getDate() - 3);
    return !lastStatusChange || lastStatusChange < threeDaysAgo
      ? this.dateTime.convertToDateTime(lastStatusChange, DateTimeSelector.DATE_AND_TIME)
      : this.dateTime.getDateAsTimeAgo(lastStatusChange);
  }
}
