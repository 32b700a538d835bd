import type { ClientPage } from './client-operations';
import type { Command, Operation, PageQuery, Unread } from './operation';

export interface SupportOperations {
  inviteSupport: Command;
  revokeSupport: Command;
}

export interface TenantOperations {
  feedbackAction: Operation<{ visitedPage: string; feedbackText: string }, unknown>;
  // No screen uses what follows yet.
  getClientByAddress: Unread;
  getTenantClientsInfo: Operation<PageQuery, ClientPage>;
  findAccountUsers: Operation<{ accountId: string }, unknown>;
  searchDelegatedOrganization: Operation<{ username: string }, unknown>;
}

// No screen uses what follows yet.

export interface DelegationOperations {
  requestDelegatedOrganization: Unread;
}
