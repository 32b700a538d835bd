import { vi } from 'vitest';

/** Waits until the check passes, and gives what it gives. A busy machine may take its time, so the limit is long. */
export function waitFor<T>(check: () => T | Promise<T>): Promise<T> {
  return vi.waitFor(check, { timeout: 60_000 });
}
