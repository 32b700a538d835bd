import { RequestQueue } from './request-queue';

/** A queue for two requests at a time. The test ends them by their names. */
function open() {
  const queue = new RequestQueue<string>(2);
  const sent: string[] = [];
  const ended: string[] = [];
  const ends = new Map<string, { succeed: () => void; fail: () => void }>();
  const request = (name: string) => () => {
    sent.push(name);
    return new Promise<void>((succeed, fail) => ends.set(name, { succeed, fail }));
  };
  const add = (...names: string[]) => {
    for (const name of names) {
      void queue.add(name, request(name)).then(
        () => ended.push(name),
        () => ended.push(`no ${name}`),
      );
    }
  };
  const end = async (name: string, how: 'succeed' | 'fail' = 'succeed') => {
    ends.get(name)![how]();
    await new Promise((resolve) => setTimeout(resolve));
  };
  return { queue, add, end, sent: () => sent.join(' '), ended: () => ended.join(' ') };
}

it('sends a few requests at a time, in their order, or first what somebody waits for', async () => {
  const { queue, add, end, sent, ended } = open();
  add('a', 'b', 'c', 'd', 'e');
  expect(sent()).toBe('a b');
  queue.putFirst('d');
  await end('b');
  await end('a', 'fail');
  expect([sent(), ended()]).toEqual(['a b d c', 'b no a']);
});

it('holds back what isn’t sent yet, and what fails meanwhile', async () => {
  const { queue, add, end, sent, ended } = open();
  add('a', 'b', 'c', 'd');
  queue.pause();
  await end('b');
  await end('a', 'fail');
  expect([sent(), ended()]).toEqual(['a b', 'b']);
  queue.resume();
  expect(sent()).toBe('a b a c');

  queue.clear();
  await end('a');
  await end('c');
  expect([sent(), ended()]).toEqual(['a b a c', 'b a c']);
});
