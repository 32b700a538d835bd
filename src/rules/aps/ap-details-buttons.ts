import type { ApStatus } from '../../reference/ap-status-service';

/** What can be done with an AP from its details. */
export enum ApDetailsButtons {
  Reboot,
  Troubleshoot,
  EditAp,
}

const { EditAp, Reboot, Troubleshoot } = ApDetailsButtons;

const BUTTONS: Record<ApStatus, readonly ApDetailsButtons[]> = {
  Operational: [EditAp, Reboot],
  Critical: [Troubleshoot],
  Offline: [EditAp],
  Attention: [EditAp],
  Error: [EditAp],
};

/** In the order in which they are shown. Whoever may only look has none. */
export function buttonsOfAp(status: ApStatus, isReadOnly: boolean): readonly ApDetailsButtons[] {
  return isReadOnly ? [] : BUTTONS[status];
}
