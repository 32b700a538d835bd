/** What the message centre is asked to show while an operation runs. */
export class SpinnerMessage {
  constructor(
    readonly message: string,
    /** Seconds. */
    readonly timeToShow = 5,
    readonly promise?: Promise<unknown>,
    readonly modal = false,
  ) {}
}
