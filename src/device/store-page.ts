/** The page of an app in the phone's app store. */
export abstract class StorePage {
  /** The id is that of the phone's own store. */
  abstract open(storeId: string): void;
}

export class BrowserStorePage extends StorePage {
  open(): void {}
}
