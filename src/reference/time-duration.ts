/** Unit of a duration. The names are text keys. */
export enum TimeDuration {
  MINUTES,
  HOURS,
  DAYS,
}

export interface TimeDurationContent {
  time: number;
  type: TimeDuration;
}
