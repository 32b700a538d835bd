import { Refused } from './refused';

/** Somebody else has deleted what the user wants to change. */
export class ItemGone extends Refused {
  constructor() {
    super('ITEM_NOT_FOUND');
  }
}

/** For what is looked up in the tenant when the user wants to change it: a load may have come between. */
export function stillThere<Entity>(entity: Entity | undefined): Entity {
  if (!entity) throw new ItemGone();
  return entity;
}

/** What the work comes to; nothing where it finds out that somebody else has deleted what it is about. */
export async function unlessGone<Result>(work: () => Promise<Result>): Promise<Result | undefined> {
  try {
    return await work();
  } catch (error) {
    if (error instanceof ItemGone) return undefined;
    throw error;
  }
}
