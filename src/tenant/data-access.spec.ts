import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { DataAccess, NcsREST } from './data-access';
import { Logger } from './logger';
import { MessageCenter } from './message-center';
import { HAS_TIME_LIMIT } from './request-context';
import { openTenant } from './testing/tenant-session';

const errorEntry = { error: [{ 'error-message': 'bad', 'error-tag': 'invalid-value' }, { 'error-message': 'worse' }] };
const refusal = {
  data: { message: 'bad', 'error-tag': 'invalid-value' },
  config: { url: expect.any(String) as string },
};
const page = '<!DOCTYPE html><title>Oops</title>';
const noReason = 'An unknown error occurred.';

describe('a request', () => {
  it.each([
    ['401', { status: 401, body: { errors: errorEntry } }, { value: true }],
    ['403', { status: 403 }, { reason: noReason }],
    ['503 with a reason', { status: 503, body: { errors: errorEntry } }, { reason: '503 Service Unavailable' }],
    ['one error document', { status: 409, body: { errors: errorEntry } }, { reason: { status: 409, ...refusal } }],
    [
      'the other error document',
      { status: 400, body: { 'vantel-tnb:errors': errorEntry } },
      { reason: { status: 400, ...refusal } },
    ],
    ['an empty error document', { status: 400, body: { errors: { error: [] } } }, { reason: noReason }],
    ['a failure with a page', { status: 500, body: page, type: 'text/html' }, { reason: noReason }],
    ['a success with a page', { body: page, type: 'text/html' }, { value: page }],
    ['an empty reply', { body: '' }, { value: null }],
    ['a lost connection', { drop: true }, { reason: noReason }],
  ])('answered by %s', async (_, fault, outcome) => {
    const { service, ask } = await openTenant('anna@example.com', 'heron');
    await service.control('POST', 'faults', { method: 'GET', path: 'venue$', ...fault });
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
      void dataAccess.post('api/running/x', { a: 1 }, types);
      const stored = http.expectOne('https://example.com/t/my-api/api/running/x').request;
      expect([stored.headers.get('Accept'), stored.headers.get('Content-Type')]).toEqual([
        NcsREST.data,
        NcsREST.operation,
      ]);
      void dataAccess.post('/partner/x', { a: 1 }, types);
      const plain = http.expectOne('https://example.com/t/my-api//partner/x').request;
      expect(plain.headers.get('Content-Type')).toBe('application/json');
      expect(plain.headers.get('Accept')).not.toBe(NcsREST.data);
    });

    it('waits a minute and a half for a list of clients', async () => {
      vi.useFakeTimers();
      try {
        const failure = dataAccess.get('api/operational/x/client-data').catch((reason: unknown) => reason);
        const { request } = http.expectOne({ method: 'GET' });
        expect(request.context.get(HAS_TIME_LIMIT)).toBe(true);
        let isOver = false;
        void failure.then(() => (isOver = true));
        await vi.advanceTimersByTimeAsync(89_999);
        expect(isOver).toBe(false);
        await vi.advanceTimersByTimeAsync(1);
        expect(await failure).toBe('An unknown error occurred.');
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
      http.expectOne({ method: 'PUT' }).flush(JSON.stringify({ message: 'no' }), { status: 400, statusText: 'Bad' });
      await expect(request).rejects.toMatchObject({ data: { message: 'no' } });
      expect(JSON.stringify(write.mock.calls)).toContain('api/running/x');
      expect(JSON.stringify(write.mock.calls)).not.toContain('kettle');
    });
  });
});
