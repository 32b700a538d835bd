import { expect, it } from 'vitest';

import { callDemo } from '../testing/demo-caller';
import type { Method } from '../request';
import { cardAccount } from '../settings';
import { answerOutside } from './answer-outside';

const { world } = callDemo();
const ROOT = 'http://127.0.0.1:4300/outside';

const authorization = `Basic ${btoa(`${cardAccount.account}:${cardAccount.password}`)}`;

function ask(method: Method, address: string, sent?: string) {
  const [path = '', query = ''] = address.split('?');
  return answerOutside(method, path.split('/'), query, sent, ROOT, world);
}

it.each([
  ['Dallas in winter', '32.78,-96.80', '2026-01-07', -6 * 3600, 0],
  ['Dallas in summer', '32.78,-96.80', '2026-07-07', -6 * 3600, 3600],
  ['near Tallinn', '59.5,24.5', '2026-07-07', 2 * 3600, 3600],
  ['Tallinn before the clocks change', '59.44,24.75', '2026-03-29T00:30Z', 2 * 3600, 0],
  ['Tallinn from then on', '59.44,24.75', '2026-03-29T01:00Z', 2 * 3600, 3600],
  ['Leeds in winter', '53.8,-1.55', '2026-01-07', 0, 0],
])('knows the time zone of %s', (_place, location, time, rawOffset, dstOffset) => {
  const timestamp = Date.parse(time) / 1000;
  const reply = ask('GET', `maps/api/timezone/json?location=${location}&timestamp=${timestamp}&key=k`);
  expect(reply?.body).toEqual({ rawOffset, dstOffset });
});

it('reads business cards for its account alone', () => {
  expect(() => ask('POST', 'processBusinessCard')).toThrow(expect.objectContaining({ status: 401 }));
  expect(() => ask('GET', 'getTaskStatus?taskId=1', 'Basic eDp5')).toThrow(expect.objectContaining({ status: 401 }));
});

it('has read a business card at the second request', () => {
  const task = ask('POST', 'processBusinessCard', authorization);
  const [, id] = /<task id="(\d+)"/.exec(String(task?.body))!;
  expect(ask('GET', `getTaskStatus?taskId=${id}`, authorization)?.body).toContain('status="InProgress"');
  const done = String(ask('GET', `getTaskStatus?taskId=${id}`, authorization)?.body);
  expect(done).toContain('status="Completed"');
  const [, address] = /resultUrl="([^"]+)"/.exec(done)!;
  expect(address!.startsWith(`${ROOT}/`)).toBe(true);
  expect(ask('GET', address!.slice(ROOT.length + 1))?.body).toContain(
    '<field type="Mobile"><value>+49 151 23456789</value></field>',
  );
  expect(ask('GET', 'getTaskStatus?taskId=99', authorization)?.body).toContain('status="ProcessingFailed"');
});

it('shows map tiles and pages, and nothing else', () => {
  expect(ask('GET', 'tiles/12/655/1583.png')?.type).toBe('image/png');
  expect(ask('GET', 'help')?.type).toBe('text/html');
  expect(ask('GET', 'constructor')).toBeUndefined();
  expect(ask('POST', 'help')).toBeUndefined();
});
