import type en from '../texts/en.json';

/** Names one of the texts that the user reads. "SELECT" has none on purpose: it is shown as it stands. */
export type TextKey = keyof typeof en | 'SELECT';

export type TextValues = Record<string, string | number>;

/**
 * What the user reads in one place: one of the texts, or something plain that is shown as it stands, such as the name of a
 * venue or what the service says. A plain string is neither until its caller says which.
 */
export type Phrase = TextKey | { key: TextKey; values?: TextValues } | { plain: string };
