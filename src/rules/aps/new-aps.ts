import type { ApsModel } from '../../models/aps-model';
import { AddedApStatus } from '../../reference/added-ap-status';
import type { Phrase, TextKey } from '../../reference/text-key';
import { isSerialNumberValid } from './serial-number';

const LONGEST_NAME = 49;

/** An AP that waits for its creation, or has it behind it. */
export interface NewAp {
  serialNumber: string;
  status: AddedApStatus;
  /** It was corrected or tried again after a failure. */
  shouldRetry: boolean;
  /** Why it could not be created. */
  errorMsg?: Phrase;
}

/** Blanks around a name don't count: phone keyboards add them, and nobody sees them. */
export function isApNameValid(name: string): boolean {
  const { length } = name.trim();
  return length > 0 && length <= LONGEST_NAME;
}

/** What the user enters while adding APs to a venue: those that are collected, and the one at hand. */
export class NewAps {
  /** By their names, in the order of entry. */
  readonly listOfAps = new Map<string, NewAp>();
  apSerialNumber = '';
  /** What stands in the field for the name. */
  typedName = '';
  venueId = '';

  constructor(private readonly aps: ApsModel) {}

  /** The name at hand, as it is checked and sent: without the blanks around it. */
  get apName(): string {
    return this.typedName.trim();
  }

  startAnew(): void {
    this.listOfAps.clear();
    this.clearSerialNumberAndApNameVars();
  }

  clearSerialNumberAndApNameVars(): void {
    this.apSerialNumber = this.typedName = '';
  }

  /** "AP-1", or the next that is free. */
  getAPDefaultValue(): string {
    const names = new Set(this.aps.getAll().map(({ provisioningData }) => provisioningData?.name?.trim()));
    for (let number = 1; ; number++) {
      const name = `AP-${number}`;
      if (!names.has(name) && !this.listOfAps.has(name)) return name;
    }
  }

  /** Whether the tenant has an AP of this serial number, or the list. */
  isApAlreadyAdded(): boolean {
    return this.aps.doesAPSerialExist(this.apSerialNumber) || this.isApSerialNumberAdded();
  }

  areApFieldsValid(): boolean {
    return isApNameValid(this.apName) && isSerialNumberValid(this.apSerialNumber);
  }

  /** Why the AP at hand can't stand on the list. */
  problemOfNewAp(): TextKey | undefined {
    if (this.isNameAlreadyInVenue() || this.listOfAps.has(this.apName))
      return 'THIS_AP_NAME_ALREADY_EXISTS_IN_THIS_VENUE';
    if (!isSerialNumberValid(this.apSerialNumber)) return 'ENTER_VALID_SERIAL_NUMBER';
    if (!isApNameValid(this.apName)) return 'AP_NAME_OR_SERIAL_NUMBER_NOT_VALID';
    return this.isApAlreadyAdded() ? 'SERIAL_NUMBER_ALREADY_REGISTERED' : undefined;
  }

  addNewApToList(): void {
    const { apSerialNumber: serialNumber } = this;
    this.listOfAps.set(this.apName, { serialNumber, status: AddedApStatus.PENDING, shouldRetry: false });
  }

  /** Why the failed AP of this name can't have the name and the serial number at hand. */
  problemOfFailedAp(formerName: string): TextKey | undefined {
    const { apName, apSerialNumber } = this;
    if (!isSerialNumberValid(apSerialNumber)) return 'ENTER_VALID_SERIAL_NUMBER';
    const isOwnNumber = apSerialNumber === this.listOfAps.get(formerName)!.serialNumber;
    if (this.aps.doesAPSerialExist(apSerialNumber) || (!isOwnNumber && this.isApSerialNumberAdded()))
      return 'SERIAL_NUMBER_ALREADY_REGISTERED';
    if (!isApNameValid(apName)) return 'AP_NAME_OR_SERIAL_NUMBER_NOT_VALID';
    const isNameTaken = this.isNameAlreadyInVenue() || (apName !== formerName && this.listOfAps.has(apName));
    return isNameTaken ? 'THIS_AP_NAME_ALREADY_EXISTS_IN_THIS_VENUE' : undefined;
  }

  /** Gives the failed AP of this name the name and the serial number at hand. With a new name it comes last. */
  updateFailedApDetails(formerName: string): NewAp {
    const { apName, apSerialNumber: serialNumber } = this;
    const ap = Object.assign(this.listOfAps.get(formerName)!, { serialNumber, shouldRetry: true });
    if (apName !== formerName) this.listOfAps.delete(formerName);
    this.listOfAps.set(apName, ap);
    return ap;
  }

  /** Also those that were created at a later try. */
  getFailedAps(): [name: string, ap: NewAp][] {
    return [...this.listOfAps].filter(([, { shouldRetry, status }]) => shouldRetry || status === AddedApStatus.FAILURE);
  }

  getNumberOfFailedAps(): number {
    return this.getApsByStatus(AddedApStatus.FAILURE).length;
  }

  getNumberOfApsAddedSuccessfuly(): number {
    return this.getApsByStatus(AddedApStatus.SUCCESS).length;
  }

  private getApsByStatus(status: AddedApStatus): NewAp[] {
    return [...this.listOfAps.values()].filter((ap) => ap.status === status);
  }

  private isApSerialNumberAdded(): boolean {
    return [...this.listOfAps.values()].some(({ serialNumber }) => serialNumber === this.apSerialNumber);
  }

  private isNameAlreadyInVenue(): boolean {
    return this.aps.doesAPNameExistInVenueActiveApsList(this.venueId, this.apName);
  }
}
