/*
 * Turns the status code of an AP into texts and a colour mark for display. Three fixed tables
 * stand side by side: full descriptions by code, a coarser state by code, and names by category.
 * `getStatus` has an answer for any input, while the two other lookups give `undefined` for a key
 * they don't know.
 */
import { Injectable } from '@angular/core';
import type { MarkName } from './mark-name';

export type ApStatus = 'Offline' | 'Operational' | 'Critical' | 'Attention' | 'Error';

export interface IAPStatus {
  /** The full description. */
  message: string;
  mark: MarkName;
  /** The short state. */
  statusMsg: ApStatus;
  /** The state as the text of a row. */
  statusMsgList?: string;
}

/**
 * Shared by the codes of one group, which spread it and add their own texts. `as const` keeps the
 * literal types; as plain strings they wouldn't fit `IAPStatus`.
 */
const inSetup = { mark: 'grey', statusMsg: 'Offline' } as const;
const operational = { mark: 'green', statusMsg: 'Operational' } as const;
const critical = { mark: 'red', statusMsg: 'Critical' } as const;

/**
 * Keyed by whole categories: a single code such as "2001" finds nothing here.
 */
const categoryNames = new Map([
  ['UI1xxx', 'In setup phase'],
  ['UI2xxx', 'Operational'],
  ['UI3xxx', 'Requires attention'],
  ['UI4xxx', 'Temporarily down'],
]);

/**
 * Has the same codes as `statuses`. A code added to one table needs its entry in the other, too.
 */
const generalStates = new Map([
  ['1001', 'offline'],
  ['1007', 'offline'],
  ['2000', 'connected'],
  ['2001', 'connected'],
  ['2002', 'connected'],
  ['3002', 'error'],
  ['3003', 'error'],
  ['3004', 'error'],
  ['4001', 'warning'],
]);

/** What the status codes of APs mean. */
@Injectable({ providedIn: 'root' })
export class APStatusService {
  /**
   * `getStatus` hands out these very objects, not copies, so a change to one would show wherever
   * that code is looked up; hence the read-only types.
   */
  readonly statuses: ReadonlyMap<string, Readonly<IAPStatus>> = new Map<string, IAPStatus>([
    ['1001', { ...inSetup, message: 'AP never contacted cloud', statusMsgList: 'Never contacted cloud' }],
    ['1007', { ...inSetup, message: 'AP initializing', statusMsgList: 'Initializing' }],
    ['2000', { ...operational, message: 'AP Operational', statusMsgList: 'Operational' }],
    [
      '2001',
      {
        ...operational,
        message: 'AP Operational - applying firmware',
        statusMsgList: 'Operational - applying firmware',
      },
    ],
    [
      '2002',
      {
        ...operational,
        message: 'AP Operational - applying configuration',
        statusMsgList: 'Operational - applying configuration',
      },
    ],
    ['3002', { ...critical, message: 'Firmware update failed', statusMsgList: 'Firmware update failed' }],
    ['3003', { ...critical, message: 'Configuration failed', statusMsgList: 'Configuration failed' }],
    ['3004', { ...critical, message: 'AP disconnected from cloud', statusMsgList: 'Disconnected from cloud' }],
    ['4001', { message: 'AP rebooting', mark: 'yellow', statusMsg: 'Attention', statusMsgList: 'Rebooting' }],
  ]);

  getStatus(code?: string | number | null): Readonly<IAPStatus> {
    // Null, undefined and empty text mean that there is no code. The number 0 isn't among them: it
    // goes on to the table and comes out as "STATUS UNKNOWN: 0".
    if (code == null || code === '') {
      return { message: 'Unknown', mark: 'grey', statusMsg: 'Offline', statusMsgList: 'Unknown' };
    }
    // The keys are texts, so the number 3004 has to become "3004" to be found. For an unknown code
    // `statusMsgList` is left out, and whoever shows a row must cope without it.
    return (
      this.statuses.get(String(code)) ?? {
        message: `STATUS UNKNOWN: ${code}`,
        mark: 'grey',
        statusMsg: 'Error',
      }
    );
  }

  // No screen uses what follows yet.

  /** "offline", "connected", "error" or "warning". */
  getGeneralState(code: string): string | undefined {
    // Takes the code as text and, unlike `getStatus`, converts nothing.
    return generalStates.get(code);
  }

  /** Name of a status category such as "UI1xxx". */
  getCategoryName(category: string): string | undefined {
    return categoryNames.get(category);
  }
}
