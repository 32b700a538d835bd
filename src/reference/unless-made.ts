import { SessionEnded } from './session-ended';

/** For a change that has failed, but may have been made all the same, its answer lost: `isMade` finds that out. */
export async function unlessMade(change: Promise<unknown>, isMade: () => Promise<boolean>): Promise<void> {
  try {
    await change;
  } catch (error) {
    if (error instanceof SessionEnded || !(await isMade())) throw error;
  }
}
