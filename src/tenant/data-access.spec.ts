/*
 * Pins down how a reply of the tenant's server becomes a value or one of two errors, and what a
 * request carries on its way. The table runs against the test service, with a fault planted for
 * one path. The tests after it use Angular's HTTP testing backend instead, where they can look at
 * headers, let time pass and answer by hand.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { RequestFailed } from '../reference/request-failed';
import { SessionEnded } from '../reference/session-ended';
import { DataAccess, NcsREST } from './data-access';
import { Logger } from './logger';
import { MessageCenter } from './message-center';
import { HAS_TIME_LIMIT } from './request-context';
import { openTenant } from './testing/tenant-session';

/**
 * Two errors, of which only the first may show up: the expected message is 'bad', not 'worse'.
 */
const errorEntry = { error: [{ 'error-message': 'bad', 'error-tag': 'invalid-value' }, { 'error-message': 'worse' }] };
const page = '<!DOCTYPE html><title>Oops</title>';
const url = expect.stringContaining('heron/venues/venue') as string;
const failed = (status: number, message = '') => ({ reason: new RequestFailed(status, url, message) });

describe('a request', () => {
  // The status alone decides for 401 and 403, and a 503 loses its message even when the body has
  // one. An error document turns a reply of status 200 into a failure, while a page of HTML with
  // that status is passed on as text. A lost connection has status 0.
  it.each([
    ['401', { status: 401, body: { errors: errorEntry } }, { reason: new SessionEnded() }],
    ['403', { status: 403 }, { reason: new SessionEnded() }],
    ['503 with a reason', { status: 503, body: { errors: errorEntry } }, failed(503)],
    ['one error document', { status: 409, body: { errors: errorEntry } }, failed(409, 'bad')],
    ['the other error document', { status: 400, body: { 'vantel-tnb:errors': errorEntry } }, failed(400, 'bad')],
    ['errors in place of an answer', { body: { errors: errorEntry } }, failed(200, 'bad')],
    ['an empty error document', { status: 400, body: { errors: { error: [] } } }, failed(400)],
    ['a failure with a page', { status: 500, body: page, type: 'text/html' }, failed(500)],
    ['a success with a page', { body: page, type: 'text/html' }, { value: page }],
    ['an empty reply', { body: '' }, { value: null }],
    ['a lost connection', { drop: true }, failed(0)],
  ])('answered by %s', async (_, fault, outcome) => {
    const { service, ask } = await openTenant('anna@example.com', 'heron');
    await service.control('POST', 'faults', { method: 'GET', path: 'venue$', ...fault });
    // `allSettled` turns both outcomes into an object with `value` or `reason`, so one comparison
    // serves successes and failures alike.
    const [result] = await Promise.allSettled([ask('api/running/tenants/tenant/heron/venues/venue')]);
    expect(result).toMatchObject(outcome);
  });

  describe('on its way', () => {
    let http: HttpTestingController;
    let dataAccess: DataAccess;

    beforeEach(() => {
      TestBed.configureTestingModule({
        providers: [provideHttpClient(), provideHttpClientTesting(), { provide: MessageCenter, useValue: {} }],
      });
      http = TestBed.inject(HttpTestingController);
      dataAccess = TestBed.inject(DataAccess);
      dataAccess.setBaseUrlPath('https://example.com/t/my-api/');
    });

    it('names the media types of the datastore there and nowhere else', () => {
      const types = { Accept: NcsREST.data, ContentType: NcsREST.operation };
      // The request is under way as soon as `post` returns, since `makeRequest` runs without a
      // pause up to its first `await`. That's why `expectOne` finds it at once. The promise is
      // never settled here, hence the `void`.
      void dataAccess.post('api/running/x', { a: 1 }, types);
      const stored = http.expectOne('https://example.com/t/my-api/api/running/x').request;
      expect([stored.headers.get('Accept'), stored.headers.get('Content-Type')]).toEqual([
        NcsREST.data,
        NcsREST.operation,
      ]);
      void dataAccess.post('/partner/x', { a: 1 }, types);
      // The base address and the path are joined as they are, so a slash at the end of one and at
      // the start of the other gives two.
      const plain = http.expectOne('https://example.com/t/my-api//partner/x').request;
      expect(plain.headers.get('Content-Type')).toBe('application/json');
      expect(plain.headers.get('Accept')).not.toBe(NcsREST.data);
    });

    it('waits a minute and a half for a list of clients', async () => {
      // The clock must be replaced before the request starts, or the time limit would run on the
      // real one.
      vi.useFakeTimers();
      try {
        // The rejection is caught right here and becomes the promise's value; otherwise it would
        // be unhandled while the clock is moved on.
        const failure = dataAccess.get('api/operational/x/client-data').catch((reason: unknown) => reason);
        const { request } = http.expectOne({ method: 'GET' });
        expect(request.context.get(HAS_TIME_LIMIT)).toBe(true);
        let isOver = false;
        void failure.then(() => (isOver = true));
        // One millisecond short of the limit of 90,000 nothing may have happened; the next step
        // reaches it exactly.
        await vi.advanceTimersByTimeAsync(89_999);
        expect(isOver).toBe(false);
        await vi.advanceTimersByTimeAsync(1);
        // A time-out is no HTTP error, so it ends like a lost connection: status 0 and no message.
        expect(await failure).toMatchObject({ status: 0, message: '' });
      } finally {
        vi.useRealTimers();
      }
    });

    it('fails without telling the log what was in it', async () => {
      onTestFinished(() => localStorage.clear());
      vi.spyOn(console, 'info').mockReturnValue();
      const write = vi.spyOn(console, 'error').mockReturnValue();
      TestBed.inject(Logger).setLogLevel(5);
      const request = dataAccess.put('api/running/x', { 'psk-passphrase': 'blue-kettle-42' });
      // The body is given as text because the request asks for text; `DataAccess` parses it
      // itself. Without an error document the message is taken from the body's own `message`.
      http.expectOne({ method: 'PUT' }).flush(JSON.stringify({ message: 'no' }), { status: 400, statusText: 'Bad' });
      await expect(request).rejects.toMatchObject({ status: 400, message: 'no' });
      // Proves that the failure was logged at all. Without it, the next check would also pass with
      // an empty log.
      expect(JSON.stringify(write.mock.calls)).toContain('api/running/x');
      expect(JSON.stringify(write.mock.calls)).not.toContain('kettle');
    });
  });
});
