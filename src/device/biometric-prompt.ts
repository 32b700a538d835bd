/** The phone's own question for a finger or a face. */
export abstract class BiometricPrompt {
  /** The phone can ask, and its owner has shown it a finger or a face before. */
  abstract isAvailable(): Promise<boolean>;
  /** True when the owner was recognised, false when the question was cancelled. Anything else rejects. */
  abstract ask(): Promise<boolean>;
}

export class BrowserBiometricPrompt extends BiometricPrompt {
  async isAvailable(): Promise<boolean> {
    return false;
  }

  async ask(): Promise<boolean> {
    return false;
  }
}
