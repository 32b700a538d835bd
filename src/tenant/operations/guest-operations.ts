import type { ConnectedClient } from './client-operations';
import type { Operation, PageOf, RefusedUser } from './operation';

export interface GuestPass {
  commencesOnFirstLogon?: boolean;
  /** Hours. */
  credentialDuration?: number;
  description?: string;
  passwordDeliveryMethod?: string[];
  identity: {
    name: string;
    mobilePhoneNumber?: string;
    emailAddress?: string;
    maxDevicesPerUser?: string;
    accessServicePermissions: { homeWlanServices: { allSsids?: boolean; ssids?: string[]; wlanName: string } };
  };
}

export interface GuestOperations {
  createGuestPass: Operation<GuestPass[], RefusedUser[]>;
  // No screen uses what follows yet.
  getGuests: Operation<GuestsQuery & { recordsPerPage: number; excludeGuestUserType: string[] }, PageOf<Guest>>;
  deleteGuests: Operation<string[], unknown>;
  updateGuests: Operation<{ uuid: string; status: string }[], unknown>;
  regenerateGuestPassword: Operation<{ uuid: string; passwordDeliveryMethods: string[] }[], unknown>;
}

// No screen uses what follows yet.

/** Where a member may be null, null is sent and stands for no limit. */
export interface GuestsQuery {
  /** The first page is number 0. */
  page: number;
  query?: string | null;
  /** The earliest that are wanted. */
  creationTimestamp?: string | null;
  expired?: boolean | null;
  guestUserType?: string[];
}

/** A guest as the service keeps them. */
export interface Guest {
  createdBy?: string;
  clientData?: ConnectedClient[];
}
