import { TreeList } from './tree-node';

it('a list finds its elements by key, however they came and went', () => {
  const list = new TreeList<{ id: string; value: number }>(undefined, 'ap');
  const values = () => ['a', 'b', 'c'].map((id) => list.byId(id)?.value);
  list.push({ id: 'a', value: 1 }, { id: 'b', value: 2 });
  expect(values()).toEqual([1, 2, undefined]);
  list.push({ id: 'c', value: 3 });
  list.put({ id: 'a', value: 4 });
  expect(values()).toEqual([4, 2, 3]);
  list.removeById('b');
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
