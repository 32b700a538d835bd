import { isIpAddress } from './ip-address';

const LETTERS_AND_DIGITS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';
const SPECIAL_CHARACTERS = '!@#$%^&*()_-';

const KB = 1024;
const MB = 1024 ** 2;
const GB = 1024 ** 3;
const TB = 1024 ** 4;

/** Checks and forms of texts and numbers. */
export class StringUtils {
  static makeSafeName(name: string): string {
    return name
      .slice(0, 28)
      .replace(/\s/g, '_')
      .replace(/[^A-Za-z0-9_.-]/g, 'x');
  }

  /** The key of a new entry, made from the name that the user gave it; at most 32 characters. */
  static createNcsKey(name: string): string {
    return `${StringUtils.makeSafeName(name)}_${StringUtils.generateRandomString(3)}`;
  }

  /** Tells names apart; not random enough for secrets. */
  static generateRandomString(length: number, allowNonAlpha = false): string {
    const alphabet = allowNonAlpha ? LETTERS_AND_DIGITS + SPECIAL_CHARACTERS : LETTERS_AND_DIGITS;
    let text = '';
    while (text.length < length) {
      text += alphabet.charAt(Math.floor(Math.random() * alphabet.length));
    }
    return text;
  }

  /** "HH:MM:SS"; the hours go on after 24. Reports may have the number as a text. */
  static millisecondsToString(ms?: number | string | null): string {
    const time = Number(ms ?? 0);
    const seconds = Number.isFinite(time) ? Math.max(0, Math.floor(time / 1000)) : 0;
    return [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60]
      .map(StringUtils.insertLeadingZero)
      .join(':');
  }

  static insertLeadingZero(value: number | string): string {
    return String(value).padStart(2, '0');
  }

  /** Never smaller than kB: 512 bytes are "0.5 kB". Reports may have the number as a text. */
  static bytesToString(bytes?: number | string | null, decimals = 0): string {
    if (bytes == null) {
      return '0.0 kB';
    }
    const count = Number(bytes);
    const [unit, size] = count >= TB ? ['TB', TB] : count >= GB ? ['GB', GB] : count >= MB ? ['MB', MB] : ['kB', KB];
    return `${(count / size).toFixed(decimals)} ${unit}`;
  }

  /** Texts as a request's list takes them: quotes escaped, and in a list those with a blank put in quotes. */
  static asLeafList(items: string | readonly string[]): string[] {
    const escaped = (text: string) => text.replaceAll('"', '\\"');
    return typeof items === 'string'
      ? [escaped(items)]
      : items.map((item) => (item.includes(' ') ? `"${escaped(item)}"` : item));
  }

  /** Six pairs of digits, separated by ":" or "-". */
  static isValidMacAddress(text = ''): boolean {
    return /^[0-9a-f]{2}(?:[:-][0-9a-f]{2}){5}$/i.test(text);
  }

  // No screen uses what follows yet.

  /** Members that a VLAN list may have, ranges counted as one. */
  static readonly VLAN_SETTING_MAX_SIZE = 16;
  static readonly SUFFIXES = { ONVARA_ONBOARDING: '1' } as const;

  /** A list of VLAN ids and ranges of them: "1,5,100-200". */
  static isValidRange(text = ''): boolean {
    const members = text.split(',');
    return members.length <= StringUtils.VLAN_SETTING_MAX_SIZE && members.every(isVlanOrRange);
  }

  /** A port, or two of them joined by "-" in any order. */
  static isValidPortRange(value: string | number): boolean {
    const ports = String(value).split('-');
    return ports.length <= 2 && ports.every((port) => !Number.isNaN(portNumber(port)));
  }

  /** False only for two parts that are not two ports in rising order. */
  static isValidMinMaxPortRange(value: string | number): boolean {
    const parts = String(value)
      .split('-')
      .map((part) => portNumber(part.trim()));
    return parts.length !== 2 || parts[0]! < parts[1]!;
  }

  static makeOnboardingName(name: string): string {
    return (name + StringUtils.SUFFIXES.ONVARA_ONBOARDING).slice(-32);
  }

