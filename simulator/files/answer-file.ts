/*
 * Answers the POST requests that upload or delete floor plans, portal logos and portal banners.
 * The path picks the handler; an upload finds its owner in the tenant's document, then store
 * checks write access and puts the bytes into the tenant's live pictures under a key such as
 * ["logo", portal]. For logos and banners the document holds the picture's name as well, so both
 * places have to change together.
 */
import { Input } from '../operations/input';
import { Refusal, requireWriteAccess, type Reply, type TenantRequest } from '../request';
import { answerByRoute, pathInTenant, type Route } from '../route';
import type { WebpagePackage } from '../wire/tenant-document';

const portal = 'services/auxiliary-access-services/guest-access-portal-service/*/webpage-package';

/**
 * Each * hands its path segment to the handler as a further argument, in order: venue, then plan.
 * deleteTopImage takes the portal alone and ignores the segment after it.
 */
const operations: Route[] = [
  ['venues/venue/*/floorplans/floorplan/*/image/upload', uploadFloorplan],
  [`${portal}/logo/upload`, uploadLogo],
  [`${portal}/logo/delete`, deleteLogo],
  [`${portal}/top-image/upload`, uploadTopImage],
  [`${portal}/top-image/*/delete`, deleteTopImage],
  ['venues/venue/*/aps/ap/*/installation-picture/*', refuseInstallationPicture],
];

/** Takes pictures in and throws them away. They are read under the addresses that the live data name. */
export function answerFile(request: TenantRequest): Reply | undefined {
  const path = request.method === 'POST' ? pathInTenant(request, 'file-manager') : undefined;
  return path && answerByRoute(operations, request, path);
}

function uploadFloorplan(request: TenantRequest, venueName = '', planName = ''): Reply {
  const venue = request.tenant.document.venues.venue.find(({ name }) => name === venueName);
  // An unknown venue and a venue without plans end in this 404 too.
  if (!venue?.floorplans?.floorplan?.some(({ name }) => name === planName)) {
    throw new Refusal(404, `there is no floor plan "${planName}"`);
  }
  store(request, ['floorplan', venueName, planName], new Input(request.body).record('image'), planName);
  return { body: {} };
}

function uploadLogo(request: TenantRequest, name = ''): Reply {
  const page = portalPage(request, name);
  const logo = new Input(request.body).record('logo');
  // store throws when it refuses, so the document never names a logo that wasn't accepted.
  page.logo = { name: store(request, ['logo', name], logo, name) };
  return { body: {} };
}

function deleteLogo(request: TenantRequest, name = ''): Reply {
  // Deleting doesn't pass through store, which makes this check for uploads.
  requireWriteAccess(request);
  delete portalPage(request, name).logo;
  request.tenant.live.pictures.remove(['logo', name]);
  return { body: {} };
}

/** A portal shows one banner: a new one takes the place of the old one. */
function uploadTopImage(request: TenantRequest, name = ''): Reply {
  const page = portalPage(request, name);
  // The first entry alone is used, however many are sent.
  const [image = new Input(undefined)] = new Input(request.body).record('top-image').records('top-image');
  const imageName = store(request, ['top-image', name], image, name);
  page['top-image'] = [{ name: imageName, image: { name: imageName } }];
  return { body: {} };
}

function deleteTopImage(request: TenantRequest, name = ''): Reply {
  requireWriteAccess(request);
  delete portalPage(request, name)['top-image'];
  request.tenant.live.pictures.remove(['top-image', name]);
  return { body: {} };
}

function portalPage({ tenant }: TenantRequest, name: string): WebpagePackage {
  const portals = tenant.document.services['auxiliary-access-services']['guest-access-portal-service'];
  const service = portals?.find((candidate) => candidate.name === name);
  if (!service) throw new Refusal(404, `there is no guest portal "${name}"`);
  // A missing package is created inside the document, so what callers set on the result is kept
  // there.
  return (service['webpage-package'] ??= {});
}

/** Gives the name under which the picture is kept. */
function store(request: TenantRequest, owner: string[], picture: Input, otherwise: string): string {
  requireWriteAccess(request);
  const name = picture.text('name') ?? otherwise;
  // Missing data become zero bytes, which have no picture signature and end in the 400 below.
  const bytes = Buffer.from(picture.text('data') ?? '', 'base64');
  if (!request.tenant.live.pictures.store(owner, name, bytes)) {
    throw new Refusal(400, 'the file is no PNG or JPEG picture');
  }
  return name;
}

function refuseInstallationPicture(): never {
  throw new Refusal(501, 'the simulator keeps no pictures of installed APs');
}
