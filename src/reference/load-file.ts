/** A file of the app could not be loaded. */
export class FileMissing extends Error {
  constructor(
    cause: unknown,
    /** It isn't the first one. Older browsers remember a failed file, and what needs it fails until the page is loaded anew. */
    readonly isAgain: boolean,
  ) {
    super('A file of the app could not be loaded', { cause });
  }
}

let hasFailed = false;

/** For every `import()` whose failure the user shall hear of: `MessageHandlingService` knows what to say. */
export async function loadFile<Loaded>(load: () => Promise<Loaded>): Promise<Loaded> {
  try {
    return await load();
  } catch (error) {
    const isAgain = hasFailed;
    hasFailed = true;
    throw new FileMissing(error, isAgain);
  }
}
