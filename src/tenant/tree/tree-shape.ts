import { asCamelCase } from './names';
import { TreeList, type TreeNode, TreeRecord } from './tree-node';

/** What a node can be asked to do: gets the node, then what the caller gives. */
type Verb = (node: never, ...args: never[]) => unknown;

/**
 * What stands at one place of the tenant tree. Its nodes are of a class of their own, so that all of them share the verbs
 * of their kind.
 */
export class Place {
  readonly RecordClass = class extends TreeRecord {};
  readonly ListClass = class extends TreeList<unknown> {};
  /** Where the tree holds something in another form than the service sends it. */
  formatNorthbound?: (document: unknown) => unknown;
  /** The elements, where a list stands here. */
  private itemPlace?: Place;
  private readonly members = new Map<string, Place>();
  private readonly membersByWireName = new Map<string, { name: string; place?: Place }>();

  get item(): Place {
    return (this.itemPlace ??= new Place());
  }

  member(name: string): Place {
    let place = this.members.get(name);
    if (!place) {
      place = new Place();
      this.members.set(name, place);
      this.membersByWireName.clear();
    }
    return place;
  }

  /** Gives every node here, whether record or list, these methods. */
  addVerbs(verbs: Record<string, Verb>): void {
    for (const [name, verb] of Object.entries(verbs)) {
      const value = function (this: TreeNode, ...args: never[]) {
        return verb(this as never, ...args);
      };
      for (const { prototype } of [this.RecordClass, this.ListClass]) {
        Object.defineProperty(prototype, name, { value, configurable: true, writable: true });
      }
    }
  }

  /** The nodes here are known in their list by the value of this member, or of these. */
  setKey(...names: string[]): void {
    // The service sends it: there is nothing to derive.
    if (names[0] === 'id') return;
    Object.defineProperty(this.RecordClass.prototype, 'id', {
      configurable: true,
      get(this: Record<string, string>) {
        return names.length === 1 ? this[names[0]!] : names.map((name) => ` ${this[name]}`).join('');
      },
      // What the service sends as an id beside the key is no key.
      set: () => undefined,
    });
  }

  /**
   * Every record here has this member: where the service sends none, it is empty, and made when it is first read. Some
   * have it only together with another member.
   */
  addContainer(name: string, kind: 'record' | 'list', onlyWith?: string): void {
    const place = this.member(name);
    Object.defineProperty(this.RecordClass.prototype, name, {
      configurable: true,
      get(this: TreeRecord & Record<string, unknown>) {
        if (onlyWith && !this[onlyWith]) return undefined;
        const node = kind === 'list' ? new place.ListClass(this, name) : new place.RecordClass(this, name);
        setOwn(this, name, node);
        return node;
      },
      set(this: TreeRecord, value: unknown) {
        setOwn(this, name, value);
      },
    });
  }

  /** Makes the nodes of a document of the service, with the tree's names. Lists of plain values stay as they are. */
  grow(sent: unknown, parent: TreeNode | undefined, name: string): unknown {
    const document = this.formatNorthbound ? this.formatNorthbound(sent) : sent;
    if (Array.isArray(document)) {
      if (document.length > 0 && typeof document[0] !== 'object') return document;
      const list = new this.ListClass(parent, name);
      for (let index = 0; index < document.length; index++) {
        list.push(this.item.grow(document[index], list, String(index)));
      }
      return list;
    }
    if (typeof document !== 'object' || document === null) return document;
    const record = new this.RecordClass(parent, name);
    this.fill(record, document);
    return record;
  }

  /** Gives a record that stands here the members of a document; it keeps those that the document lacks. */
  fill(record: TreeRecord, document: object): void {
    for (const wireName in document) {
      const value = (document as Record<string, unknown>)[wireName];
      const member = this.memberFor(wireName);
      (record as unknown as Record<string, unknown>)[member.name] =
        typeof value === 'object' && value !== null
          ? (member.place ?? anywhere).grow(value, record, member.name)
          : value;
    }
  }

  private memberFor(wireName: string): { name: string; place?: Place } {
    let member = this.membersByWireName.get(wireName);
    if (!member) {
      const name = asCamelCase(wireName);
      member = { name, place: this.members.get(name) };
      this.membersByWireName.set(wireName, member);
    }
    return member;
  }
}

/** Nodes without verbs. */
const anywhere = new Place();

/** Such as "venues.venue.*.aps.ap.*", where "*" stands for the elements of a list; the empty text for the root. */
export function placeAt(root: Place, path: string): Place {
  return (path ? path.split('.') : []).reduce<Place>(
    (place, name) => (name === '*' ? place.item : place.member(name)),
    root,
  );
}

function setOwn(node: object, name: string, value: unknown): void {
  Object.defineProperty(node, name, { value, configurable: true, enumerable: true, writable: true });
}
