import { inject } from '@angular/core';
import {
  BarcodeFormat,
  BarcodeScanner as ScannerPlugin,
  GoogleBarcodeScannerModuleInstallState as InstallState,
} from '@capacitor-mlkit/barcode-scanning';
import type { BarcodeScanner, Scan } from '../barcode-scanner';
import { PhoneBridge } from '../phone-bridge';
import { endOf } from './end-of';

const FORMATS = [BarcodeFormat.Code39, BarcodeFormat.Code128];
const CANCELLED = 'scan canceled.';
/** Without a connection the phone pauses, and goes on by itself once there is one: so long nobody can wait. */
const GIVEN_UP = [InstallState.CANCELED, InstallState.FAILED, InstallState.DOWNLOAD_PAUSED];

export class PhoneBarcodeScanner implements BarcodeScanner {
  readonly isPresent = true;
  private readonly phone = inject(PhoneBridge);
  private isRunning = false;

  async prepare(): Promise<void> {
    if (this.phone.platform !== 'android') return;
    const { available } = await ScannerPlugin.isGoogleBarcodeScannerModuleAvailable();
    if (!available) await installModule();
  }

  async scan(): Promise<Scan> {
    if (this.isRunning) return 'already running';
    this.isRunning = true;
    try {
      const { barcodes } = await ScannerPlugin.scan({ formats: FORMATS });
      return { code: barcodes[0]?.rawValue ?? '' };
    } catch (error) {
      if (error instanceof Error && error.message === CANCELLED) return 'cancelled';
      return (await isForbidden()) ? 'not allowed' : 'failed';
    } finally {
      this.isRunning = false;
    }
  }
}

/** What the phone says of a scan that wasn't allowed differs; what it says of the permission doesn't. */
async function isForbidden(): Promise<boolean> {
  return (await ScannerPlugin.checkPermissions()).camera === 'denied';
}

/** The plug-in's own promise completes when the installation begins. */
function installModule(): Promise<void> {
  let stopListening: () => void;
  const end = new Promise<void>((resolve, reject) => {
    const listening = ScannerPlugin.addListener('googleBarcodeScannerModuleInstallProgress', ({ state }) => {
      if (state === InstallState.COMPLETED) resolve();
      if (GIVEN_UP.includes(state)) reject(new Error('No scanner'));
    });
    stopListening = endOf(listening);
    listening.then(() => ScannerPlugin.installGoogleBarcodeScannerModule()).catch(reject);
  });
  return end.finally(() => stopListening());
}
