export enum MessageTypeEnum {
  error,
  info,
  success,
  spinner,
}

/** What the tenant layer asks the message centre to show. */
export class Message {
  constructor(
    readonly messageType = MessageTypeEnum.info,
    /** Seconds. */
    readonly timeToShow = 5,
  ) {}
}

/** Shown while an operation runs. */
export class SpinnerMessage extends Message {
  constructor(
    readonly message: string,
    timeToShow?: number,
    readonly promise?: Promise<unknown>,
    readonly modal = false,
  ) {
    super(MessageTypeEnum.spinner, timeToShow);
  }
}
