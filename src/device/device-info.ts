/** Which phone this is. */
export abstract class DeviceInfo {
  /** The same for as long as the app is installed. */
  abstract getId(): Promise<string>;
  /** As its maker names it, such as "iPhone13,4". */
  abstract getModel(): Promise<string>;
}

export class BrowserDeviceInfo extends DeviceInfo {
  /** All browsers share this one: nothing tells them apart. */
  async getId(): Promise<string> {
    return '{{UUIDv4}}';
  }

  async getModel(): Promise<string> {
    return '';
  }
}
