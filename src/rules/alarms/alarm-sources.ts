import { inject, Injectable } from '@angular/core';
import { ApsModel } from '../../models/aps-model';
import { StringUtils } from '../../reference/string-utils';
import type { Ap } from '../../tenant/tree/tenant-tree';
import { ApsByMacAddress } from '../aps/aps-by-mac-address';
import { isSerialNumberValid } from '../aps/serial-number';

/** Finds the AP that has raised an alarm. The alarm names it by its MAC address or serial number, or has another text there. */
@Injectable({ providedIn: 'root' })
export class AlarmSources {
  private readonly aps = inject(ApsModel);
  private readonly apsByMacAddress = inject(ApsByMacAddress);

  /** Once it is known which one it is. Cheap enough to be asked for each row whenever a page is drawn. */
  find(source: string): Ap | undefined {
    return isSerialNumberValid(source) ? this.aps.getOne(source) : this.apsByMacAddress.find(source);
  }

  /** Has `find` know the address from now on, if the service does. It never fails. */
  learn(macAddress: string): Promise<void> {
    return this.apsByMacAddress.learn(macAddress);
  }

  /** The tenant's record of the AP. The answer also tells the tree the MAC address. */
  async fetch(macAddress: string): Promise<Ap | undefined> {
    const found = await this.aps.getApByMacAddress(macAddress.toUpperCase());
    return found && this.aps.getOne(found.serialNumber);
  }
}

export function namesAp(source: string): boolean {
  return StringUtils.isValidMacAddress(source) || isSerialNumberValid(source);
}
