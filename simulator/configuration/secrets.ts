import { namesBelow, placeAt } from './places';
import { entries, isRecord, keyOf, member } from './records';

const secretNames = new Set(['psk-passphrase', 'shared-secret', 'recovery-wlan-psk']);

/** Stands for every secret in replies. It is shorter than any passphrase may be. */
const MASK = '*****';

/** For JSON.stringify: writes the mask in place of secrets. */
export function hideSecrets(name: string, value: unknown): unknown {
  return secretNames.has(name) && value !== undefined ? MASK : value;
}

/** Puts the secrets back where a caller sent their mask. */
export function withSecrets(sent: unknown, old: unknown, names: string): unknown {
  if (Array.isArray(sent)) {
    const keys = placeAt(names)?.keys;
    if (!keys) return sent;
    return sent.map((entry) =>
      withSecrets(
        entry,
        entries(old).find((candidate) => keyOf(candidate, keys) === keyOf(entry, keys)),
        names,
      ),
    );
  }
  if (!isRecord(sent)) return sent;
  return Object.fromEntries(
    Object.entries(sent).map(([name, value]) => {
      const stored = member(old, name);
      const isMasked = secretNames.has(name) && value === MASK && stored !== undefined;
      return [name, isMasked ? stored : withSecrets(value, stored, namesBelow(names, name))];
    }),
  );
}
