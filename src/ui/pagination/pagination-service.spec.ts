/*
 * Checks the range of items on a page: its end is capped at the total, so an empty list reads 1 to
 * 0.
 */
import { PaginationService } from './pagination-service';

it.each([
  [1, 120, 1, 50],
  [2, 120, 51, 100],
  [3, 120, 101, 120],
  [1, 0, 1, 0],
])('page %i of %i items shows %i to %i', (currentPage, totalOfItems, first, last) => {
  const page = { currentPage, itemsPerPage: 50, totalOfItems };
  const pagination = new PaginationService();
  expect(pagination.numbersOfDisplayedItemsHeader(page)).toBe(first);
  expect(pagination.numbersOfDisplayedItemsHeader(page, false)).toBe(last);
});
