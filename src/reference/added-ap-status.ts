/** State of one AP in a batch of APs that are being added. */
export enum AddedApStatus {
  IN_PROGRESS,
  SUCCESS,
  FAILURE,
  PENDING,
  ABORTED,
}
