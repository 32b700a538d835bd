/*
 * Checks the merging of lists with items written as short words, whose first letter is the key and
 * whose rest is the state: `a1` and `a2` are one item before and after a change.
 */
import { putOnTop } from './put-on-top';

const keyOf = (text: string) => text[0]!;

it.each<[string, present: string, before: string, wanted: string, sent: string, expected: string]>([
  ['nothing was changed here', 'a2 c', 'a1 b', 'a1 b', '', 'a2 c'],
  ['one was added, and others have added another', 'a c', 'a', 'a b', '', 'a b c'],
  ['one was changed, and others have changed another', 'a1 b2', 'a1 b1', 'a2 b1', '', 'a2 b2'],
  ['one was taken out that others have changed', 'a b2', 'a b1', 'a', '', 'a'],
  ['one was changed that others have taken out', 'a', 'a b1', 'a b2', '', 'a b2'],
  ['one is as it was, after a try with another', 'a b2', 'a b1', 'a b1', 'b', 'a b1'],
  ['one was added by an earlier try alone', 'a b', 'a', 'a', 'b', 'a'],
])('puts a changed list on top of the present one where %s', (_, ...lists) => {
  // Splitting an empty text gives one empty word, which the filter drops, so `sent` can start out
  // empty.
  const [present, before, wanted, sent, expected] = lists.map((list) => list.split(' ').filter(Boolean));
  expect(putOnTop(present!, { before: before!, wanted: wanted! }, keyOf, new Set(sent))).toEqual(expected);
});
