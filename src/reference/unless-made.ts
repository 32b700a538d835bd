import { Refused } from './refused';
import { SessionEnded } from './session-ended';

/**
 * For a change that has failed, but may have been made all the same, its answer lost: `isMade` finds that out. Where it can't,
 * the change has failed. It may also find a reason that the user is told: `ItemGone`, or another refusal.
 */
export async function unlessMade(change: Promise<unknown>, isMade: () => Promise<boolean>): Promise<void> {
  try {
    await change;
  } catch (error) {
    // What a rule has refused was never sent.
    if (error instanceof SessionEnded || error instanceof Refused) throw error;
    const isDone = await isMade().catch((unknown: unknown) => {
      if (unknown instanceof SessionEnded || unknown instanceof Refused) throw unknown;
      return false;
    });
    if (!isDone) throw error;
  }
}
