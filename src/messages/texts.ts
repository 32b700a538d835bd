import type { Phrase, TextValues } from '../reference/text-key';
import { wordedText } from './worded-text';

/** The words that the user reads, by their keys. Made from the text file when the app starts. */
export class Texts {
  private readonly texts: Map<string, string>;
  private readonly worded = new Map<string, (values?: TextValues) => string>();

  constructor(texts: Record<string, string>) {
    this.texts = new Map(Object.entries(texts));
  }

  /** A key without a text, and a text that lacks one of its values, show as the key. The phrase's own values come first. */
  translate(phrase: Phrase, values?: TextValues): string {
    if (typeof phrase === 'object') {
      return 'plain' in phrase ? phrase.plain : this.translate(phrase.key, { ...values, ...phrase.values });
    }
    const text = this.texts.get(phrase);
    if (text === undefined) return phrase;
    if (!text.includes('{')) return text;
    try {
      return this.wording(phrase, text)(values);
    } catch {
      return phrase;
    }
  }

  /** Each text is read once. */
  private wording(key: string, text: string): (values?: TextValues) => string {
    const worded = this.worded.get(key) ?? wordedText(text);
    this.worded.set(key, worded);
    return worded;
  }
}
