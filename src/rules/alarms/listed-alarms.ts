import { DestroyRef, inject, type Signal, signal } from '@angular/core';
import { type Alarms, AlarmsModel } from '../../models/alarms-model';
import { LatestRequest } from '../../reference/latest-request';
import { LoggerService } from '../../reference/logger-service';
import { SessionEnded } from '../../reference/session-ended';
import { DataStore } from '../../tenant/data-store';
import { ActionService } from '../../tenant/operations/action-service';
import type { Alarm } from '../../tenant/operations/alarm-operations';
import { alarmsSortingFunction } from './alarm-severities';
import { AlarmSources } from './alarm-sources';
import { KnownAlarms } from './known-alarms';

/**
 * The alarms of one list: those of an AP (`venueId` and `apId`), of a venue, or, where none is given, all alarms of the tenant.
 * Then it also sets the number at the header's bell. A component makes it as one of its fields.
 */
export class ListedAlarms {
  readonly query = new LatestRequest();
  /** In the order of the rows. None before the first answer. */
  readonly sorted = signal<readonly Alarm[] | undefined>(undefined);
  private readonly actions = inject(ActionService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly known = inject(KnownAlarms);
  private readonly logger = inject(LoggerService);
  private readonly model = inject(AlarmsModel);
  private readonly sources = inject(AlarmSources);
  private readonly store = inject(DataStore);

  constructor(
    private readonly venueId: Signal<string | undefined>,
    /** The serial number. */
    private readonly apId: Signal<string | undefined>,
  ) {}

  /** With what the last list of the same kind has known. */
  begin(): void {
    this.sorted.set(this.known.lastAlarms.get(this.scope()));
    this.query.hasFailed = false;
  }

  /** Of a venue or an AP: those among the tenant's alarms that are known to come from there. */
  expectedNumber(): number | undefined {
    const [venueId, apId] = [this.venueId(), this.apId()];
    const all = this.known.lastAlarms.get(this.scope('', ''));
    if (!venueId || !all) return undefined;
    const sources = all.map(({ rootCauseObject }) => this.sources.find(rootCauseObject));
    return sources.filter((ap) => ap?.venue.name === venueId && (!apId || ap.id === apId)).length;
  }

  /** What is known stays until the answer is there. `force` is for the alarms of the whole tenant: see `AlarmsModel`. */
  refresh(force: boolean): Promise<Alarms> {
    const scope = this.scope();
    const alarms = this.decideWhichAlarmAPI(force);
    alarms.catch((error: unknown) => error instanceof SessionEnded || this.logger.error('cannot fetch alarm data'));
    void this.query.follow(alarms, ({ alarm = [] }) => this.takeOver(alarm, scope));
    return alarms;
  }

  /** After a failure the alarm stays where it is, unless the service has cleared it all the same. */
  async clearAlarm(id: string): Promise<void> {
    try {
      await this.model.clearAlarm(id);
    } catch {
      this.readAnew();
      return;
    }
    // The list may have come anew before the answer.
    if (!this.sorted()!.some(({ alarmId }) => alarmId === id)) return;
    this.sorted.update((alarms) => alarms!.filter(({ alarmId }) => alarmId !== id));
    this.known.noteCleared([id]);
    this.readAnew();
  }

  /** For a list that the user leaves then: it stays as it is. */
  async clearAlarms(ids: string[]): Promise<void> {
    try {
      await this.model.clearAlarms(ids);
      this.known.noteCleared(ids);
    } finally {
      this.readAnew();
    }
  }

  private decideWhichAlarmAPI(force: boolean): Promise<Alarms> {
    const [venueId, apId] = [this.venueId(), this.apId()];
    if (venueId && apId) return this.model.getByAp({ venueId, apId });
    if (venueId) return this.model.getByVenue(venueId);
    return this.model.getAll(force);
  }

  /** What is asked for, by one name in all lists of the tenant. */
  private scope(venueId = this.venueId() ?? '', apId = this.apId() ?? ''): string {
    return JSON.stringify([this.store.tenant.name, venueId, apId]);
  }

  private takeOver(alarms: readonly Alarm[], scope: string): void {
    // By now there may be another tenant, and soon another page.
    if (this.destroyRef.destroyed || scope !== this.scope()) return;
    if (!this.venueId()) this.known.alarmsNumber = alarms.length;
    this.sorted.set(alarms.toSorted(alarmsSortingFunction));
    this.known.lastAlarms.set(scope, this.sorted()!);
  }

  /** Every list of alarms, also on the screens behind this one, may be out of date now. */
  private readAnew(): void {
    this.actions.resetActionsCache();
    this.known.alarmsCleared.next();
  }
}
