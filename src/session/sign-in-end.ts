/** Thrown to end a sign-in before its time. */
export class SignInEnd {
  /** Runs once the busy overlay is off; there is none when the user knows already why it ended. */
  constructor(readonly whatFollows?: () => void) {}
}
