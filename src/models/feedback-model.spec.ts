/*
 * Sends feedback through the model, and checks what the service received and which answers count
 * as failure.
 */
import { TestBed } from '@angular/core/testing';
import { openTenant } from '../tenant/testing/tenant-session';
import { FeedbackModel } from './feedback-model';

it('feedback arrives, also from those who may only look', async () => {
  const { service } = await openTenant('rita@example.com', 'heron');
  await TestBed.inject(FeedbackModel).create('mobile', 'More light');
  expect(await service.control('GET', 'requests?path=send-feedback')).toMatchObject({
    requests: [{ body: { 'visited-page': 'mobile', 'feedback-text': 'More light' } }],
  });
});

// Status 200 alone proves nothing: a failed result, a missing one and an empty answer must all
// reject, so that nobody is thanked for feedback that was lost.
it.each([{ 'action result': 'FAILED' }, {}, null])('feedback has not arrived when the answer is %j', async (body) => {
  const { service } = await openTenant('anna@example.com', 'heron');
  await service.control('POST', 'faults', { method: 'POST', path: 'send-feedback', body });
  await expect(TestBed.inject(FeedbackModel).create('mobile', 'More light')).rejects.toMatchObject({ status: 200 });
});
