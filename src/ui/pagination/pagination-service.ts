import { Injectable } from '@angular/core';

interface Page {
  /** From 1. */
  currentPage: number;
  itemsPerPage: number;
  totalOfItems: number;
}

/** The numbers in the header of a list that comes in pages. */
@Injectable({ providedIn: 'root' })
export class PaginationService {
  /** Number of the first item on the page, or of its last one. */
  numbersOfDisplayedItemsHeader({ currentPage, itemsPerPage, totalOfItems }: Page, isFromItem = true): number {
    return isFromItem ? (currentPage - 1) * itemsPerPage + 1 : Math.min(currentPage * itemsPerPage, totalOfItems);
  }
}
