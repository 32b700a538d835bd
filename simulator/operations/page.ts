/** One page of the rows; the first page is number 0. */
export function pageOf<Row>(rows: Row[], page: number, size: number): Row[] {
  return rows.slice(page * size, (page + 1) * size);
}

/** Some callers count the pages of their list from 1, and 0 or no number also means the first one. */
export function pageFromOne<Row>(rows: Row[], page: number, size: number): Row[] {
  return pageOf(rows, Math.max(page, 1) - 1, size);
}

export function inOrder<Row, Key extends string | number>(
  rows: Row[],
  keyOf: (row: Row) => Key,
  isDescending: boolean,
): Row[] {
  const sign = isDescending ? -1 : 1;
  return rows
    .map((row) => ({ row, key: keyOf(row) }))
    .sort((a, b) => (a.key < b.key ? -sign : a.key > b.key ? sign : 0))
    .map(({ row }) => row);
}
