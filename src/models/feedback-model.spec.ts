import { TestBed } from '@angular/core/testing';
import { openTenant } from '../tenant/testing/tenant-session';
import { FeedbackModel } from './feedback-model';

it('feedback arrives, also from those who may only look', async () => {
  const { service } = await openTenant('rita@example.com', 'heron');
  expect(await TestBed.inject(FeedbackModel).create('mobile', 'More light')).toEqual({ 'action result': 'OK' });
  expect(await service.control('GET', 'requests?path=send-feedback')).toMatchObject({
    requests: [{ body: { 'visited-page': 'mobile', 'feedback-text': 'More light' } }],
  });
});
