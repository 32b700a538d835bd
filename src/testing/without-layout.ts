import { vi } from 'vitest';

/** Nothing is laid out in unit tests, so nothing ever changes its size. `vi.unstubAllGlobals()` takes it back. */
export function stubResizeObserver(): void {
  vi.stubGlobal(
    'ResizeObserver',
    class {
      observe = () => undefined;
      disconnect = () => undefined;
    },
  );
}
