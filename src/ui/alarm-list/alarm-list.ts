import {
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  NgZone,
  numberAttribute,
  type OnInit,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MessageHandlingService } from '../../messages/message-handling-service';
import { TranslatePipe } from '../../messages/translate-pipe';
import { AdministratorModel } from '../../models/administrator-model';
import { type Alarms, AlarmsModel } from '../../models/alarms-model';
import { ApsModel } from '../../models/aps-model';
import type { ScreenName } from '../../navigation/screen';
import { TransitionService } from '../../navigation/transition-service';
import { View } from '../../navigation/view';
import { whenTenantIsReloaded } from '../../navigation/when-tenant-is-reloaded';
import { LatestRequest } from '../../reference/latest-request';
import { LoggerService } from '../../reference/logger-service';
import { SessionEnded } from '../../reference/session-ended';
import { StringUtils } from '../../reference/string-utils';
import { ApsByMacAddress } from '../../rules/aps/aps-by-mac-address';
import { isSerialNumberValid } from '../../rules/aps/serial-number';
import { CommonService } from '../../rules/common-service';
import { DateTimeConversionService, DateTimeSelector } from '../../rules/date-time-conversion-service';
import { HttpInterceptorAndTimeoutService } from '../../session/http-interceptor-and-timeout-service';
import { PullToRefreshService } from '../../session/pull-to-refresh-service';
import { DataStore } from '../../tenant/data-store';
import { ActionService } from '../../tenant/operations/action-service';
import type { Alarm } from '../../tenant/operations/alarm-operations';
import type { Ap } from '../../tenant/tree/tenant-tree';
import { FailedState } from '../failed-state/failed-state';
import { FormMessage } from '../form-message/form-message';
import { IgnoreTapsBelow } from '../ignore-taps-below/ignore-taps-below';
import { Loading } from '../loading/loading';
import { NextRows } from '../next-rows/next-rows';
import { StatusMark } from '../status-mark/status-mark';
import { AlarmCell } from './alarm-cell';
import { type AlarmsData, alarmsSortingFunction, getSeverityIcon } from './alarms-data';

const ALL_ALARMS: ScreenName = 'app.show-alarm';
const MINUTE_MS = 60_000;
const MOST_ROWS_TO_COME = 5;

