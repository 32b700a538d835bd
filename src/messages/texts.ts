import { IntlMessageFormat } from 'intl-messageformat';
import type { Phrase, TextValues } from '../reference/text-key';

/** The words that the user reads, by their keys. Made from the text file when the app starts. */
export class Texts {
  private readonly texts: Map<string, string>;
  private readonly messages = new Map<string, IntlMessageFormat>();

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
      return String(this.message(phrase, text).format(values));
    } catch {
      return phrase;
    }
  }

  private message(key: string, text: string): IntlMessageFormat {
    let message = this.messages.get(key);
    if (!message) {
      message = new IntlMessageFormat(text, 'en', undefined, { ignoreTag: true });
      this.messages.set(key, message);
    }
    return message;
  }
}
