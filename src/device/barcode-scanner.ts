import { Injectable } from '@angular/core';
import { PhoneBarcodeScanner } from './phone/phone-barcode-scanner';
import { phoneOrBrowser } from './phone-or-browser';

/** The text of a code, or why there is none. */
export type Scan = { code: string } | 'cancelled' | 'not allowed' | 'already running' | 'failed';

/** Reads the bar codes on the labels of APs with the phone's camera. */
@Injectable({
  providedIn: 'root',
  useFactory: () => phoneOrBrowser<BarcodeScanner>(PhoneBarcodeScanner, NoBarcodeScanner),
})
export abstract class BarcodeScanner {
  /** False in a browser: there one types. */
  abstract readonly isPresent: boolean;
  /** Some phones fetch their scanner before its first use. */
  abstract prepare(): Promise<void>;
  abstract scan(): Promise<Scan>;
}

class NoBarcodeScanner implements BarcodeScanner {
  readonly isPresent = false;

  async prepare(): Promise<void> {}

  async scan(): Promise<Scan> {
    return 'failed';
  }
}
