import { inject, Injectable } from '@angular/core';
import { BiometricPrompt } from '../device/biometric-prompt';
import { DeviceInfo } from '../device/device-info';
import { PhoneBridge } from '../device/phone-bridge';

/** Whether the user can be offered to sign in with a finger or a face. */
@Injectable({ providedIn: 'root' })
export class FingerprintService {
  private readonly bridge = inject(PhoneBridge);
  private readonly deviceInfo = inject(DeviceInfo);
  private readonly prompt = inject(BiometricPrompt);

  /** Undefined when nothing can be said: off the phone, and on an iPhone 5, which gives wrong answers. */
  async isAvailable(): Promise<boolean | undefined> {
    if (!this.bridge.isPresent || (await this.deviceInfo.getModel()).includes('iPhone5')) return undefined;
    return this.prompt.isAvailable();
  }
}
