/** The still picture that the phone's system shows until the page is there. */
export abstract class NativeSplash {
  abstract show(): void;
  abstract hide(): void;
}

export class BrowserNativeSplash extends NativeSplash {
  show(): void {}
  hide(): void {}
}
