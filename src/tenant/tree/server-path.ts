import { TreeList, type TreeNode } from './tree-node';

export type Datastore = 'running' | 'operational';

/**
 * The address of a node. The template mirrors the tree from its end: the last segment stands for the node itself, the one
 * before for what holds it, and "{name}" takes that member of the node at its level. Operations stand for no level.
 */
export function serverPath(node: TreeNode, template: string, datastore?: Datastore): string {
  const [path = '', query] = template.split('?', 2);
  const segments = path.split('/');
  let level: TreeNode | undefined = node;
  for (let index = segments.length - 1; index >= 0 && level; index--) {
    const segment = segments[index]!;
    if (segment.includes('_operations') || segment === 'tools') continue;
    if (segment.startsWith('{')) segments[index] = keyOf(level, segment.slice(1, -1));
    level = level._parent;
  }
  return `${datastore ? `api/${datastore}/` : ''}${segments.join('/')}${query === undefined ? '' : `/?${query}`}`;
}

function keyOf(node: TreeNode, member: string): string {
  const key = (node as unknown as Record<string, unknown>)[member];
  if (key === undefined || key === null || key === '') {
    const list = node instanceof TreeList ? node : node._parent;
    throw new Error(`Unable to locate '{${member}}' attribute on array: ${list?.__NAME ?? ''}`);
  }
  return pathSegment(String(key));
}

/** A value as one segment of an address: it can't end the segment, nor begin a query. */
export function pathSegment(value: string): string {
  // These would lead to what is above, and no encoding keeps a browser from following them.
  if (value === '.' || value === '..') throw new Error(`'${value}' is no key`);
  return value.replace(/[\u0000-\u0020/\\?#%\u007f]/g, encodeURIComponent);
}
