/** The messages that the cloud service pushes to this phone. */
export abstract class PushMessages {
  /** Gives the token under which the phone can be reached. Rejects when the user or the phone's system refuses. */
  abstract register(): Promise<string>;
  /** The token that the phone had reaches nobody from now on. */
  abstract unregister(): Promise<void>;
  /** Gets the text of each message that arrives while the app is in use. Replaces the listener before. */
  abstract onReceived(listener: (text: string) => void): void;
}

/** For browsers, and for packages without an account for push messages. */
export class WithoutPushMessages extends PushMessages {
  async register(): Promise<string> {
    throw new Error('Push messages reach nobody here');
  }

  async unregister(): Promise<void> {}
  onReceived(): void {}
}
