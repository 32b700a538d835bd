import { expect, it } from 'vitest';

import { callDemo } from '../live/demo-caller';
import type { Method } from '../request';
import { answerOutside } from './answer-outside';

const { world } = callDemo();
const ROOT = 'http://127.0.0.1:4300/outside';

function ask(method: Method, address: string) {
  const [path = '', query = ''] = address.split('?');
  return answerOutside(method, path.split('/'), query, undefined, ROOT, world);
}

it.each([
  ['Dallas in winter', '32.78,-96.80', '2026-01-07', -6 * 3600, 0],
  ['Dallas in summer', '32.78,-96.80', '2026-07-07', -6 * 3600, 3600],
  ['near Tallinn', '59.5,24.5', '2026-07-07', 2 * 3600, 3600],
  ['Leeds in winter', '53.8,-1.55', '2026-01-07', 0, 0],
])('knows the time zone of %s', (_place, location, day, rawOffset, dstOffset) => {
  const timestamp = Date.parse(day) / 1000;
  const reply = ask('GET', `maps/api/timezone/json?location=${location}&timestamp=${timestamp}&key=k`);
  expect(reply?.body).toEqual({ rawOffset, dstOffset });
});

it('has read a business card at the second request', () => {
  const task = ask('POST', 'processBusinessCard');
  const [, id] = /<task id="(\d+)"/.exec(String(task?.body))!;
  expect(ask('GET', `getTaskStatus?taskId=${id}`)?.body).toContain('status="InProgress"');
  const done = String(ask('GET', `getTaskStatus?taskId=${id}`)?.body);
  expect(done).toContain('status="Completed"');
  const [, address] = /resultUrl="([^"]+)"/.exec(done)!;
  expect(address!.startsWith(`${ROOT}/`)).toBe(true);
  expect(ask('GET', address!.slice(ROOT.length + 1))?.body).toContain(
    '<field type="Mobile"><value>+49 151 23456789</value></field>',
  );
  expect(ask('GET', 'getTaskStatus?taskId=99')?.body).toContain('status="ProcessingFailed"');
});

it('shows map tiles and pages, and nothing else', () => {
  expect(ask('GET', 'tiles/12/655/1583.png')?.type).toBe('image/png');
  expect(ask('GET', 'help')?.type).toBe('text/html');
  expect(ask('GET', 'constructor')).toBeUndefined();
  expect(ask('POST', 'help')).toBeUndefined();
});
