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
}

/** Whether the service has refused with these words. They are given in lower case. */
export function isRefusedAs(words: string, error: unknown): boolean {
  return error instanceof RequestFailed && error.message.toLowerCase().includes(words);
}
