import { Component, DestroyRef, ElementRef, inject, input, numberAttribute, type OnInit, output } from '@angular/core';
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
import { apDetailsParams } from '../../rules/aps/ap-details-params';
import { ApsByMacAddress } from '../../rules/aps/aps-by-mac-address';
import { CommonService } from '../../rules/common-service';
import { DateTimeConversionService, DateTimeSelector } from '../../rules/date-time-conversion-service';
import { PullToRefreshService } from '../../session/pull-to-refresh-service';
import { ActionService } from '../../tenant/operations/action-service';
import type { Ap } from '../../tenant/tree/tenant-tree';
import { FailedState } from '../failed-state/failed-state';
import { FormMessage } from '../form-message/form-message';
import { Loading } from '../loading/loading';
import { NextRows } from '../next-rows/next-rows';
import { StatusMark } from '../status-mark/status-mark';
import { AlarmCell } from './alarm-cell';
import { type AlarmsData, alarmsSortingFunction, getSeverityIcon, isSerialNumber } from './alarms-data';
import type { Alarm } from '../../tenant/operations/alarm-operations';

const ALL_ALARMS: ScreenName = 'app.show-alarm';

/**
 * The active alarms as a card, the worst first: those of an AP (`venueId` and `apId`), of a venue, of a network, or, where
 * none is given, all alarms of the tenant. Then it also sets the number at the header's bell.
 */
@Component({
  selector: 'app-alarm-list',
  imports: [AlarmCell, FailedState, FormMessage, Loading, NextRows, StatusMark, TranslatePipe],
  templateUrl: './alarm-list.html',
  styleUrl: './alarm-list.css',
  host: { class: 'card', style: 'display: block', tabindex: '-1' },
})
export class AlarmList implements OnInit {
  readonly maxNumberShown = input(5, { transform: numberAttribute });
  readonly showHeader = input(true);
  readonly shouldShowClearAllBtn = input(false);
  readonly venueId = input<string>();
  /** The serial number. */
  readonly apId = input<string>();
  readonly networkId = input<string>();
  /** Each query as it starts, for hosts that wait for its end. */
  readonly alarmsPromise = output<Promise<Alarms>>();

  protected readonly query = new LatestRequest();
  /** Also of those that aren't among the rows. */
  protected alarmsLength = 0;
  /** None before the first answer. */
  protected alarmsData?: readonly AlarmsData[];
  protected readonly beingCleared = new Set<string>();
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
  private readonly transition = inject(TransitionService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly card = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    const { refreshStart } = inject(PullToRefreshService);
    refreshStart.pipe(takeUntilDestroyed()).subscribe(() => this.refreshAlarms());
    whenTenantIsReloaded(() => this.refreshAlarms());
    // All lists share one answer: nothing from before is kept by then.
    this.common.alarmsCleared.pipe(takeUntilDestroyed()).subscribe(() => this.refreshAlarms(false));
  }

  ngOnInit(): void {
    this.refreshAlarms();
  }

  /** The rows stay until the answer is there, so that nobody loses their place in a long list. */
  refreshAlarms(force = this.shouldForceRefreshAlarms()): void {
    const alarms = this.decideWhichAlarmAPI(force);
    this.alarmsPromise.emit(alarms);
    alarms.catch((error: unknown) => error instanceof SessionEnded || this.logger.error('cannot fetch alarm data'));
    void this.query.follow(alarms, ({ alarm = [] }) => this.mapDataToUI(alarm));
  }

  protected shouldShowHeader(): boolean {
    return this.showHeader() && this.alarmsData!.length > 1;
  }

  protected canUserSwipeAlarmCell(): boolean {
    return !this.administrators.isReadOnlyMode();
  }

  /** An AP by its name, once live data has told which one it is. Asked whenever the page is drawn. */
  protected getRootCause({ rootCauseObject }: AlarmsData): string {
    return this.apsByMacAddress.find(rootCauseObject)?.provisioningData?.name ?? rootCauseObject;
  }

  protected seeAll(): void {
    this.transition.stateGo(ALL_ALARMS, { apId: this.apId(), venueId: this.venueId() });
  }

  protected async redirectToApDetails({ rootCauseObject: source }: AlarmsData): Promise<void> {
    const known = isSerialNumber(source) ? this.aps.getOne(source) : this.apsByMacAddress.find(source);
    const found =
      known || isSerialNumber(source)
        ? { result: known }
        : await this.messages.attempt('FETCHING_AP_INFO', () => this.fetchAp(source));
    if (!found) return;
    const ap = found.result;
    if (ap?.provisioningData?.name) this.transition.stateGo('app.ap-details', apDetailsParams(ap));
    else await this.messages.showPopup({ body: 'ITEM_NOT_FOUND' });
  }

