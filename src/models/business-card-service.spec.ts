import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { DestroyRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LoggerService } from '../reference/logger-service';
import { Refused } from '../reference/refused';
import { RequestFailed } from '../reference/request-failed';
import { Settings } from '../reference/settings';
import { BusinessCardService } from './business-card-service';

const SERVICE = 'https://cards.test';
const task = (attributes: string) => `<response><task id="7" ${attributes}/></response>`;

describe('the service that reads business cards', () => {
  const logger = { debug: vi.fn(), error: vi.fn() };
  let businessCards: Settings['businessCards'];
  let cards: BusinessCardService;
  let http: HttpTestingController;

  beforeEach(() => {
    vi.useFakeTimers();
    businessCards = { address: SERVICE, account: 'account', password: 'password' };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: LoggerService, useValue: logger },
        { provide: Settings, useFactory: () => ({ businessCards }) },
      ],
    });
    http = TestBed.inject(HttpTestingController);
  });
  afterEach(() => vi.useRealTimers());

  /** Gives its failure, too. */
  const waitUntilRead = () => {
    cards = TestBed.inject(BusinessCardService);
    const result = cards.waitUntilRead('7', TestBed.inject(DestroyRef));
    return result.catch((error: unknown) => error);
  };
  const questions = () => http.match(`${SERVICE}/getTaskStatus?taskId=7`);

  it('is asked every two seconds, and its first last word counts', async () => {
    const read = waitUntilRead();
    await vi.advanceTimersByTimeAsync(6000);
    const [first, second, third] = questions();
    expect(first!.request.headers.get('Authorization')).toBe(`Basic ${btoa('account:password')}`);
    first!.flush(task('status="InProgress"'));
    third!.flush(task('status="Completed" resultUrl="https://cards.test/7?key=1"'));
    expect(await read).toBe('https://cards.test/7?key=1');
    second!.flush('', { status: 500, statusText: 'Too late' });
    await vi.advanceTimersByTimeAsync(6000);
    expect(questions()).toEqual([]);
    expect(JSON.stringify([logger.debug.mock.calls, logger.error.mock.calls])).not.toContain('key=1');
  });

  it('is asked 60 times at most', async () => {
    const read = waitUntilRead();
    await vi.advanceTimersByTimeAsync(10 * 60_000);
    expect(questions()).toHaveLength(60);
    expect(await read).toBeInstanceOf(Error);
  });

  it.each([
    [
      'its own reason',
      task('status="processingFAILED" error="Too dark"'),
      new Refused('ERROR_GETTING_BUSINESS_CARD_INFO', { errorFromServer: 'Too dark' }),
    ],
    ['no reason', task('status="ProcessingFailed"'), new RequestFailed(200, '')],
    ['half an answer', task('status="Completed" resultUrl="x"').slice(0, -3), new RequestFailed(200, '')],
    ['another document', '<html/>', new RequestFailed(200, '')],
  ])('fails with %s', async (_name, answer, failure) => {
    const read = waitUntilRead();
    await vi.advanceTimersByTimeAsync(2000);
    questions()[0]!.flush(answer);
    expect(await read).toEqual(failure);
  });

  it('is not asked where none is set up', async () => {
    businessCards = { address: '', account: '', password: '' };
    const read = waitUntilRead();
    await vi.advanceTimersByTimeAsync(2000);
    expect(await read).toBeInstanceOf(Error);
    http.verify();
  });

  it('gives what stands on the card', async () => {
    cards = TestBed.inject(BusinessCardService);
    const result = cards.getResult(`${SERVICE}/7`);
    const fields =
      '<field>text</field><field><value>no type</value></field><field type="Name"><value> Bo </value></field>';
    http.expectOne(`${SERVICE}/7`).flush(`<document><businessCard>${fields}</businessCard></document>`);
    expect(await result).toEqual([{ type: 'Name', text: 'Bo' }]);
  });
});
