/** What a network does on one day of the week. The names are stored as the day's choice. */
export enum DateTimeSchedulerStatus {
  ON_ALL_DAY,
  OFF_ALL_DAY,
  SET_CUSTOM_RANGES,
}

/** What a network does during the week. */
export enum DateTimeSelection {
  AlwaysON,
  /** 08:00 to 18:00. */
  EightToSixEveryDayPreset,
  /** 08:00 to 24:00. */
  EightToMidnightEveryDayPreset,
  /** 08:00 to 18:00 from Monday to Friday, off on Saturday and Sunday. */
  EightToSixWeekdays,
  /** Each day has its own choice. */
  Custom,
}

export class Days {
  static readonly saturday = 'saturday';
  static readonly sunday = 'sunday';
  static readonly monday = 'monday';
  static readonly tuesday = 'tuesday';
  static readonly wednesday = 'wednesday';
  static readonly thursday = 'thursday';
  static readonly friday = 'friday';
}
