import { RequestQueue } from './request-queue';

/** A queue for two requests at a time. The test ends them by their names. */
function open() {
  const queue = new RequestQueue<string>(2);
  const sent: string[] = [];
  const ends = new Map<string, () => void>();
  const done: string[] = [];
  const add = (name: string) =>
    void queue
      .add(name, () => {
        sent.push(name);
        return new Promise((resolve) => ends.set(name, resolve));
      })
      .then(() => done.push(name));
  const end = async (name: string) => {
    ends.get(name)!();
    await new Promise((resolve) => setTimeout(resolve));
  };
  return { queue, sent, done, add, end };
}

it('sends a few requests at a time, in their order, or first what somebody waits for', async () => {
  const { queue, sent, done, add, end } = open();
  for (const name of ['a', 'b', 'c', 'd', 'e']) add(name);
  expect(sent).toEqual(['a', 'b']);
  queue.putFirst('d');
  await end('b');
  await end('a');
  expect([sent, done]).toEqual([
    ['a', 'b', 'd', 'c'],
    ['b', 'a'],
  ]);
});

it('holds back what isn’t sent yet, and tells when nothing is under way', async () => {
  const { queue, sent, done, add, end } = open();
  for (const name of ['a', 'b', 'c', 'd']) add(name);
  let isQuiet = false;
  void queue.pause().then(() => (isQuiet = true));
  await end('a');
  expect([isQuiet, sent]).toEqual([false, ['a', 'b']]);
  await end('b');
  expect([isQuiet, sent]).toEqual([true, ['a', 'b']]);

  queue.resume();
  expect(sent).toEqual(['a', 'b', 'c', 'd']);
  add('e');
  queue.clear();
  await end('c');
  await end('d');
  expect([sent, done]).toEqual([
    ['a', 'b', 'c', 'd'],
    ['a', 'b', 'c', 'd'],
  ]);
});
