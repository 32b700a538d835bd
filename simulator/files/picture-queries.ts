/*
 * Lists a tenant's floor plans and portals with the addresses of their pictures. The document says
 * which plans and portals exist, the live pictures say which of them have a picture, and stored
 * joins the two by the same owner keys that the uploads use, such as ["top-image", portal].
 */
import type { Reply, TenantRequest } from '../request';
import { answerByRoute, pathInTenant, type Route } from '../route';
import { pictureAddress } from './answer-picture';

const queries: Route[] = [
  ['venues/venue/*/floorplans', floorplans],
  ['services/auxiliary-access-services', portalPictures],
];

/** Which pictures are stored, and where. */
export function answerPictureQuery(request: TenantRequest): Reply | undefined {
  const path = pathInTenant(request, 'api', 'operational', 'file-manager');
  return path && answerByRoute(queries, request, path);
}

function floorplans(request: TenantRequest, venueName?: string): Reply {
  // An unknown venue gives an empty list, no 404.
  const venue = request.tenant.document.venues.venue.find(({ name }) => name === venueName);
  const plans = (venue?.floorplans?.floorplan ?? []).map(({ name }) => {
    // A plan without a picture is listed by its name alone.
    const image = stored(request, ['floorplan', venueName!, name]);
    return { name, ...(image && { image: { uri: image.uri } }) };
  });
  return { body: { 'vantel-tnb:floorplans': { floorplan: plans } } };
}

function portalPictures(request: TenantRequest): Reply {
  const portals = request.tenant.document.services['auxiliary-access-services']['guest-access-portal-service'] ?? [];
  const pageOf = (name: string): Record<string, unknown> => {
    // Any other selection, or none, gets the top images.
    if (request.query.startsWith('select=logo')) return { logo: stored(request, ['logo', name]) };
    const image = stored(request, ['top-image', name]);
    return { 'top-image': image && [{ image }] };
  };
  const pages = portals.map(({ name }) => ({ name, 'webpage-package': pageOf(name) }));
  return { body: { 'vantel-tnb:auxiliary-access-services': { 'guest-access-portal-service': pages } } };
}

function stored({ tenant, root }: TenantRequest, owner: string[]): { uri: string; name: string } | undefined {
  const picture = tenant.live.pictures.find(owner);
  // The address isn't kept with the picture: it depends on the root of the request.
  return picture && { uri: pictureAddress(root, tenant, picture), name: picture.name };
}
