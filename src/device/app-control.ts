/** The app as the phone's system sees it. */
export abstract class AppControl {
  /** Ends the app. False where there is nothing to end: in a browser. */
  abstract exit(): boolean;
}

export class BrowserAppControl extends AppControl {
  exit(): boolean {
    return false;
  }
}
