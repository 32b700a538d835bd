import type { SpinnerMessage } from './spinner-message';

/** To whom the tenant layer reports progress and failures. The app provides it. */
export abstract class MessageCenter {
  /** Gives the handle that `cancelDelayedSpinner` takes. */
  abstract spinnerDelayed(message: SpinnerMessage): unknown;
  abstract cancelDelayedSpinner(spinner: unknown): void;
  abstract infoDialog(text: string): void;
  /** An error that it hasn't dealt with is passed on. */
  abstract defaultErrorHandler(error: unknown): Promise<unknown>;
  /** The failure of a tenant's load goes on to the caller once this has completed. */
  abstract loadingTenantError(): Promise<void>;
}
