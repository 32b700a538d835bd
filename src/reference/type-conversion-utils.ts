// No screen uses what follows yet.

export class TypeConversionUtils {
  /** "true" and "false" in any letter case; nothing for any other text. */
  static stringToBoolean(text: string): boolean | undefined {
    switch (text.toLowerCase()) {
      case 'true':
        return true;
      case 'false':
        return false;
      default:
        return undefined;
    }
  }
}
