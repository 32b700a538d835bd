/** The app as the phone's system sees it. */
export abstract class AppControl {
  /** Ends the app. False where there is nothing to end: in a browser. */
  abstract exit(): boolean;
  /** The installed version, such as "2.4.0". */
  abstract getVersion(): Promise<string>;
  /** The user has left the app and is back. Gives what takes the listener away again. */
  abstract onResumed(listener: () => void): () => void;
}

export class BrowserAppControl extends AppControl {
  exit(): boolean {
    return false;
  }

  /** Nothing is installed: this is the version that the app shows in its place. */
  async getVersion(): Promise<string> {
    return '2.0.10';
  }

  onResumed(): () => void {
    return () => undefined;
  }
}
