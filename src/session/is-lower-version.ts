/**
 * Orders two version texts: both are split into three numbers and a pre-release, and the
 * pre-release counts only when the numbers are equal.
 */
const VERSION = /^v?(\d+)(?:\.(\d+))?(?:\.(\d+))?(?:-([\w.-]+))?(?:\+[\w.-]+)?$/;

/** Compares versions such as "2.4.0" and "2.4.0-beta.2". A missing part counts as 0; other texts make it throw. */
export function isLowerVersion(version: string, than: string): boolean {
  const [left, right] = [partsOf(version), partsOf(than)];
  const difference = left.numbers.map((number, place) => number - right.numbers[place]!).find((part) => part !== 0);
  if (difference !== undefined) return difference < 0;
  // A pre-release comes before its release: "2.4.0-beta.2" is lower than "2.4.0". Two equal
  // releases give false.
  if (!left.preRelease || !right.preRelease) return left.preRelease !== '' && right.preRelease === '';
  // Numeric order puts "beta.2" before "beta.10".
  return left.preRelease.localeCompare(right.preRelease, 'en', { numeric: true }) < 0;
}

function partsOf(version: string): { numbers: number[]; preRelease: string } {
  const parts = VERSION.exec(version);
  if (!parts) throw new Error(`"${version}" is no version`);
  return { numbers: parts.slice(1, 4).map((part) => Number(part ?? 0)), preRelease: parts[4] ?? '' };
}
