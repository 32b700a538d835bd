/** A made-up MAC address: four fixed bytes and a number of two bytes, such as "02:00:5E:10:00:01". */
export function numberedMac(prefix: string, number: number): string {
  const digits = number.toString(16).toUpperCase().padStart(4, '0');
  return `${prefix}:${digits.slice(0, 2)}:${digits.slice(2)}`;
}