  /** An alarm that can't be cleared stays where it is. */
  protected async clearAlarm({ id }: AlarmsData, { detail, target }: MouseEvent): Promise<void> {
    if (this.beingCleared.has(id)) return;
    this.beingCleared.add(id);
    try {
      await this.alarms.clearAlarm(id);
    } catch {
      return;
    } finally {
      this.beingCleared.delete(id);
    }
    const others = this.alarmsData!.filter((row) => row.id !== id);
    // The list may have come anew before the answer.
    if (others.length === this.alarmsData!.length) return;
    // Only a click by the keyboard counts no taps. After a tap the next row would open under the finger.
    if (detail === 0 && document.activeElement === target) this.focusNextTo(target as HTMLElement);
    this.alarmsData = others;
    this.alarmsLength--;
    this.noteCleared(1);
  }

  protected async clearAllAlarmsInList(): Promise<void> {
    const ids = this.alarmsData!.map(({ id }) => id);
    const isSure = await this.messages.showPopup({
      title: 'CLEAR_ALARMS',
      body: 'CLEAR_ALL_ALARMS',
      buttons: [{ text: 'CANCEL' }, { text: 'YES', handler: () => true }],
    });
    if (!isSure) return;
    if (!(await this.messages.attempt('CLEARING_ALARMS', () => this.alarms.clearAlarms(ids)))) return;
    this.noteCleared(ids.length);
    this.transition.goBack();
  }

  /** The button of the row after the given one's, else of the row before, else the card itself. */
  private focusNextTo(button: HTMLElement): void {
    const row = button.closest('li')!;
    const next = row.nextElementSibling ?? row.previousElementSibling;
    (next?.querySelector<HTMLElement>('button[appSwipeOption]') ?? this.card).focus();
  }

  private decideWhichAlarmAPI(force: boolean): Promise<Alarms> {
    const [venueId, apId, networkId] = [this.venueId(), this.apId(), this.networkId()];
    if (venueId && apId) return this.alarms.getByAp({ venueId, apId });
    if (venueId) return this.alarms.getByVenue(venueId);
    if (networkId) return this.alarms.getByWlan(networkId, force);
    return this.alarms.getAll(force);
  }

  /** On the first screen and on that of all alarms nobody shall see the tenant's alarms of a minute ago. */
  private shouldForceRefreshAlarms(): boolean {
    return !this.transition.backView() || this.isOnScreenOfAllAlarms;
  }

  private mapDataToUI(alarms: readonly Alarm[]): void {
    // By now there may be another tenant.
    if (this.destroyRef.destroyed) return;
    if (!this.venueId() && !this.networkId()) this.common.alarmsNumber = alarms.length;
    this.alarmsLength = alarms.length;
    this.alarmsData = alarms
      .toSorted(alarmsSortingFunction)
      .slice(0, this.maxNumberShown())
      .map((alarm) => ({
        id: alarm.alarmId,
        desc: alarm.lastAlarmText,
        severity: alarm.lastPerceivedSeverity,
        lastStatusChange: this.getLastStatusChange(alarm),
        image: getSeverityIcon(alarm.lastPerceivedSeverity),
        rootCauseObject: alarm.rootCauseObject,
        isSourceLink: StringUtils.isValidMacAddress(alarm.rootCauseObject) || isSerialNumber(alarm.rootCauseObject),
      }));
  }

  private getLastStatusChange({ lastStatusChange }: Alarm): string {
    const threeDaysAgo = new Date();
    threeDaysAgo.setDate(threeDaysAgo.getDate() - 3);
    return lastStatusChange < threeDaysAgo
      ? this.dateTime.convertToDateTime(lastStatusChange, DateTimeSelector.DATE_AND_TIME)
      : this.dateTime.getDateAsTimeAgo(lastStatusChange);
  }

  /** The tenant's record of the AP. The answer also tells the tree the MAC address. */
  private async fetchAp(macAddress: string): Promise<Ap | undefined> {
    const found = await this.aps.getApByMacAddress(macAddress.toUpperCase());
    return found && this.aps.getOne(found.serialNumber);
  }

  /** Every list of alarms, also on the screens behind this one, is out of date now. */
  private noteCleared(count: number): void {
    this.common.alarmsNumber = Math.max(0, this.common.alarmsNumber - count);
    this.actions.resetActionsCache();
    this.common.alarmsCleared.next();
  }
}
