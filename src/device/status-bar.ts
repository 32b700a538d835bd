/** The strip with clock and battery above the app. */
export abstract class StatusBar {
  /** The colour as "#rrggbb". */
  abstract show(color: string, hasLightText: boolean): void;
}

export class BrowserStatusBar extends StatusBar {
  show(): void {}
}
