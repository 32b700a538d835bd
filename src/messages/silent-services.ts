import { Injectable } from '@angular/core';

// Beside the message centre, these three stand ready for the layers below. On a phone they are silent as well: the screens
// tell the user, through `MessageHandlingService`.

@Injectable({ providedIn: 'root' })
export class DialogFactory {
  showErrorMessage(..._message: unknown[]): void {}
  showInfoMessage(..._message: unknown[]): void {}
}

@Injectable({ providedIn: 'root' })
export class Notification {
  info(..._message: unknown[]): void {}
  success(..._message: unknown[]): void {}
}

@Injectable({ providedIn: 'root' })
export class SessionService {
  update(): void {}
}
