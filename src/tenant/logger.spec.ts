import { Logger } from './logger';

const kinds = ['error', 'warn', 'info', 'debug', 'log'] as const;

/** Which of the logger's lines reach the console. */
function shownBy(logger: Logger): string[] {
  const spies = kinds.map((kind) => vi.spyOn(console, kind).mockReset().mockReturnValue());
  for (const kind of kinds) logger[kind]('line');
  return kinds.filter((_, index) => spies[index]!.mock.calls.some(([text]) => text === 'line'));
}

afterEach(() => {
  localStorage.clear();
  vi.restoreAllMocks();
});

it.each([
  [undefined, []],
  ['0', []],
  ['3', ['error', 'warn', 'info']],
  ['5', ['error', 'warn', 'info', 'debug', 'log']],
  ['much', []],
])('with %s stored, the log shows %j', (stored, shown) => {
  if (stored === undefined) localStorage.removeItem('pexa_ui_log_level');
  else localStorage.setItem('pexa_ui_log_level', stored);
  vi.spyOn(console, 'info').mockReturnValue();
  const logger = new Logger();
  expect(shownBy(logger)).toEqual(shown);
  expect(logger.isMaxLevel()).toBe(stored === '5');
});

it('a level that is set later adds its own lines, and 0 silences all', () => {
  localStorage.setItem('pexa_ui_log_level', '3');
  vi.spyOn(console, 'info').mockReturnValue();
  const logger = new Logger();
  const shown = [4, 0, 1, 4].map((level) => {
    logger.setLogLevel(level);
    return shownBy(logger);
  });
  expect(shown).toEqual([['error', 'warn', 'info', 'debug'], [], ['error'], ['error', 'debug']]);
});
