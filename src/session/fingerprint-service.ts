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

  /** Calls neither off the phone, nor on an iPhone 5, which gives wrong answers. */
  async isAvailable(successCallback: () => void, errorCallback?: () => void): Promise<void> {
    if (!this.bridge.isPresent || (await this.deviceInfo.getModel()).includes('iPhone5')) return;
    if (await this.prompt.isAvailable()) successCallback();
    else errorCallback?.();
  }
}
