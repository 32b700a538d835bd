/*
 * Reads the phone's identifier and model from the plug-in, anew at each call.
 */
import { Device } from '@capacitor/device';
import { DeviceInfo } from '../device-info';

export class PhoneDeviceInfo extends DeviceInfo {
  async getId(): Promise<string> {
    return (await Device.getId()).identifier;
  }

  async getModel(): Promise<string> {
    return (await Device.getInfo()).model;
  }
}
