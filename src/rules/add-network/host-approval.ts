/** The hours for which a host may let a guest in, in the order of the screen. */
export const PASSWORD_EXPIRATION_OPTIONS = [
  { hours: '1', title: '1 Hours' },
  { hours: '4', title: '4 Hours' },
  { hours: '24', title: '1 Day' },
  { hours: '168', title: '1 Week' },
  { hours: '720', title: '1 Month' },
] as const;

/** Who lets guests in, and for how long. */
export class HostApproval {
  /** Hours, in the order in which they were chosen. One at least is. */
  passwordExpirationOptions: string[] = ['1', '4', '24'];
  private domains = '';
  private areDomainsValid = false;
  private storedDomains: readonly string[] = [];

  /** The domains of the hosts' mail addresses, as typed. */
  get allowedDomainForHost(): string {
    return this.domains;
  }

  set allowedDomainForHost(text: string) {
    this.domains = text;
    this.areDomainsValid = areHostDomains(text);
  }

  /** As the service takes them, each once in whatever letters. As long as nobody has changed them, they stay as stored. */
  get hostDomain(): string[] {
    if (this.domains === this.storedDomains.join(',')) return [...this.storedDomains];
    const domains = this.domains
      .split(',')
      .map((domain) => domain.trim())
      .filter((domain) => domain !== '');
    return [...new Map(domains.map((domain) => [domain.toLowerCase(), domain])).values()];
  }

  takeDomains(stored: readonly string[]): void {
    this.storedDomains = [...stored];
    this.allowedDomainForHost = stored.join(',');
  }

  isLast(hours: string): boolean {
    return this.passwordExpirationOptions.length === 1 && this.passwordExpirationOptions[0] === hours;
  }

  passwordExpirationCallback(hours: string, isChosen: boolean): void {
    const others = this.passwordExpirationOptions.filter((option) => option !== hours);
    this.passwordExpirationOptions = isChosen ? [...others, hours] : others;
  }

  /** What is stored may be of a form that isn't taken here. */
  isValid(stored?: HostApproval): boolean {
    return this.areDomainsValid || this.domains === stored?.domains;
  }
}

const HOST_AND_DOT = /(?:\w|\w[\w-]{1,61}\w)\./y;
const DOMAIN_AND_DOT = /[a-z\d-]{2,30}\./iy;
const WORD = /\w{2,6}/y;
const NEXT = /, *(?=\w)/y;

/**
 * Whether the text is a list of domains. They may follow each other without a comma, so that one text can be read in many
 * ways: all places are followed up at which a domain may end, each of them once.
 */
export function areHostDomains(text: string): boolean {
  const starts = new Set([0]);
  // Those that are added on the way are visited, too.
  for (const start of starts) {
    for (const end of endsOfDomain(text, start)) {
      starts.add(end);
      const next = lengthAt(NEXT, text, end);
      if (next) starts.add(end + next);
    }
  }
  return text !== '' && starts.has(text.length);
}

function endsOfDomain(text: string, start: number): number[] {
  const host = lengthAt(HOST_AND_DOT, text, start);
  if (!host) return [];
  const afterHost = start + host;
  const domain = lengthAt(DOMAIN_AND_DOT, text, afterHost);
  const afterDomain = afterHost + domain;
  return [
    ...endsOfWord(text, afterHost, 6), //
    ...(domain ? endsOfWord(text, afterDomain, 3) : []),
  ];
}

/** A word has two letters at least. */
function endsOfWord(text: string, start: number, most: number): number[] {
  const length = Math.min(lengthAt(WORD, text, start), most);
  return Array.from({ length: Math.max(length - 1, 0) }, (_, index) => start + index + 2);
}

function lengthAt(pattern: RegExp, text: string, start: number): number {
  pattern.lastIndex = start;
  return pattern.exec(text)?.[0].length ?? 0;
}
