/**
 * The service has refused a request, or there is no answer that makes sense. `message` is the service's own text: empty where
 * it gave none, and whenever it is busy (503).
 */
export class RequestFailed extends Error {
  constructor(
    /** Of the reply; 0 where none came. */
    readonly status: number,
    readonly url: string,
    message?: string,
  ) {
    super(message);
  }

  /** Whether the service's text has these words, in lower case. */
  says(words: string): boolean {
    return this.message.toLowerCase().includes(words);
  }
}
