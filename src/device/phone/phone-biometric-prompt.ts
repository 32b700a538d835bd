/*
 * Asks for the finger or face through the plug-in and turns its outcome into true, false or a
 * rejection.
 */
import { BiometricAuth, BiometryError, BiometryErrorType } from '@aparajita/capacitor-biometric-auth';
import { BiometricPrompt } from '../biometric-prompt';

const CANCELLED = [BiometryErrorType.userCancel, BiometryErrorType.appCancel, BiometryErrorType.systemCancel];

export class PhoneBiometricPrompt extends BiometricPrompt {
  async isAvailable(): Promise<boolean> {
    return (await BiometricAuth.checkBiometry()).isAvailable;
  }

  async ask(): Promise<boolean> {
    try {
      // No button for the phone's passcode: there is the sign-in form.
      await BiometricAuth.authenticate({ iosFallbackTitle: '' });
      return true;
    } catch (error) {
      // Whoever cancels, user, app or system, gives false. Other errors, such as a lockout after
      // failed tries, go on to the caller.
      if (error instanceof BiometryError && CANCELLED.includes(error.code)) return false;
      throw error;
    }
  }
}
