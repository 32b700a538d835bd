/** The phone's software keyboard. A browser tells nothing about its own. */
export abstract class Keyboard {
  /** Whether the keyboard is up at this moment. */
  abstract readonly isVisible: boolean;
  /** No bar with arrows above the keys, and the page doesn't scroll by itself when they come. */
  abstract prepare(): void;
  abstract close(): void;
  /** Gives the function that ends the listening. */
  abstract onShown(listener: () => void): () => void;
  /** The same. */
  abstract onHidden(listener: () => void): () => void;
}

export class BrowserKeyboard extends Keyboard {
  readonly isVisible = false;
  prepare(): void {}
  close(): void {}
  onShown(): () => void {
    return () => undefined;
  }

  onHidden(): () => void {
    return () => undefined;
  }
}
