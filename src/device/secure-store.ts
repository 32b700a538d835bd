/** The phone's encrypted store of texts. */
export abstract class SecureStore {
  /** Called once, before anything is read or written. False where there is no such store. */
  abstract open(name: string): Promise<boolean>;
  /** Null for a key that was never written. */
  abstract read(key: string): Promise<string | null>;
  abstract write(key: string, value: string): Promise<void>;
}

/** A browser has no place for secrets: nothing is kept. */
export class BrowserSecureStore extends SecureStore {
  async open(): Promise<boolean> {
    return false;
  }

  async read(): Promise<null> {
    return null;
  }

  async write(): Promise<void> {}
}
