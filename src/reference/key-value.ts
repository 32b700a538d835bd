import type { MarkName } from './mark-name';
import type { Phrase, TextKey } from './text-key';

/** The rows of a details card: those that matter most, and the others, which its last line shows. */
export interface DetailRows {
  first: KeyValue[];
  others: KeyValue[];
}

/** One row of a details card: a label and its value. */
export interface KeyValue {
  colName: Phrase;
  /** None yet: the service is still being asked. */
  firstValue?: Phrase;
  /** In place of one value: several, each with its picture. */
  lines?: readonly { picture: string; text: Phrase }[];
  /** In place of a value: shown as stars until its eye is tapped. */
  secret?: string;
  /** Has a column of its own beside the first. */
  secondValue?: Phrase;
  /** Makes the value a link. */
  callback?: () => void;
  /** Stand before the value: an icon by its name, a picture by its address, a state by its mark. */
  icon?: string;
  picture?: string;
  mark?: MarkName;
  /** What the mark says, where the value doesn't. */
  markText?: TextKey;
  /** Rates the value, in brackets behind it. */
  rating?: TextKey;
  /** A heading has no value; the parts below it are indented. A long value stands below its label. */
  look?: 'heading' | 'part' | 'long';
}
