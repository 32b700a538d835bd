import { Component, DestroyRef, inject } from '@angular/core';
import { BarcodeScanner } from '../../../device/barcode-scanner';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import type { ScreenName } from '../../../navigation/screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { UnsavedChanges } from '../../../navigation/unsaved-changes';
import { ViewSlot } from '../../../navigation/view-slot';
import { AddedApStatus } from '../../../reference/added-ap-status';
import type { Phrase, TextKey } from '../../../reference/text-key';
import { ApsMaModel } from '../../../rules/aps/aps-ma-model';
import { type NewAp, NewAps } from '../../../rules/aps/new-aps';
import { isSerialNumberValid } from '../../../rules/aps/serial-number';
import { AnalyticsService } from '../../../session/analytics-service';
import { CreationPopups } from './creation-popups';
import { NotASerialNumber } from './not-a-serial-number';

type AddingStep = 'app.add-access-point.manual-entering' | 'app.add-access-point.success';

const STEPS = 'app.add-access-point.';

/** The frame in which the user adds APs to a venue. It holds what was entered, reads bar codes, and has the APs created. */
@Component({ selector: 'app-add-access-points', imports: [ViewSlot], template: '<app-view-slot />' })
export class AddAccessPointsController extends State<'app.add-access-point'> {
  private readonly analytics = inject(AnalyticsService);
  private readonly aps = inject(ApsMaModel);
  private readonly creation = inject(CreationPopups);
  private readonly destroyRef = inject(DestroyRef);
  private readonly messages = inject(MessageHandlingService);
  private readonly scanner = inject(BarcodeScanner);
  private readonly transition = inject(TransitionService);
  private readonly unsavedChanges = inject(UnsavedChanges);

  readonly newAps = new NewAps(this.aps);
  readonly canScan = this.scanner.isPresent;

  constructor() {
    super();
    // Who has no connection in the meantime still sees what has become of the APs.
    this.transition.loadAhead(['app.add-access-point.success', 'app.add-access-point.edit-failed-ap']);
  }

  /** For the steps on which the X would lose the APs that are collected. */
  askBeforeLeaving(): void {
    const areLost = (next: ScreenName) => this.newAps.listOfAps.size > 0 && !next.startsWith(STEPS);
    this.unsavedChanges.askBeforeLeaving(areLost, () => this.unsavedChanges.mayFlowBeDiscarded());
  }

  /** Puts the AP at hand on the list, and goes on to the next one or has all of them created. */
  async click(stateName: AddingStep): Promise<void> {
    const { newAps } = this;
    const problem = newAps.problemOfNewAp();
    if (problem) {
      this.tell(problem);
      return;
    }
    const { apSerialNumber: apId, venueId } = newAps;
    if (stateName === 'app.add-access-point.success') {
      newAps.addNewApToList();
      if (await this.create(newAps.listOfAps)) this.transition.stateGo(stateName, { apId, venueId });
    } else {
      // Where the next step can't be loaded, the fields stay as they are.
      const beforeTransitCallback = () => {
        newAps.addNewApToList();
        newAps.clearSerialNumberAndApNameVars();
      };
      this.transition.stateGo(stateName, { id: venueId, apId }, { beforeTransitCallback });
    }
  }

  /**
   * Tries again to create the failed AP of this name, with the name and the serial number at hand. True once the AP says what
   * has become of it; else the user was told why not.
   */
  async retry(formerName: string): Promise<boolean> {
    const { newAps } = this;
    const { apName, apSerialNumber, venueId } = newAps;
    // The former try may have made it, and only its answer was lost.
    const look = () => this.aps.isAdded(venueId, apName, apSerialNumber);
    const found = await this.messages.attempt(creating(1), look);
    if (!found) return false;
    const problem = found.result ? undefined : newAps.problemOfFailedAp(formerName);
    if (problem) {
      this.tell(problem);
      return false;
    }
    const ap = newAps.updateFailedApDetails(formerName);
    if (!found.result) return this.create(new Map([[apName, ap]]));
    Object.assign(ap, { status: AddedApStatus.SUCCESS, errorMsg: undefined });
    return true;
  }

  async scanBarcode(): Promise<void> {
    const { newAps } = this;
    this.analytics.trackView('Scan Serial Number of AP');
    newAps.apSerialNumber = '';
    const prepare = () => this.scanner.prepare();
    if (!(await this.messages.attempt('PREPARING_SCANNER', prepare, 'SCAN_UNSUCCESSFUL'))) return;
    const scan = await this.scanner.scan();
    // The session may have ended behind the scanner.
    if (this.destroyRef.destroyed) return;
    if (scan === 'cancelled' || scan === 'already running') return;
    if (scan === 'not allowed' || scan === 'failed') {
      if (scan === 'not allowed')
        await this.messages.showPopup({ body: 'PLEASE_ENABLE_CAMERA_PERMISSION_IN_THE_APP_SETTINGS_TO_CONTINUE' });
      this.tell('SCAN_UNSUCCESSFUL');
      return;
    }
    const serialNumber = scan.code.trim();
    if (isSerialNumberValid(serialNumber)) newAps.apSerialNumber = serialNumber;
    else if (await this.isRescanWanted()) await this.scanBarcode();
  }

  tell(problem: TextKey): void {
    void this.messages.showPopup({ body: problem });
  }

  /** False when the session ended meanwhile. */
  private create(aps: ReadonlyMap<string, NewAp>): Promise<boolean> {
    const { venueId } = this.newAps;
    const create = (name: string, { serialNumber }: NewAp) => this.aps.addAp(venueId, name, serialNumber);
    return this.creation.follow(creating(aps.size), aps, create);
  }

  private async isRescanWanted(): Promise<boolean> {
    const answer = await this.messages.showPopup({
      title: 'SERIAL_NUMBER_NOT_VALID',
      body: { component: NotASerialNumber },
      buttons: [{ text: 'RESCAN', handler: () => true }, { text: 'ENTER_MANUALLY' }],
    });
    return answer === true;
  }
}

function creating(apsCountToCreate: number): Phrase {
  return { key: 'CREATING_ACCESS_POINTS_POPUP_TITLE', values: { apsCountToCreate } };
}
