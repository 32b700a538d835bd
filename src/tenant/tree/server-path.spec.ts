/*
 * Grows a small tree with one venue and one AP, then checks the addresses that serverPath builds
 * from its nodes. The cases cover keys taken from parents, queries, operations, encoding and
 * refused keys.
 */
import { serverPath } from './server-path';
import type { TreeNode } from './tree-node';
import { Place, placeAt } from './tree-shape';

const AP = 'tenants/tenant/{name}/venues/venue/{name}/aps/ap/{serialNumber}';

describe('the address of a node', () => {
  const root = new Place();
  placeAt(root, 'venues.venue.*').setKey('name');

  function grow(venue: string, serialNumber?: string) {
    const aps = { ap: [{ 'serial-number': serialNumber }] };
    const tenant = root.grow({ name: 'north', venues: { venue: [{ name: venue, aps }] } }, undefined, 'tenant');
    return tenant as TreeNode & { venues: { venue: (TreeNode & { aps: TreeNode & { ap: TreeNode[] } })[] } };
  }

  it('takes the keys of all that holds it, and the query along', () => {
    const venue = grow('lobby', '5017').venues.venue[0]!;
    expect(serverPath(venue.aps.ap[0]!, AP, 'running')).toBe(
      'api/running/tenants/tenant/north/venues/venue/lobby/aps/ap/5017',
    );
    // The query is set aside before the levels are matched, so "aps" still stands for the node
    // passed in; it returns after "/?".
    expect(serverPath(venue.aps, 'tenants/tenant/{name}/venues/venue/{name}/aps?deep')).toBe(
      'tenants/tenant/north/venues/venue/lobby/aps/?deep',
    );
    expect(serverPath(venue.aps, 'tenants/tenant/{name}/venues/venue/{name}/aps/_operations')).toBe(
      'tenants/tenant/north/venues/venue/lobby/aps/_operations',
    );
  });

  it('keeps a key within its segment', () => {
    // The percent sign is encoded too, so a literal "%20" in a name becomes "%2520" and can't be
    // read as a space. Colon, at sign and comma stay as they are.
    const ap = grow('a/b\\c?d#e%20 f:g@h,i', '1').venues.venue[0]!.aps.ap[0]!;
    expect(serverPath(ap, AP)).toBe('tenants/tenant/north/venues/venue/a%2Fb%5Cc%3Fd%23e%2520%20f:g@h,i/aps/ap/1');
  });

  it('is refused to a node without its key, and to a key that would lead out of its list', () => {
    const ap = grow('lobby').venues.venue[0]!.aps.ap[0]!;
    expect(() => serverPath(ap, AP)).toThrow("Unable to locate '{serialNumber}' attribute on array: ap");
    // The refused key belongs to the venue, three levels above the AP: keys of parents are checked
    // as well as the node's own.
    expect(() => serverPath(grow('..', '1').venues.venue[0]!.aps.ap[0]!, AP)).toThrow("'..' is no key");
  });
});
