import { createHash } from 'node:crypto';

export interface Picture {
  /** Stands in its address: it can't be guessed, and another picture has another one. */
  id: string;
  name: string;
  type: 'image/png' | 'image/jpeg';
  bytes: Buffer;
}

/** The pictures of one tenant, in memory, by what they belong to: ["floorplan", venue, plan] or ["logo", portal]. */
export class Pictures {
  private readonly pictures = new Map<string, Picture>();

  /** False when the bytes are no PNG or JPEG picture: nothing else is ever served to a browser. */
  store(owner: string[], name: string, bytes: Buffer): boolean {
    const type = typeOf(bytes);
    if (!type) return false;
    const id = createHash('sha256').update(JSON.stringify(owner)).update(bytes).digest('hex');
    this.pictures.set(JSON.stringify(owner), { id, name, type, bytes });
    return true;
  }

  find(owner: string[]): Picture | undefined {
    return this.pictures.get(JSON.stringify(owner));
  }

  findById(id: string | undefined): Picture | undefined {
    return [...this.pictures.values()].find((picture) => picture.id === id);
  }

  remove(owner: string[]): void {
    this.pictures.delete(JSON.stringify(owner));
  }
}

function typeOf(bytes: Buffer): Picture['type'] | undefined {
  if (bytes.subarray(0, 8).equals(Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'))) return 'image/png';
  if (bytes.subarray(0, 3).equals(Buffer.from([0xff, 0xd8, 0xff]))) return 'image/jpeg';
  return undefined;
}
