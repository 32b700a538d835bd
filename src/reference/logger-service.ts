/* eslint-disable no-console -- the app's way to the console; the tenant layer has its own */
import { Injectable } from '@angular/core';

/** The app's console lines. Secrets never belong in them. */
@Injectable({ providedIn: 'root' })
export class LoggerService {
  log(message: unknown): void {
    console.log(message);
  }

  error(message: unknown): void {
    console.error(message);
  }

  debug(message: unknown): void {
    console.debug(message);
  }

  // No screen uses what follows yet.

  /** Also a debug line. */
  info(message: unknown): void {
    console.debug(message);
  }
}
