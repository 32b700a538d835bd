/** The service refuses the session: the user is told centrally, and who meets this says nothing more. */
export class SessionEnded extends Error {}
