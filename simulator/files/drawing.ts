import { crc32, deflateSync } from 'node:zlib';

/** A picture of rectangles in a few colours, written as PNG. */
export class Drawing {
  private readonly pixels: Buffer;

  /** Colours as "rrggbb"; the first one covers the ground. */
  constructor(
    private readonly width: number,
    private readonly height: number,
    private readonly colours: string[],
  ) {
    this.pixels = Buffer.alloc(width * height);
  }

  fill(colour: number, left: number, top: number, width: number, height: number): void {
    for (let y = top; y < top + height; y++) {
      this.pixels.fill(colour, y * this.width + left, y * this.width + left + width);
    }
  }

  toPng(): Buffer {
    const header = Buffer.alloc(13);
    header.writeUInt32BE(this.width, 0);
    header.writeUInt32BE(this.height, 4);
    header.set([8, 3], 8); // one byte for each pixel: the number of its colour

    // Each line begins with its filter: 0, none.
    const lines = Buffer.alloc((this.width + 1) * this.height);
    for (let y = 0; y < this.height; y++) {
      this.pixels.copy(lines, y * (this.width + 1) + 1, y * this.width, (y + 1) * this.width);
    }
    return Buffer.concat([
      Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
      chunk('IHDR', header),
      chunk('PLTE', Buffer.from(this.colours.join(''), 'hex')),
      chunk('IDAT', deflateSync(lines)),
      chunk('IEND', Buffer.alloc(0)),
    ]);
  }
}

function chunk(type: string, data: Buffer): Buffer {
  const content = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  const [length, checksum] = [Buffer.alloc(4), Buffer.alloc(4)];
  length.writeUInt32BE(data.length);
  checksum.writeUInt32BE(crc32(content));
  return Buffer.concat([length, content, checksum]);
}
