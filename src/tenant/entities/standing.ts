import type { Tenant } from '../tree/tenant-tree';
import { TreeList, type TreeNode } from '../tree/tree-node';

type Members = Record<string, unknown>;

/** Where an entity stands in a tree: in a list by its key, or in a record by its name. */
export interface Standing {
  holder: TreeNode;
  id: string;
}

/** `key` names the member that is an entity's key. A list that was asked for a new entity tells where that will stand. */
export function standingOf(node: TreeNode, key: string | undefined, created: Members = {}): Standing {
  if (key && node instanceof TreeList) return { holder: node, id: String(created[key]) };
  return { holder: node._parent!, id: key ? (node as unknown as { id: string }).id : node.__NAME };
}

/** The same place in the current tree: a load may have replaced the one from which the entity was taken. */
export function standingIn(tenant: Tenant, { holder, id }: Standing): Standing | undefined {
  const current = counterpart(tenant, holder);
  return current && { holder: current, id };
}

/** What stands in the current tree where the node stands in its own. */
export function counterpart(tenant: Tenant, node: TreeNode): TreeNode | undefined {
  if (!node._parent) return (node as unknown as Tenant).id === tenant.id ? (tenant as unknown as TreeNode) : undefined;
  const holder = counterpart(tenant, node._parent);
  const id = holder instanceof TreeList ? (node as unknown as { id: string }).id : node.__NAME;
  return holder && (entityAt({ holder, id }) as TreeNode | undefined);
}

export function entityAt({ holder, id }: Standing): unknown {
  return holder instanceof TreeList ? holder.byId(id) : (holder as unknown as Members)[id];
}

export function putAt({ holder, id }: Standing, entity: unknown): void {
  if (holder instanceof TreeList) holder.put(entity);
  else (holder as unknown as Members)[id] = entity;
}

export function removeAt({ holder, id }: Standing): void {
  if (holder instanceof TreeList) holder.removeById(id);
  else Reflect.deleteProperty(holder, id);
}
