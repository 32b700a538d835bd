/** An address as the service understands it: runs of slashes count as one, segments and query are decoded. */
export interface Address {
  path: string[];
  query: string;
}

export function readAddress(url: string): Address {
  const { path, query } = split(url);
  return { path: path.map(decode), query: decode(query) };
}

/** The same address with single slashes and every segment encoded in one way: so the table of routes finds it. */
export function normalizeUrl(url: string): string {
  const { path, query } = split(url);
  return `/${path.map(decode).map(encodeURIComponent).join('/')}${query && `?${query}`}`;
}

/** For people and patterns: "/na/t/heron/server/details?deep". */
export function readableAddress(url: string): string {
  const { path, query } = readAddress(url);
  return `/${path.join('/')}${query && `?${query}`}`;
}

function split(url: string): Address {
  const [path = '', ...query] = url.split('?');
  return { path: path.split('/').filter(Boolean), query: query.join('?') };
}

/** A text with a broken escape stands for itself. */
function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
