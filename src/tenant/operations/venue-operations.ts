/*
 * Types the venue requests: uploading a floorplan image, whose name travels beside the picture
 * instead of inside it, and operations on venues.
 */
import type { ClientPage } from './client-operations';
import type { Command, Operation, PageQuery, Picture } from './operation';

export interface FloorplanImageOperations {
  upload: Operation<{ name: string; image: Omit<Picture, 'name'> }, unknown>;
}

// No screen uses what follows yet.

export interface VenueOperations {
  softDelete: Command;
  undelete: Command;
  getVenueClientsInfo: Operation<PageQuery, ClientPage>;
}
