import type { Reply, TenantRequest } from './request';

// Of a path such as "venues/venue/*/state" the answer gets what stands at the asterisk.
export type Route = [pattern: string, answer: (request: TenantRequest, ...keys: string[]) => Reply];

/** What follows the request's own tenant in the path; `prefix` is what stands before "tenants/tenant". */
export function pathInTenant({ path, tenant }: TenantRequest, ...prefix: string[]): string[] | undefined {
  const root = [...prefix, 'tenants', 'tenant', tenant.id];
  return root.every((segment, i) => path[i] === segment) ? path.slice(root.length) : undefined;
}

export function answerByRoute(routes: Route[], request: TenantRequest, path: string[]): Reply | undefined {
  for (const [pattern, answer] of routes) {
    const keys = matchPath(pattern, path);
    if (keys) return answer(request, ...keys);
  }
  return undefined;
}

function matchPath(pattern: string, path: string[]): string[] | undefined {
  const segments = pattern.split('/');
  const matches =
    segments.length === path.length && segments.every((segment, i) => segment === '*' || segment === path[i]);
  return matches ? path.filter((_, i) => segments[i] === '*') : undefined;
}
