import { Logger } from './logger';

it.each([
  [undefined, []],
  ['0', []],
  ['3', ['error', 'warn', 'info']],
  ['5', ['error', 'warn', 'info', 'debug', 'log']],
  ['much', []],
])('with %s stored, the log shows %j', (stored, shown) => {
  if (stored === undefined) localStorage.removeItem('pexa_ui_log_level');
  else localStorage.setItem('pexa_ui_log_level', stored);
  const kinds = ['error', 'warn', 'info', 'debug', 'log'] as const;
  const spies = kinds.map((kind) => vi.spyOn(console, kind).mockReturnValue());
  const logger = new Logger();
  for (const kind of kinds) logger[kind]('line');
  expect(kinds.filter((_, index) => spies[index]!.mock.calls.some(([text]) => text === 'line'))).toEqual(shown);
  expect(logger.isMaxLevel()).toBe(stored === '5');
  localStorage.clear();
  vi.restoreAllMocks();
});
