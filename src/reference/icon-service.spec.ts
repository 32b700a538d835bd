import { IconService } from './icon-service';

describe('IconService', () => {
  const service = new IconService();

  it.each([
    ['iOS 17.2', 'icon-vantel-apple'],
    ['Mac OS X', 'icon-mac-os'],
    ['macOS', 'icon-help'],
    ['Kindle Fire (Android)', 'qx-icon-android icon-vantel-android'],
    ['Chrome OS', 'icon-chrome'],
    [undefined, 'icon-help'],
  ])('shows the operating system %s as %s', (os, icon) => {
    expect(service.getOsIcon(os)).toBe(icon);
  });

  it.each([
    ['CRITICAL', 'qx-icon-severity-critical icon-error'],
    ['unknown', 'icon-warning'],
    [3, 'icon-warning'],
  ])('shows the severity %s as %s', (severity, icon) => {
    expect(service.getSeverityIcon(severity)).toBe(icon);
  });
});