/**
 * The active alarms as a card, the worst first: those of an AP (`venueId` and `apId`), of a venue, or, where none is given, all
 * alarms of the tenant. Then it also sets the number at the header's bell. It begins with what the last card of the same kind
 * knew.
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

  protected readonly query = new LatestRequest();
  /** In the order of the rows. None before the first answer. */
  protected readonly sorted = signal<readonly Alarm[] | undefined>(undefined);
  protected readonly alarmsData = computed(() => {
    this.minutes();
    const shown = (this.sorted() ?? []).slice(0, this.maxNumberShown());
    return shown.map((alarm) => this.rowOf(alarm));
  });
  protected readonly beingCleared = new Set<string>();
  /** Most likely: their place is kept free, so that what stands below rarely moves when they come. */
  protected rowsToCome = MOST_ROWS_TO_COME;
  protected readonly isOnScreenOfAllAlarms = inject(View).stateName === ALL_ALARMS;

  private readonly actions = inject(ActionService);
  private readonly administrators = inject(AdministratorModel);
  private readonly alarms = inject(AlarmsModel);
  private readonly aps = inject(ApsModel);
  private readonly apsByMacAddress = inject(ApsByMacAddress);
  private readonly common = inject(CommonService);
  private readonly dateTime = inject(DateTimeConversionService);
  private readonly logger = inject(LoggerService);
  private readonly messages = inject(MessageHandlingService);
  private readonly store = inject(DataStore);
  private readonly timeouts = inject(HttpInterceptorAndTimeoutService);
  private readonly transition = inject(TransitionService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly card = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** Since the card is there: the alarms grow older. */
  private readonly minutes = signal(0);
  /** What was last cleared by the keyboard, and by which button. */
  private clearedByKey?: { id: string; button: HTMLElement };
  private drawnIds: readonly string[] = [];

  constructor() {
    const { refreshStart } = inject(PullToRefreshService);
    refreshStart.pipe(takeUntilDestroyed()).subscribe(() => this.refreshAlarms());
    whenTenantIsReloaded(() => this.refreshAlarms());
    // All lists share one answer: nothing from before is kept by then.
    this.common.alarmsCleared.pipe(takeUntilDestroyed()).subscribe(() => this.refreshAlarms(false));
    const clock = inject(NgZone).runOutsideAngular(() =>
      setInterval(() => this.minutes.update((number) => number + 1), MINUTE_MS),
    );
    this.destroyRef.onDestroy(() => clearInterval(clock));
    // Comes before the rows are drawn: the button is still there.
    effect(() => this.keepFocusInList(this.alarmsData()));
  }

  ngOnInit(): void {
    this.sorted.set(this.common.lastAlarms.get(this.scope()));
    this.rowsToCome = Math.min(this.countKnownAlarms(), MOST_ROWS_TO_COME);
    this.refreshAlarms();
  }

  /** The rows stay until the answer is there, so that nobody loses their place in a long list. */
  refreshAlarms(force = this.shouldForceRefreshAlarms()): void {
    const scope = this.scope();
    const alarms = this.decideWhichAlarmAPI(force);
    this.alarmsPromise.emit(alarms);
    alarms.catch((error: unknown) => error instanceof SessionEnded || this.logger.error('cannot fetch alarm data'));
    void this.query.follow(alarms, ({ alarm = [] }) => this.takeOver(alarm, scope));
  }

  protected shouldShowHeader(): boolean {
    return this.query.hasFailed || this.alarmsData().length > 1;
  }

  protected canUserSwipeAlarmCell(): boolean {
    return !this.administrators.isReadOnlyMode();
  }

  /** An AP by its name, once it is known which one it is. Asked whenever the page is drawn. */
  protected getRootCause({ rootCauseObject }: AlarmsData): string {
    return this.knownAp(rootCauseObject)?.provisioningData?.name ?? rootCauseObject;
  }

  /** Nobody has asked for it: it doesn't keep the session alive. */
  protected learnName({ rootCauseObject }: AlarmsData): void {
    void this.timeouts.withoutActivity(() => this.apsByMacAddress.learn(rootCauseObject));
  }

  protected seeAll(): void {
    this.transition.stateGo(ALL_ALARMS, { apId: this.apId(), venueId: this.venueId() });
  }

  protected async redirectToApDetails({ rootCauseObject: source }: AlarmsData): Promise<void> {
    const known = this.knownAp(source);
    const found =
      known || isSerialNumberValid(source)
        ? { result: known }
        : await this.messages.attempt('FETCHING_AP_INFO', () => this.fetchAp(source));
    if (!found) return;
    const ap = found.result;
    if (ap?.provisioningData?.name) this.transition.stateGo('app.ap-details', { id: ap.id });
    else await this.messages.showPopup({ body: 'ITEM_NOT_FOUND' });
  }

  /** After a failure the alarm stays where it is, unless the service has cleared it all the same. */
  protected async clearAlarm({ id }: AlarmsData, { detail, target }: MouseEvent): Promise<void> {
    if (this.beingCleared.has(id)) return;
    this.beingCleared.add(id);
    // Only a click by the keyboard counts no taps. After a tap the next row would open under the finger.
    this.clearedByKey = detail === 0 ? { id, button: target as HTMLElement } : undefined;
    try {
      await this.alarms.clearAlarm(id);
    } catch {
      this.readAnew();
      return;
    } finally {
      this.beingCleared.delete(id);
    }
    // The list may have come anew before the answer.
    if (!this.sorted()!.some(({ alarmId }) => alarmId === id)) return;
    this.sorted.update((alarms) => alarms!.filter(({ alarmId }) => alarmId !== id));
    this.noteCleared([id]);
  }

  protected async clearAllAlarmsInList(): Promise<void> {
    const ids = this.alarmsData().map(({ id }) => id);
    if (!(await this.messages.isConfirmed({ title: 'CLEAR_ALARMS', body: 'CLEAR_ALL_ALARMS' }, 'YES'))) return;
    if (await this.messages.attempt('CLEARING_ALARMS', () => this.alarms.clearAlarms(ids))) {
      this.noteCleared(ids);
      this.transition.goBack();
    } else this.readAnew();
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

  private decideWhichAlarmAPI(force: boolean): Promise<Alarms> {
    const [venueId, apId] = [this.venueId(), this.apId()];
    if (venueId && apId) return this.alarms.getByAp({ venueId, apId });
    if (venueId) return this.alarms.getByVenue(venueId);
    return this.alarms.getAll(force);
  }

  /** On the first screen and on that of all alarms nobody shall see the tenant's alarms of a minute ago. */
  private shouldForceRefreshAlarms(): boolean {
    return !this.transition.backView() || this.isOnScreenOfAllAlarms;
  }

  /** Of a venue or an AP: those among the tenant's alarms that are known to come from there. */
  private countKnownAlarms(): number {
    const [venueId, apId] = [this.venueId(), this.apId()];
    const all = this.common.lastAlarms.get(this.scope('', ''));
    if (!venueId || !all) return MOST_ROWS_TO_COME;
    const sources = all.map(({ rootCauseObject }) => this.knownAp(rootCauseObject));
    return sources.filter((ap) => ap?.venue.name === venueId && (!apId || ap.id === apId)).length;
  }

  /** What is asked for, by one name in all cards of the tenant. */
  private scope(venueId = this.venueId() ?? '', apId = this.apId() ?? ''): string {
    return JSON.stringify([this.store.tenant.name, venueId, apId]);
  }

  private takeOver(alarms: readonly Alarm[], scope: string): void {
    // By now there may be another tenant, and soon another page.
    if (this.destroyRef.destroyed || scope !== this.scope()) return;
    if (!this.venueId()) this.common.alarmsNumber = alarms.length;
    this.sorted.set(alarms.toSorted(alarmsSortingFunction));
    this.common.lastAlarms.set(scope, this.sorted()!);
  }

  private rowOf(alarm: Alarm): AlarmsData {
    return {
      id: alarm.alarmId,
      desc: alarm.lastAlarmText,
      severity: alarm.lastPerceivedSeverity,
      lastStatusChange: this.getLastStatusChange(alarm),
      image: getSeverityIcon(alarm.lastPerceivedSeverity),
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

  private knownAp(source: string): Ap | undefined {
    return isSerialNumberValid(source) ? this.aps.getOne(source) : this.apsByMacAddress.find(source);
  }

  /** The tenant's record of the AP. The answer also tells the tree the MAC address. */
  private async fetchAp(macAddress: string): Promise<Ap | undefined> {
    const found = await this.aps.getApByMacAddress(macAddress.toUpperCase());
    return found && this.aps.getOne(found.serialNumber);
  }

  private noteCleared(ids: readonly string[]): void {
    this.common.alarmsNumber = Math.max(0, this.common.alarmsNumber - ids.length);
    for (const [scope, alarms] of this.common.lastAlarms) {
      this.common.lastAlarms.set(
        scope,
        alarms.filter(({ alarmId }) => !ids.includes(alarmId)),
      );
    }
    this.readAnew();
  }

  /** Every list of alarms, also on the screens behind this one, may be out of date now. */
  private readAnew(): void {
    this.actions.resetActionsCache();
    this.common.alarmsCleared.next();
  }
}

function namesAp(source: string): boolean {
  return StringUtils.isValidMacAddress(source) || isSerialNumberValid(source);
}
