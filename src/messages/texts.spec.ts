import { Texts } from './texts';

describe('Texts', () => {
  const texts = new Texts({
    OK: 'OK',
    VENUES: '{count,plural,  one {# Venue} other {# Venues} }',
    SHOWING: 'Showing <span class="bold">{from}-{to}</span>',
  });

  it.each([
    ['a plain text', 'OK', undefined, 'OK'],
    ['one', 'VENUES', { count: 1 }, '1 Venue'],
    ['many', 'VENUES', { count: 0 }, '0 Venues'],
    ['a text with a tag', 'SHOWING', { from: 1, to: 20 }, 'Showing <span class="bold">1-20</span>'],
    [
      'a value that looks like a message',
      'SHOWING',
      { from: '{to}', to: 2 },
      'Showing <span class="bold">{to}-2</span>',
    ],
    ['a missing value', 'SHOWING', { from: 1 }, 'SHOWING'],
    ['no values at all', 'VENUES', undefined, 'VENUES'],
    ['a key without a text', 'Harbour View', undefined, 'Harbour View'],
    ['a key that every object has', 'constructor', undefined, 'constructor'],
  ])('translates %s', (_case, key, values, shown) => {
    expect(texts.translate(key, values)).toBe(shown);
  });
});