  static stringToBytes(text: string): number {
    const [amount = '', unit = ''] = text.split(' ');
    return parseFloat(amount) * (BYTES_OF_UNIT[unit] ?? 1);
  }

  static htmlToPlaintext(text = ''): string {
    return text.replace(/<[^>]+>/g, '');
  }

  /** No number begins with a zero that it doesn't need. */
  static isValidIpV4Address(text = ''): boolean {
    return isIpAddress(text) && !/\b0\d/.test(text);
  }

  static isValidSubnetMask(text = ''): boolean {
    return SUBNET_MASK.test(text);
  }

  /** Cuts a text to `maxLength` by leaving out its middle. */
  static truncateMiddle(fullString: string, maxLength: number, separator = '... '): string {
    if (fullString.length <= maxLength) {
      return fullString;
    }
    const room = Math.max(0, maxLength - separator.length);
    const end = fullString.length - Math.floor(room / 2);
    return fullString.slice(0, Math.ceil(room / 2)) + separator + fullString.slice(end);
  }

  static escapeHtml(text = ''): string {
    return text
      .replaceAll('&', '&amp;')
      .replaceAll('<', '&lt;')
      .replaceAll('>', '&gt;')
      .replaceAll('"', '&quot;')
      .replaceAll("'", '&#039;');
  }

  /** Length in UTF-8, in which the limits of names and SSIDs count. */
  static byteCounter(text = ''): number {
    return new TextEncoder().encode(text).length;
  }

  /** While an element cuts its text, its tooltip shows the whole of it. */
  static addTooltip(element?: ElementWithTooltip | null): void {
    if (!element) return;
    const isCut = element.scrollWidth > element.offsetWidth;
    if (isCut && (element.hasATruncationTooltip || StringUtils.elementNeedsTooltip(element))) {
      element.title = element.textContent.trim();
      element.hasATruncationTooltip = true;
    } else if (!isCut && element.hasATruncationTooltip) {
      element.removeAttribute('title');
      element.hasATruncationTooltip = false;
    }
  }

  /** False when the element, one inside it, or one of the three around it has a tooltip. */
  static elementNeedsTooltip(element: Element): boolean {
    let around = element.parentElement;
    for (let level = 1; around && level <= 3; level++, around = around.parentElement) {
      if (around.hasAttribute('title')) return false;
    }
    return !StringUtils.childHasTooltip(element);
  }

  /** Whether the element or one inside it has a tooltip. */
  static childHasTooltip(element: Element): boolean {
    return element.matches('[title]') || element.querySelector('[title]') !== null;
  }
}

// No screen uses what follows yet.

const BYTES_OF_UNIT: Partial<Record<string, number>> = { kB: KB, MB, GB, TB };

const MASK_OCTET = '(?:255|254|252|248|240|224|192|128)';

const SUBNET_MASK = new RegExp(
  `^(?:(?:255\\.){3}(?:${MASK_OCTET}|0+)` +
    `|(?:255\\.){2}(?:${MASK_OCTET}|0+)\\.0` +
    `|255\\.(?:${MASK_OCTET}|0+)\\.0+\\.0+` +
    `|${MASK_OCTET}(?:\\.0+){3})$`,
);

/** An element that may have got a tooltip because it cuts its text. */
export type ElementWithTooltip = HTMLElement & { hasATruncationTooltip?: boolean };

function isVlanOrRange(member: string): boolean {
  const ids = member.split('-');
  const areIds = ids.every((id) => /^[1-9]\d{0,3}$/.test(id) && +id <= 4094);
  return areIds && (ids.length === 1 || (ids.length === 2 && +ids[0]! <= +ids[1]!));
}

/** The port that a decimal numeral names ("+80" and "8e1" are 80), or NaN. */
function portNumber(numeral: string): number {
  const port = /^\+?(?:\d+\.?\d*|\.\d+)(?:e\+?\d+)?$/i.test(numeral) ? Number(numeral) : NaN;
  return Number.isInteger(port) && port >= 1 && port <= 65535 ? port : NaN;
}
