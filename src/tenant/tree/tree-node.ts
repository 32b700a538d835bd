import { type ListFilter, matches } from './list-filter';

/** A record or a list of the tenant tree: each knows what holds it and under which name, so it can tell its own address. */
export type TreeNode = TreeRecord | TreeList<unknown>;

export class TreeRecord {
  readonly #parent?: TreeNode;
  readonly #name: string;

  constructor(parent: TreeNode | undefined, name: string) {
    this.#parent = parent;
    this.#name = name;
  }

  get _parent(): TreeNode | undefined {
    return this.#parent;
  }

  get __NAME(): string {
    return this.#name;
  }
}

/** Copies that the list's own methods make (`filter`, `map`, `slice` …) are plain arrays, free to be sorted. */
export class TreeList<Item> extends Array<Item> {
  static override get [Symbol.species](): ArrayConstructor {
    return Array;
  }

  readonly #parent?: TreeNode;
  readonly #name: string;
  #byId?: Map<string, Item>;
  /** The length at which the lookup was made: elements may be pushed at any time. */
  #looked = 0;

  constructor(parent: TreeNode | undefined, name: string) {
    super();
    this.#parent = parent;
    this.#name = name;
  }

  get _parent(): TreeNode | undefined {
    return this.#parent;
  }

  get __NAME(): string {
    return this.#name;
  }

  /** Of several elements with one key, the last. */
  byId(id: string): Item | undefined {
    if (!this.#byId || this.#looked !== this.length) {
      this.#byId = new Map(this.map((item) => [(item as { id: string }).id, item]));
      this.#looked = this.length;
    }
    return this.#byId.get(id);
  }

  /** The chosen elements as a list with lookups of its own, outside the tree. */
  byFilter(filter: ListFilter<Item>, isStrict = false): TreeList<Item> {
    const isChosen = typeof filter === 'function' ? filter : (item: Item) => matches(item, filter, isStrict);
    const chosen = new TreeList<Item>(undefined, this.#name);
    chosen.refill(this.filter(isChosen as (item: Item) => boolean));
    return chosen;
  }

  /** Holds these elements from now on. */
  refill(items: readonly Item[]): void {
    this.length = items.length;
    items.forEach((item, index) => (this[index] = item));
    this.#byId = undefined;
  }

  /** Takes the place of the element with the same key, or comes last. */
  put(item: Item): void {
    const { id } = item as { id: string };
    const place = this.findIndex((other) => (other as { id: string }).id === id);
    if (place < 0) this.push(item);
    else this[place] = item;
    this.#byId = undefined;
  }

  removeById(id: string): void {
    const place = this.findIndex((item) => (item as { id: string }).id === id);
    if (place >= 0) this.splice(place, 1);
    this.#byId = undefined;
  }
}
