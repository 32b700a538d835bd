import { Refused } from './refused';

/** Somebody else has deleted what the user wants to change. */
export class ItemGone extends Refused {
  constructor() {
    super('ITEM_NOT_FOUND');
  }
}
