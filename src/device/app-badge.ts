/** The count on the app's icon. */
export abstract class AppBadge {
  abstract clear(): void;
}

export class BrowserAppBadge extends AppBadge {
  clear(): void {}
}
