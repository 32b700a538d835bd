/*
 * Checks how `Texts` turns phrases into words, from plain keys to nested plurals and selects. It
 * covers the fallback too: where a text is missing, malformed or lacks a value, the key itself is
 * shown.
 */
import type { Phrase } from '../reference/text-key';
import { Texts } from './texts';

describe('Texts', () => {
  // The uneven spaces in VENUES are meant to be read over, and EVENT lacks its last brace so that
  // reading it fails.
  const texts = new Texts({
    OK: 'OK',
    VENUES: '{count,plural,  one {# Venue} other {# Venues} }',
    EVENTS_HISTORY:
      '{count, plural, one {Event} other {Events ({count, number}) {state, select, 1 {on} other {off}}}} of {state}',
    EVENT: '{count, plural, one {Event}',
    SHOWING_OUT_OF: 'Showing <span class="bold">{from}-{to}</span>',
  });

  // With count 1234 and state 1, the plural takes "other", the number is written 1,234, the inner
  // select takes "on", and the last placeholder gives 1.
  it.each<[string, Phrase, string]>([
    ['a plain text', 'OK', 'OK'],
    ['one', { key: 'VENUES', values: { count: 1 } }, '1 Venue'],
    ['many', { key: 'VENUES', values: { count: 0 } }, '0 Venues'],
    ['one thing in another', { key: 'EVENTS_HISTORY', values: { count: 1234, state: 1 } }, 'Events (1,234) on of 1'],
    ['what fits no other case', { key: 'EVENTS_HISTORY', values: { count: 0, state: 0 } }, 'Events (0) off of 0'],
    ['a text that lacks a brace', { key: 'EVENT', values: { count: 1 } }, 'EVENT'],
    [
      'a text with a tag',
      { key: 'SHOWING_OUT_OF', values: { from: 1, to: 20 } },
      'Showing <span class="bold">1-20</span>',
    ],
    [
      'a value that looks like a message',
      { key: 'SHOWING_OUT_OF', values: { from: '{to}', to: 2 } },
      'Showing <span class="bold">{to}-2</span>',
    ],
    [
      'a name from the right to the left',
      { key: 'SHOWING_OUT_OF', values: { from: 'גן', to: '\u202eAda' } },
      'Showing <span class="bold">\u2068גן\u2069-\u2068Ada\u2069</span>',
    ],
    ['a missing value', { key: 'SHOWING_OUT_OF', values: { from: 1 } }, 'SHOWING_OUT_OF'],
    ['no values at all', 'VENUES', 'VENUES'],
    ['a key without a text', 'SELECT', 'SELECT'],
    ['a name like a text key', { plain: 'OK {count}' }, 'OK {count}'],
  ])('words %s', (_case, phrase, shown) => {
    expect(texts.translate(phrase)).toBe(shown);
  });

  it('takes a string only as one of its keys, or as plain', () => {
    // `String` widens the type to `string`, which is no longer a known key; the call matters to
    // the type checker alone.
    const nameOfVenue = String('OK');
    // @ts-expect-error Else a name could be taken for a key.
    texts.translate(nameOfVenue);
    // @ts-expect-error It is misspelt.
    expect(texts.translate('CANCLE')).toBe('CANCLE');
  });
});
