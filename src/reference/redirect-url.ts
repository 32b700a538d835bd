const URL_PARTS =
  /^(?<scheme>[a-z][a-z\d+.-]*):\/*(?:[^:@]+(?::[^@]*)?@)?(?:[^\s:/?#]+|\[[\da-f:]+\])(?::\d+)?(?:\/[^?#]*)?(?:\?[^#]*)?(?:#.*)?$/i;
/** What they lead to would run in the guest's browser. */
const RUNNING_SCHEMES = ['javascript', 'data', 'vbscript'];

/** Whether guests may be sent there: an absolute URL of any scheme that only leads somewhere. */
export function isRedirectUrl(text: string): boolean {
  const scheme = URL_PARTS.exec(text)?.groups!['scheme'];
  return scheme !== undefined && !RUNNING_SCHEMES.includes(scheme.toLowerCase());
}
