/*
 * Checks that lookups by key follow a list through pushes, replacements, removals and refills,
 * that filtering gives a further list with lookups, and that a configured key wins over the id in
 * a document. The nodes are built without a parent, so no tree is needed.
 */
import { TreeList } from './tree-node';
import { Place } from './tree-shape';

it('a list finds its elements by key, however they came and went', () => {
  const list = new TreeList<{ id: string; value: number }>(undefined, 'ap');
  const values = () => ['a', 'b', 'c'].map((id) => list.byId(id)?.value);
  list.push({ id: 'a', value: 1 }, { id: 'b', value: 2 });
  expect(values()).toEqual([1, 2, undefined]);
  // A push leaves the lookup as it was made at length 2; only the new length 3 makes `byId` build
  // it again.
  list.push({ id: 'c', value: 3 });
  list.put({ id: 'a', value: 4 });
  expect(values()).toEqual([4, 2, 3]);
  list.removeById('b');
  // The length is 3 again, as at the last lookup, so it can't reveal the exchange: `removeById`
  // and `put` have to drop the lookup themselves.
  list.put({ id: 'b', value: 5 });
  expect(values()).toEqual([4, 5, 3]);
  list.refill([
    { id: 'c', value: 6 },
    { id: 'b', value: 7 },
    { id: 'b', value: 8 },
  ]);
  expect(values()).toEqual([undefined, 8, 6]);
  expect(list.filter(({ id }) => id === 'b').sort()).not.toBeInstanceOf(TreeList);
});

it('a list gives those of its elements that match, as a list of its own', () => {
  const list = new TreeList<{ id: string; name?: string | null; tags?: string[]; venue?: { name: string } }>(
    undefined,
    'ap',
  );
  list.push(
    { id: '1', name: 'ab', venue: { name: 'Hall' } },
    { id: '2', name: 'Cab', tags: ['x', 'y'] },
    { id: '3', name: 'ABC' },
    { id: '4', name: null },
    { id: '5' },
  );
  const ids = (filter: object, isStrict?: boolean) => list.byFilter(filter, isStrict).map(({ id }) => id);
  expect(ids({ name: 'ab' })).toEqual(['1', '2', '3']);
  expect(ids({ name: 'ab' }, true)).toEqual(['1']);
  expect(ids({ name: undefined })).toHaveLength(5);
  expect(ids({ name: null })).toEqual(['4']);
  expect(ids({ venue: { name: 'hall' } })).toEqual(['1']);
  expect(ids({ tags: 'y' }, true)).toEqual(['2']);
  const chosen = list.byFilter(({ id }) => id > '3');
  expect([chosen.byId('4'), chosen.byId('1')]).toEqual([list[3], undefined]);
});

it('a record is known by its key, whatever the service sends as its id', () => {
  const place = new Place();
  place.setKey('serialNumber');
  // `setKey` gives `id` a setter that discards '7' and a getter that reads `serialNumber`.
  expect(place.grow({ id: '7', 'serial-number': '501700001001' }, undefined, 'ap')).toMatchObject({
    id: '501700001001',
    serialNumber: '501700001001',
  });
});
