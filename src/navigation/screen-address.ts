import { levelsOf, type ScreenName, type ScreenTable, type StateParams } from './screen';

interface AddressPattern {
  /** Fixed words, and parameters with a leading ":". */
  segments: string[];
  query: string[];
}

/** All parameters that a screen and the frames around it declare, with their defaults: those in the address are texts. */
export function declaredParams(table: ScreenTable, stateName: string): StateParams {
  return Object.fromEntries([
    ...levelsOf(stateName).flatMap((level) => Object.entries(table[level]!.params ?? {})),
    ...namesInAddress(patternOf(table, stateName)).map((name) => [name, '']),
  ]);
}

/** The parameters of a new entry: what is given or else inherited, as far as it is declared, and defaults for the rest. */
export function paramsFor(
  table: ScreenTable,
  stateName: string,
  given: StateParams,
  inherited: StateParams = {},
): StateParams {
  const params = declaredParams(table, stateName);
  for (const name of Object.keys(params)) params[name] = given[name] ?? inherited[name] ?? params[name];
  for (const name of namesInAddress(patternOf(table, stateName))) params[name] = String(params[name]);
  return params;
}

/** Such as "/app/venue/12". Records never travel in an address. */
export function addressOf(table: ScreenTable, stateName: string, params: StateParams): string {
  const { segments, query } = patternOf(table, stateName);
  const path = segments.map((segment) =>
    segment.startsWith(':') ? encodeURIComponent(String(params[segment.slice(1)])) : segment,
  );
  const given = new URLSearchParams(query.filter((name) => params[name]).map((name) => [name, String(params[name])]));
  return `/${path.join('/')}${given.size > 0 ? `?${given}` : ''}`;
}

/** The screen that an address names, if there is one. */
export function screenAt(
  table: ScreenTable,
  address: string,
): { stateName: ScreenName; stateParams: StateParams } | undefined {
  const { segments: found, query } = split(address);
  const names = Object.keys(table).filter((name) => !table[name]!.abstract) as ScreenName[];
  for (const stateName of names) {
    const pattern = patternOf(table, stateName);
    const fits =
      pattern.segments.length === found.length &&
      pattern.segments.every((segment, index) => segment.startsWith(':') || segment === found[index]);
    if (!fits) continue;
    const given = new URLSearchParams(query);
    return {
      stateName,
      stateParams: Object.fromEntries([
        ...pattern.query.map((name) => [name, given.get(name) ?? '']),
        ...pattern.segments.flatMap((segment, index) =>
          segment.startsWith(':') ? [[segment.slice(1), decoded(found[index]!)]] : [],
        ),
      ]),
    };
  }
  return undefined;
}

function patternOf(table: ScreenTable, stateName: string): AddressPattern {
  const levels = levelsOf(stateName).map((level) => split(table[level]!.url));
  return {
    segments: levels.flatMap(({ segments }) => segments),
    query: levels.flatMap(({ query }) => (query ? query.split('&') : [])),
  };
}

function split(url: string): { segments: string[]; query: string } {
  const [path = '', query = ''] = url.split('?', 2);
  return { segments: path.split('/').slice(1), query };
}

function namesInAddress({ segments, query }: AddressPattern): string[] {
  return [...segments.filter((segment) => segment.startsWith(':')).map((segment) => segment.slice(1)), ...query];
}

function decoded(segment: string): string {
  try {
    return decodeURIComponent(segment);
  } catch {
    return segment;
  }
}
