/* eslint-disable no-console -- the tenant layer's way to the console */
import { Injectable } from '@angular/core';
import { AppConstants } from '../reference/app-constants';

const LOG_TYPES = ['error', 'warn', 'info', 'debug', 'log'] as const;
type LogType = (typeof LOG_TYPES)[number];

export const MOST_VERBOSE = LOG_TYPES.length;

/**
 * The tenant layer's log lines, silent until a level is stored. Level 1 lets errors through, 5 everything. Once a level is
 * set, a step up adds the lines of the new level to those that are shown; level 0 silences all.
 */
@Injectable({ providedIn: 'root' })
export class Logger {
  private logLevel = 0;
  private isFirstRun = true;
  private readonly shown = new Set<LogType>();

  constructor() {
    const stored = localStorage.getItem(AppConstants.LOCAL_STORAGE_KEYS.LOG_LEVEL);
    if (stored) this.setLogLevel(stored);
  }

  error(...values: unknown[]): void {
    this.write('error', values);
  }

  warn(...values: unknown[]): void {
    this.write('warn', values);
  }

  info(...values: unknown[]): void {
    this.write('info', values);
  }

  debug(...values: unknown[]): void {
    this.write('debug', values);
  }

  log(...values: unknown[]): void {
    this.write('log', values);
  }

  /** Only then do lines carry whole payloads, with their secrets left out. */
  isMaxLevel(): boolean {
    return this.logLevel === MOST_VERBOSE;
  }

  setLogLevel(level: number | string): void {
    this.logLevel = parseInt(String(level), 10);
    localStorage.setItem(AppConstants.LOCAL_STORAGE_KEYS.LOG_LEVEL, String(this.logLevel));
    console.info('Log level is %i', this.logLevel);
    this.setupWrappers();
  }

  private setupWrappers(): void {
    const isFromScratch = this.isFirstRun || this.logLevel === 0;
    if (isFromScratch) this.shown.clear();
    for (const type of LOG_TYPES.slice(isFromScratch ? 0 : this.logLevel - 1, this.logLevel)) this.shown.add(type);
    this.isFirstRun = false;
  }

  private write(type: LogType, values: unknown[]): void {
    if (this.shown.has(type)) console[type](...values);
  }

  // No screen uses what follows yet.

  getLogLevel(): number {
    return this.logLevel;
  }
}
