/*
 * Sends one request to the reader or writer that fits its address and method. The order of the
 * checks matters: each return narrows what the lines after it may see, and undefined means that
 * nothing here answers.
 */
import type { Reply, TenantRequest } from '../request';
import { findAddress, isWholeList } from './address';
import { readList, readPlace } from './read';
import { create, patch, remove, replace } from './write';

/** Reads and changes the tenant's document by path, all its parts in the same way. */
export function answerConfiguration(request: TenantRequest): Reply | undefined {
  const address = findAddress(request.path, request.tenant.id);
  if (!address) return undefined;
  if (request.method === 'GET') return isWholeList(address) ? readList(request, address) : readPlace(request, address);
  if (request.method === 'POST') return create(request, address);
  // Only GET and POST take a whole list; the writers below get a single place.
  if (isWholeList(address)) return undefined;
  if (request.method === 'PATCH') return patch(request, address);
  if (address.place.isContainer) return undefined;
  if (request.method === 'PUT') return replace(request, address);
  return request.method === 'DELETE' ? remove(request, address) : undefined;
}
