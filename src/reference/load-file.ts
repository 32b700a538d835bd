/** Older browsers remember that a file could not be loaded: what needs it fails until the page is loaded anew. */
export class FileMissing extends Error {
  constructor(cause: unknown) {
    super('A file of the app could not be loaded', { cause });
  }
}

/** For every `import()` whose failure the user shall hear of: `MessageHandlingService` knows what to say. */
export async function loadFile<Loaded>(load: () => Promise<Loaded>): Promise<Loaded> {
  try {
    return await load();
  } catch (error) {
    throw new FileMissing(error);
  }
}
