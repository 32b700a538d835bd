/*
 * Types the alarm requests. Rows are read through Answered, so date texts in them become Date, and
 * the list is a TreeList that may be missing from the answer.
 */
import type * as Wire from '../../../simulator/wire/operation-answers';
import type { TreeList } from '../tree/tree-node';
import type { Answered, Listing, Operation } from './operation';

export interface Alarm extends Answered<Wire.Alarm> {
  id: string;
}

export interface AlarmOperations {
  alarmList: Operation<{ venue?: string; ap?: string }, Listing<Wire.AlarmList, 'alarm', TreeList<Alarm>>>;
  tenantAlarmClearAction: Operation<{ alarmId: string[] }, unknown>;
  // No screen uses what follows yet.
  alarmHandling: Operation<
    { venue?: string; ap?: string; alarmId: string; state: string; annotation?: string },
    unknown
  >;
}
