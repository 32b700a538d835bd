export const SERIAL_NUMBER_LENGTH = 12;

/** Of an AP. A scanned one is taken as it is. */
export function isSerialNumberValid(serialNumber = ''): boolean {
  return serialNumber.length === SERIAL_NUMBER_LENGTH && Boolean(Number(serialNumber));
}

/** "5017-0000-1046", as it stands on the AP. */
export function inGroups(serialNumber: string): string {
  return [serialNumber.slice(0, 4), serialNumber.slice(4, 8), serialNumber.slice(8)].filter(Boolean).join('-');
}

/** What a field shows of a serial number that is being entered: "5017-0000-1___". */
export function withBlanks(serialNumber: string): string {
  return serialNumber && inGroups(serialNumber.padEnd(SERIAL_NUMBER_LENGTH, '_'));
}

/** What the user has entered, whatever stands between the digits. */
export function digitsOf(text: string): string {
  return text.replace(/\D/g, '');
}
