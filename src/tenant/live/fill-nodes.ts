import { asCamelCase, isRecord } from '../tree/names';
import type { Tenant } from '../tree/tenant-tree';
import type { TreeList, TreeRecord } from '../tree/tree-node';
import type { Place } from '../tree/tree-shape';
import { membersOf, rowsOf, selectedRecords } from './live-answer';
import type { OperContainerModel, OperListModel, WriteContext } from './live-model';

const NO_CONTENTS = 'Result with no contents received, please check API to be sure that the correct data type is used.';

/** Writes an answer into a record of live values. What the answer lacks stays as it was. */
export function fillContainer(
  node: TreeRecord,
  { attributes, enrichFun, keypathDelimiter = '' }: OperContainerModel,
  answer: unknown,
  place: Place,
  { logger, tenant }: WriteContext,
): void {
  const members = membersOf(answer);
  const selected = selectedRecords(members, keypathDelimiter, false);
  if (selected) {
    const [record] = selected;
    if (!record) logger.warn(NO_CONTENTS);
    place.fill(node, record ?? {});
    return;
  }
  const taken = Object.entries(members).flatMap(([name, value]) => {
    const treeName = asCamelCase(name);
    if (attributes) return attributes.includes(treeName) ? [[name, value]] : [];
    // The answer to a selection holds the record that was asked for in what holds the record.
    return treeName === node.__NAME && isRecord(value) ? Object.entries(value) : [[name, value]];
  });
  place.fill(node, Object.fromEntries(taken) as object);
  enrichFun?.(node as never, tenant);
}

/** The answer's rows take the place of what the list held. */
export function fillList(
  list: TreeList<unknown>,
  { enrichmentFunction, keypathDelimiter = '' }: OperListModel,
  answer: unknown,
  place: Place,
  tenant: Tenant,
): void {
  const selected = selectedRecords(answer, keypathDelimiter, true);
  if (selected) (list._parent as TreeRecord & { totalCount?: number }).totalCount = selected.length;
  const rows = selected ?? rowsOf(answer);
  list.refill(rows.map((row, index) => place.item.grow(row, list, String(index))));
  enrichmentFunction?.(tenant, list as never);
}
