import { Injectable } from '@angular/core';
import { MessageCenter } from '../tenant/message-center';

/** Shows nothing and passes every failure on: the screens tell the user, through `MessageHandlingService`. */
@Injectable()
export class SilentMessageCenter extends MessageCenter {
  spinnerDelayed(): void {}

  cancelDelayedSpinner(): void {}

  infoDialog(): void {}

  defaultErrorHandler(error: unknown): Promise<never> {
    return Promise.reject(error);
  }

  async loadingTenantError(): Promise<void> {}
}
