import { SilentMessageCenter } from './silent-message-center';

it('passes a failure on as it came, without asking the custom handler', async () => {
  const customErrorHandler = vi.fn(() => true);
  const error = { data: 'refused' };
  await expect(new SilentMessageCenter().defaultErrorHandler(customErrorHandler, error)).rejects.toBe(error);
  expect(customErrorHandler).not.toHaveBeenCalled();
});
