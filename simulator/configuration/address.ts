import { namesBelow, placeAt, type Place } from './places';

/** One member on the way down the document, and the entry in it if it is a list. */
export interface Step {
  name: string;
  /** Members that make up a key; none where the member is no list. */
  keys?: readonly string[];
  /** Their values, joined by commas. */
  key?: string;
}

export interface Address {
  steps: Step[];
  place: Place;
  isPlain: boolean;
}

/**
 * Reads the path of a configuration request; undefined when it is none.
 * The whole document lies below "api/running/", some of its places also below the bare path,
 * the floor plans also below "file-manager/".
 */
export function findAddress(path: string[], tenant: string): Address | undefined {
  const isPlain = path[0] !== 'api';
  if (!isPlain && path[1] !== 'running') return undefined;
  const datastorePath = isPlain ? path : path.slice(2);
  const isFile = datastorePath[0] === 'file-manager';
  const [tenants, entry, id, ...below] = isFile ? datastorePath.slice(1) : datastorePath;
  if (tenants !== 'tenants' || entry !== 'tenant' || id !== tenant) return undefined;

  const address = addressBelow({ steps: [], place: { isContainer: true }, isPlain }, below);
  const isServed = isFile ? address?.steps[2]?.name === 'floorplans' : !isPlain || address?.place.isPlain;
  return isServed ? address : undefined;
}

/** Goes on from an address by names and keys; undefined where the document has no such place. */
export function addressBelow(from: Address, path: string[]): Address | undefined {
  const [name, key] = path;
  if (name === undefined) return from;
  const place = placeAt(namesBelow(namesOf(from.steps), name));
  if (!place) return undefined;
  const hasKey = place.keys !== undefined && key !== undefined;
  const step: Step = { name, keys: place.keys, ...(hasKey && { key }) };
  return addressBelow({ ...from, steps: [...from.steps, step], place }, path.slice(hasKey ? 2 : 1));
}

export function isWholeList({ steps }: Address): boolean {
  const last = steps.at(-1);
  return last?.keys !== undefined && last.key === undefined;
}

export function namesOf(steps: readonly Step[]): string {
  return steps.map(({ name }) => name).join('/');
}

/** As refusals name it: "/tenants/tenant{north}/venues/venue{lobby}". */
export function describe(tenant: string, steps: readonly Step[]): string {
  return [{ name: 'tenants' }, { name: 'tenant', key: tenant }, ...steps]
    .map(({ name, key }: Step) => (key === undefined ? `/${name}` : `/${name}{${key}}`))
    .join('');
}
