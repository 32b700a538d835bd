/** What a data URL holds, in base64. */
export function base64In(dataUrl: string): string {
  return dataUrl.slice(dataUrl.indexOf(',') + 1).replace(/[\r\n]/g, '');
}
