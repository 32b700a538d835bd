import {
  AsYouType,
  type CountryCode,
  getCountryCallingCode,
  isSupportedCountry,
  isValidPhoneNumber,
  parsePhoneNumberFromString,
} from 'libphonenumber-js/max';

export type { CountryCode };

/** What the service takes. */
const PHONE_PATTERN = /^[+][1-9]{1}([0-9]|[-]){10,16}$/;

/** A number that begins with "+" and its country code, and that may exist. */
export function isPhoneNumber(number: string): boolean {
  return PHONE_PATTERN.test(number) && isValidPhoneNumber(number);
}

/** Such as most of Denmark and Norway: it exists, but the service doesn't take it. */
export function isTooShort(number: string): boolean {
  return !PHONE_PATTERN.test(number) && isValidPhoneNumber(number);
}

/** Typed as people do: with "+", or without it as in the country. Gives it with "+", and the country that it tells. */
export function readPhoneNumber(typed: string, country: CountryCode): { number: string; country: CountryCode } {
  const reader = new AsYouType(country);
  let number = fromPlusOrDigit(typed);
  // Nobody in North America dials "00": it is what others have for "+".
  if (getCountryCallingCode(country) === '1') number = number.replace(/^00/, '+');
  reader.input(lacksPlus(number, country) ? `+${number}` : number);
  return { number: reader.getNumberValue() ?? '', country: reader.getCountry() ?? country };
}

/** Behind a blank or a bracket the library finds no number. */
function fromPlusOrDigit(typed: string): string {
  return typed.replace(/^[\s(]+/, '');
}

/** "49 151 23456789" in Germany: with another 49 before it, this would be somebody's landline. */
function lacksPlus(typed: string, country: CountryCode): boolean {
  const number = parsePhoneNumberFromString(`+${typed}`);
  return number?.country === country && number.getType() === 'MOBILE';
}

/** "+49 151 23456789"; what is no whole number stays as it is. */
export function withSpaces(number: string): string {
  return parsePhoneNumberFromString(number)?.formatInternational() ?? number;
}

/** The part that a country's people call. A "+" before no country code was a slip. */
export function withoutCountryCode(typed: string): string {
  const reader = new AsYouType();
  reader.input(fromPlusOrDigit(typed));
  return reader.getCallingCode() ? (reader.getNumber()?.nationalNumber ?? '') : typed.replace('+', '');
}

/** From a business card, where the country code may begin with "00" or lack its "+". Nothing where there is no such number. */
export function phoneNumberOnCard(text: string): string | undefined {
  const digits = text.replace(/[^\d+]/g, '').replace(/^00/, '');
  const number = parsePhoneNumberFromString(digits.includes('+') ? digits : `+${digits}`);
  return number?.isValid() ? number.number : undefined;
}

/** "+49", or nothing for a country without numbers of its own. */
export function callingCode(country: string): string | undefined {
  return isSupportedCountry(country) ? `+${getCountryCallingCode(country)}` : undefined;
}
