const OCTET = '(?:25[0-5]|2[0-4][0-9]|[01]?[0-9][0-9]?)';
const IP_ADDRESS = new RegExp(`^${OCTET}(?:\\.${OCTET}){3}$`);

/** With up to three digits each, zeros in front included. */
export function isIpAddress(text = ''): boolean {
  return IP_ADDRESS.test(text);
}
