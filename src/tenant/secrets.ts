import { isRecord } from './tree/names';

const SECRET = /psk|passphrase|password|secret|wep-?key|token|cookie/i;

/** A copy for the log: members that hold a secret show "…". */
export function withoutSecrets(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withoutSecrets);
  if (!isRecord(value)) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, member]) => [
      name,
      SECRET.test(name) && typeof member !== 'object' ? '…' : withoutSecrets(member),
    ]),
  );
}
