/** Overall state of an element. The names are used as texts. */
export enum Status {
  ALL_IS_WELL,
  SETUP,
  TEMPORARILY_DEGRADED,
  NEEDS_ATTENTION,
}
