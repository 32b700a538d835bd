/** What the limits of a network count for. The names are text keys. */
export type Rate = 'UNLIMITED' | 'LIMIT_PER_AP' | 'LIMIT_PER_CLIENT';

/** In Mbps: a number, or a text such as "5.00mbps". */
export type StoredLimit = number | string | undefined;

export const LIMIT_FIELDS = {
  LIMIT_PER_AP: { upload: 'totalUplinkRateLimiting', download: 'totalDownlinkRateLimiting' },
  LIMIT_PER_CLIENT: { upload: 'userUplinkRateLimiting', download: 'userDownlinkRateLimiting' },
} as const;

type LimitFields = (typeof LIMIT_FIELDS)[keyof typeof LIMIT_FIELDS];
export type StoredLimits = Partial<Record<LimitFields[keyof LimitFields], StoredLimit>>;

/** Limits for each AP count before those for each client. */
export function limitedRateOf(settings: StoredLimits): Rate {
  const rates = ['LIMIT_PER_AP', 'LIMIT_PER_CLIENT'] as const;
  const isLimited = (rate: (typeof rates)[number]) =>
    Object.values(LIMIT_FIELDS[rate]).some((field) => mbpsOf(settings[field]) > 0);
  return rates.find(isLimited) ?? 'UNLIMITED';
}

/** 0 is no limit. */
export function mbpsOf(limit: StoredLimit): number {
  return parseFloat(String(limit)) || 0;
}
