import type { TextValues } from '../reference/text-key';

type Part = (values: TextValues, count?: string) => string;

const numbers = new Intl.NumberFormat('en');
const plurals = new Intl.PluralRules('en');

/** Those of the scripts that run from the right to the left. */
const RIGHT_TO_LEFT = /[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufeff\u{10800}-\u{10fff}\u{1e800}-\u{1efff}]/u;
const MARKS_OF_DIRECTION = /[\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]/g;

/**
 * Reads a text of the text file, and gives what puts values into it. It may hold "{name}", "{count, number}", which writes
 * 1,234, "{count, plural, one {# AP} other {# APs}}" and "{status, select, 1 {On} other {Off}}", also inside each other.
 * This is a part of ICU's message format; a library for all of it would be a twentieth of the first load.
 */
export function wordedText(text: string): (values?: TextValues) => string {
  const reader = new Reader(text);
  const words = reader.message();
  reader.expect(/$/y);
  return (values = {}) => words(values);
}

class Reader {
  private place = 0;

  constructor(private readonly text: string) {}

  /** Up to the end, or to the brace that closes the message. */
  message(): Part {
    const parts: Part[] = [];
    for (;;) {
      const words = this.take(/[^{}]+/y)?.[0];
      if (words !== undefined) {
        parts.push((_, count) => (count === undefined ? words : words.replaceAll('#', count)));
      } else if (this.take(/\{\s*/y)) {
        parts.push(this.argument());
      } else {
        return (values, count) => parts.map((part) => part(values, count)).join('');
      }
    }
  }

  expect(what: RegExp): RegExpExecArray {
    const found = this.take(what);
    if (!found) throw new Error(`No text: ${this.text}`);
    return found;
  }

  private argument(): Part {
    const [, name = '', kind] = this.expect(/(\w+)\s*(?:,\s*(\w+)\s*,?\s*)?/y);
    const choices = new Map<string, Part>();
    for (let choice = this.take(/(\w+)\s*\{/y); choice; choice = this.take(/(\w+)\s*\{/y)) {
      choices.set(choice[1]!, this.message());
      this.expect(/\}\s*/y);
    }
    this.expect(/\}/y);
    const choose = (key: string) => choices.get(key) ?? choices.get('other')!;
    return (values, count) => {
      const value = values[name];
      if (value === undefined) throw new Error(`No ${name} for: ${this.text}`);
      if (kind === 'select') return choose(String(value))(values, count);
      if (kind === 'plural') return choose(plurals.select(Number(value)))(values, numbers.format(Number(value)));
      return kind === 'number' ? numbers.format(Number(value)) : inItsPlace(String(value));
    };
  }

  private take(what: RegExp): RegExpExecArray | null {
    what.lastIndex = this.place;
    const found = what.exec(this.text);
    if (found) this.place = what.lastIndex;
    return found;
  }
}

/** The name of a device or a person may run from the right to the left, or say so: the words around it don't. */
function inItsPlace(value: string): string {
  const name = value.replace(MARKS_OF_DIRECTION, '');
  return name === value && !RIGHT_TO_LEFT.test(name) ? value : `\u2068${name}\u2069`;
}
