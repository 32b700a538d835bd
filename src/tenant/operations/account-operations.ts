import type { ClientPage } from './client-operations';
import type { Command, Operation, PageQuery, Unread } from './operation';

export interface SupportOperations {
  inviteSupport: Command;
  revokeSupport: Command;
}

export interface TenantOperations {
  getClientByAddress: Unread;
  feedbackAction: Operation<{ visitedPage: string; feedbackText: string }, unknown>;
  getTenantClientsInfo: Operation<PageQuery, ClientPage>;
  findAccountUsers: Operation<{ accountId: string }, unknown>;
  searchDelegatedOrganization: Operation<{ username: string }, unknown>;
}

export interface DelegationOperations {
  requestDelegatedOrganization: Unread;
}
