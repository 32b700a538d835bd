import {
  byteTransformFilter,
  capitalizeFirstLetterFilter,
  escapeTextFilter,
  objectLimitFilter,
  shortDurationFormatFilter,
} from './display-filters';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

it.each([
  [0, undefined, ''],
  ['none', undefined, ''],
  [undefined, undefined, ''],
  [Infinity, undefined, ''],
  [1023, undefined, '1023.0 bytes'],
  ['1536', undefined, '1.5 kB'],
  [1536, 0, '2 kB'],
  [1024 ** 2 - 1, undefined, '1024.0 kB'],
  [1024 ** 3, undefined, '1.0 GB'],
  [1024 ** 5, undefined, '1.0 PB'],
])('byteTransformFilter writes %s with precision %s as "%s"', (bytes, precision, text) => {
  expect(byteTransformFilter(bytes, precision)).toBe(text);
});

it.each([
  ['cRITICAL', 'Critical'],
  ['a', 'A'],
  ['', ''],
  [undefined, ''],
])('capitalizeFirstLetterFilter writes %s as "%s"', (input, text) => {
  expect(capitalizeFirstLetterFilter(input)).toBe(text);
});

it.each([
  [`<a b="c">'&lt;`, '&lt;a b=&quot;c&quot;&gt;&#39;&amp;lt;'],
  ['', ''],
  [undefined, ''],
])('escapeTextFilter writes %s as "%s"', (text, escaped) => {
  expect(escapeTextFilter(text)).toBe(escaped);
});

it('objectLimitFilter keeps the entries between two positions, in their order', () => {
  const boxes = { band: 1, load: 2, isolation: 3, ofdm: 4 };
  expect(Object.entries(objectLimitFilter(boxes, 2, 4))).toEqual([
    ['isolation', 3],
    ['ofdm', 4],
  ]);
});

it.each([
  [40_000, '1 minute'],
  [MINUTE, '1 minute'],
  [90 * MINUTE, '1 hour, 30 minutes'],
  [DAY + HOUR + MINUTE, '1 day, 1 hour'],
  [2 * DAY + 5 * MINUTE, '2 days, 5 minutes'],
  [31 * DAY, '1 month'],
  [40 * DAY, '1 month, 9 days'],
  [365 * DAY, '11 months, 30 days'],
  [369 * DAY, '1 year, 3 days'],
])('shortDurationFormatFilter writes %s ms as "%s"', (milliseconds, text) => {
  expect(shortDurationFormatFilter(milliseconds)).toBe(text);
});
