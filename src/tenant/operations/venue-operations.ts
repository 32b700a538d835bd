import type { ClientPage } from './client-operations';
import type { Command, Operation, PageQuery, Picture } from './operation';

export interface VenueOperations {
  softDelete: Command;
  undelete: Command;
  getVenueClientsInfo: Operation<PageQuery, ClientPage>;
}

export interface FloorplanImageOperations {
  upload: Operation<{ name: string; image: Omit<Picture, 'name'> }, unknown>;
}
