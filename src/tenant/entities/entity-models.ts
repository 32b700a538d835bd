import { accountModels } from './account-models';
import type { EntityRows } from './entity-records';
import { networkModels } from './network-models';
import { venueModels } from './venue-models';

/** One row for each kind of entity that the app reads one by one, creates, changes or deletes. */
export const entityModels = { ...venueModels, ...networkModels, ...accountModels } satisfies EntityRows;
