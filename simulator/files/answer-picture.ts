import type { Reply } from '../request';
import type { Tenant, World } from '../world';
import type { Picture } from './pictures';

/** The address that live data name for a picture. */
export function pictureAddress(root: string, { id }: Tenant, picture: Picture): string {
  return `${root}/pictures/${id}/${picture.id}`;
}

/** Serves a stored picture, to everybody who knows its address. `path` is what follows "/pictures" under a region's root. */
export function answerPicture(world: World, path: string[]): Reply | undefined {
  const [tenant = '', id] = path;
  const picture = world.tenants.get(tenant)?.live.pictures.findById(id);
  return picture && { type: picture.type, body: picture.bytes };
}
