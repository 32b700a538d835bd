import type { TemplateRef, Type } from '@angular/core';
import type { Phrase, TextKey } from '../../reference/text-key';

/** What a button's handler returns when its popup shall stay open. */
export const KEEP_OPEN = Symbol('keep the popup open');

export interface PopupButton<Result> {
  text: TextKey;
  /** Stands before the text. */
  icon?: string;
  /** Its result completes the popup. */
  handler?: () => Result | PromiseLike<Result> | typeof KEEP_OPEN;
  /** As long as this is so. The body says why. */
  isDisabled?: () => boolean;
}

export interface PopupComponent {
  component: Type<unknown>;
  inputs?: Record<string, unknown>;
}

export interface PopupOptions<Result> {
  /** A phrase, or what draws the body. */
  body: Phrase | PopupComponent | TemplateRef<unknown>;
  title?: Phrase;
  /** What screen readers call a popup without a title whose body is no phrase. */
  name?: Phrase;
  /** One button confirms unless it is "CANCEL" or "ABORT"; of several the second confirms. Without any there is "OK". */
  buttons?: PopupButton<Result>[];
  /** Shows the popup also while `shouldShowPopups` is off. */
  forceShow?: boolean;
  /** Only a button closes the popup, and neither a tap beside it nor the back key: what it tells is told once. */
  needsButton?: boolean;
  /** A tap beside the popup closes it, too: for one that offers or shows something, and then leaves all as it was. */
  canBeTappedAway?: boolean;
  /** Tells how far something is: the body closes the popup at its end. Until then only a button does, if there is one. */
  endsByItself?: boolean;
  /** The confirming button deletes something. */
  danger?: boolean;
}

/** The body as a phrase, if it is one. */
export function phraseOf(body: PopupOptions<unknown>['body']): Phrase | undefined {
  return typeof body === 'string' || 'key' in body || 'plain' in body ? body : undefined;
}

/** A popup from its request to its end. A component inside it may inject this and close it with a result. */
export class OpenPopup<Result = unknown> {
  isClosed = false;
  readonly closed: Promise<{ result?: Result | PromiseLike<Result> }>;
  private complete!: (end: { result?: Result | PromiseLike<Result> }) => void;

  constructor(readonly options: PopupOptions<Result>) {
    this.closed = new Promise((resolve) => (this.complete = resolve));
  }

  close(result?: Result | PromiseLike<Result>): void {
    this.isClosed = true;
    this.complete({ result });
  }
}
