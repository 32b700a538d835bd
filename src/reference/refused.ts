import type { TextKey, TextValues } from './text-key';

/** Thrown by a rule that forbids what the user asked for. Its text tells why. */
export class Refused extends Error {
  constructor(
    readonly textKey: TextKey,
    readonly values?: TextValues,
  ) {
    super(textKey);
  }
}
