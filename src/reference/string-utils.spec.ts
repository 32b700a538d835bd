/*
 * Calls the string helpers with literal inputs and compares the results with fixed texts, numbers
 * or patterns. The validators share two tables, one of samples to accept and one of samples to
 * refuse; each row names a method, which is looked up on the class by that name, so a further
 * sample needs no further test. The tooltip tests need a DOM, and they set an element's widths by
 * hand so that the outcome doesn't depend on layout.
 */
import { StringUtils } from './string-utils';

describe('StringUtils', () => {
  // One member more than a VLAN list may have. Without its first it has 16, so the two tables meet
  // at the limit.
  const seventeen = Array.from({ length: 17 }, (_, index) => index + 1);

  // "1-2-3" passes isValidMinMaxPortRange because only exactly two parts are compared, and "5 -
  // 10" because each part is trimmed first.
  it.each([
    { accepts: 'isValidRange', valid: ['1', '4094', '1-4094', '5-5', '100-200,300', seventeen.slice(1).join()] },
    { accepts: 'isValidPortRange', valid: [80, '80', '+80', '080', '80.', '8e1', '1-65535', '10-5'] },
    { accepts: 'isValidMinMaxPortRange', valid: ['5-10', '5 - 10', '80', 80, '1-2-3'] },
    { accepts: 'isValidMacAddress', valid: ['A1:B2:C3:D4:E5:F6', 'a1:b2-c3:d4-e5:f6'] },
    { accepts: 'isValidIpV4Address', valid: ['0.0.0.0', '255.255.255.255', '10.1.20.200'] },
    {
      accepts: 'isValidSubnetMask',
      valid: ['255.255.255.255', '255.255.255.000', '255.255.254.0', '255.255.0.00', '255.0.0.0', '128.0.0.0'],
    },
  ] as const)('$accepts accepts $valid', ({ accepts, valid }) => {
    // Collecting the samples that fail makes a broken test name them. The cast is for the compiler
    // only: the number 80 still arrives as a number.
    expect(valid.filter((text) => !StringUtils[accepts](text as string))).toEqual([]);
  });

  // "-5" splits into an empty part and "5"; the empty one gives NaN, and a comparison with NaN is
  // false. "5-5" fails since the order must rise strictly.
  it.each([
    {
      refuses: 'isValidRange',
      invalid: ['', '0', '01', '4095', '6-5', '1-2-3', '1,,2', '1,', '1, 2', '+1', seventeen.join()],
    },
    {
      refuses: 'isValidPortRange',
      invalid: ['', '0', '65536', '80.5', '0x50', '-5', '1-', '1-2-3', ' 80', 'Infinity', 0],
    },
    { refuses: 'isValidMinMaxPortRange', invalid: ['10-5', '5-5', '5-x', '-5', '1-70000'] },
    {
      refuses: 'isValidMacAddress',
      invalid: [undefined, '', 'a1b2.c3d4.e5f6', 'a1b2c3d4e5f6', ' a1:b2:c3:d4:e5:f6', 'a1:b2:c3:d4:e5:f6\n'],
    },
    { refuses: 'isValidIpV4Address', invalid: [undefined, '256.1.1.1', '01.2.3.4', '1.2.3', '1.2.3.4.5', '1.2.3.4 '] },
    { refuses: 'isValidSubnetMask', invalid: [undefined, '0.0.0.0', '255.0.255.0', '255.255.254.00', '255.255.253.0'] },
  ] as const)('$refuses refuses $invalid', ({ refuses, invalid }) => {
    expect(invalid.filter((text) => StringUtils[refuses](text as string))).toEqual([]);
  });

  it('makes keys of names', () => {
    expect(StringUtils.createNcsKey('Main Hall')).toMatch(/^Main_Hall_[A-Za-z0-9]{3}$/);
    // 28 characters of the name, the underscore and 3 random ones make 32.
    expect(StringUtils.createNcsKey('x'.repeat(40))).toHaveLength(32);
    // The tab becomes "_" before the other characters become "x"; in the reverse order it would be
    // an "x" too.
    expect(StringUtils.makeSafeName('Café\t"1"')).toBe('Cafx_x1x');
    // With the suffix there are 41 characters and the last 32 stay, so the name loses its
    // beginning and the suffix survives.
    expect(StringUtils.makeOnboardingName(`a${'b'.repeat(39)}`)).toBe(`${'b'.repeat(31)}1`);
  });

  it('draws random texts from the chosen alphabet', () => {
    expect(StringUtils.generateRandomString(500)).toMatch(/^[A-Za-z0-9]{500}$/);
    // 12 of the 74 characters are special, so 5000 draws without one of them are practically
    // impossible.
    expect(StringUtils.generateRandomString(5000, true)).toMatch(/^(?=.*[!@#$%^&*()_-])[A-Za-z0-9!@#$%^&*()_-]{5000}$/);
    expect(StringUtils.generateRandomString(-1)).toBe('');
  });

  // Parts of a second are dropped, not rounded: 3725900 ms are 3725 s, which is 1 h, 2 min and 5
  // s.
  it.each([
    [undefined, '00:00:00'],
    [NaN, '00:00:00'],
    [1999, '00:00:01'],
    ['3725900', '01:02:05'],
    [61_000, '00:01:01'],
    [3_599_999, '00:59:59'],
    [86_400_000, '24:00:00'],
    [360_000_000, '100:00:00'],
  ])('writes %s ms as %s', (ms, text) => {
    expect(StringUtils.millisecondsToString(ms)).toBe(text);
  });

  // The unit is chosen before rounding, so one byte less than a MB is still written in kB, as
  // "1024.0 kB".
  it.each([
    [undefined, 1, '0.0 kB'],
    [undefined, 0, '0.0 kB'],
    [0, 1, '0.0 kB'],
    [512, 1, '0.5 kB'],
    [1280, 1, '1.3 kB'],
    [1024 ** 2 - 1, 1, '1024.0 kB'],
    [1.5 * 1024 ** 2, 1, '1.5 MB'],
    [1024 ** 3, undefined, '1 GB'],
    [5 * 1024 ** 4, 1, '5.0 TB'],
  ])('writes %s bytes with %s decimals as %s', (bytes, decimals, text) => {
    expect(StringUtils.bytesToString(bytes, decimals)).toBe(text);
  });

  // Units are matched in their exact case; an unknown or missing one counts as 1.
  it.each([
    ['2 TB', 2 * 1024 ** 4],
    ['1.5 MB', 1.5 * 1024 ** 2],
    ['1 kB', 1024],
    ['1 KB', 1],
    ['7', 7],
  ])('reads %s as %s bytes', (text, bytes) => {
    expect(StringUtils.stringToBytes(text)).toBe(bytes);
  });

  it('escapes every quote of an SSID', () => {
    expect(StringUtils.asLeafList('My "blue" AP')).toEqual(['My \\"blue\\" AP']);
    // Only in a list does a blank bring quotes around a text, and these outer ones stay unescaped.
    expect(StringUtils.asLeafList(['a "b" c', 'd'])).toEqual(['"a \\"b\\" c"', 'd']);
  });

  it('cuts the middle out of long texts', () => {
    // For 9, the separator takes 4 and leaves 5: three from the front and two from the end. For 3
    // there is no room, and the separator stands alone.
    const cut = [12, 10, 9, 5, 3].map((length) => StringUtils.truncateMiddle('abcdefghijkl', length));
    expect(cut).toEqual(['abcdefghijkl', 'abc... jkl', 'abc... kl', 'a... ', '... ']);
  });

  it('takes texts out of markup and makes them safe for it', () => {
    // A tag needs at least one character between its brackets, so "<>" stays, and entities aren't
    // decoded.
    expect(StringUtils.htmlToPlaintext('<b class="x">A</b> &amp; <> B < C')).toBe('A &amp; <> B < C');
    // "&" has to be replaced first, or the entities made for the other characters would be escaped
    // again.
    expect(StringUtils.escapeHtml(`<a href="x">'&lt;'</a>`)).toBe(
      '&lt;a href=&quot;x&quot;&gt;&#039;&amp;lt;&#039;&lt;/a&gt;',
    );
  });

  it.each([
    [undefined, 0],
    ['abc', 3],
    ['é', 2],
    ['€', 3],
    ['😀', 4],
  ])('counts the bytes of %s as %s', (text, bytes) => {
    expect(StringUtils.byteCounter(text)).toBe(bytes);
  });

  describe('tooltips', () => {
    const place = document.createElement('section');
    // Looked up at each call, since `draw` replaces the element.
    const cell = () => place.querySelector<HTMLElement>('p')!;
    // Own properties hide the element's real widths. Only scrollWidth is writable, because a test
    // changes it later.
    const draw = (markup: string, neededWidth: number) => {
      place.innerHTML = markup;
      Object.defineProperties(cell(), {
        scrollWidth: { value: neededWidth, writable: true },
        offsetWidth: { value: 100 },
      });
    };

    // The second call can renew the text only because the element is marked as having got its
    // tooltip here; otherwise its own title would stop it.
    it('show a text while it is cut', () => {
      draw('<p> Main Hall </p>', 120);
      StringUtils.addTooltip(cell());
      expect(cell().title).toBe('Main Hall');
      cell().textContent = 'Main Hall, ground floor';
      StringUtils.addTooltip(cell());
      expect(cell().title).toBe('Main Hall, ground floor');
      // 100 is not more than 100, so the text counts as fitting.
      Object.assign(cell(), { scrollWidth: 100 });
      StringUtils.addTooltip(cell());
      expect(cell().hasAttribute('title')).toBe(false);
      StringUtils.addTooltip(undefined);
    });

    // The last two rows differ by one level: a title three levels up blocks the tooltip, one four
    // levels up doesn't.
    it.each([
      ['<p title="x">A</p>', 'x'],
      ['<p><i><b title="x">A</b></i></p>', ''],
      ['<div title="x"><div><div><p>A</p></div></div></div>', ''],
      ['<div title="x"><div><div><div><p>A</p></div></div></div></div>', 'A'],
    ])('never stand in another one’s way: %s', (markup, title) => {
      draw(markup, 120);
      StringUtils.addTooltip(cell());
      expect(cell().title).toBe(title);
    });
  });
});
