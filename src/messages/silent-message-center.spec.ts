/*
 * Checks that the very same error object comes back, not a wrapped copy.
 */
import { SilentMessageCenter } from './silent-message-center';

it('passes a failure on as it came', async () => {
  const error = { data: 'refused' };
  await expect(new SilentMessageCenter().defaultErrorHandler(error)).rejects.toBe(error);
});
