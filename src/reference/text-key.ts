import type en from '../texts/en.json';

/** Names one of the texts that the user reads. "SELECT" has none on purpose: it is shown as it stands. */
export type TextKey = keyof typeof en | 'SELECT';

export type TextValues = Record<string, string | number>;
