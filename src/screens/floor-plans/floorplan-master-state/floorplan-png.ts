import { base64In } from '../../../reference/base64-in';
import { FLOORPLAN_SIZE, sizeOnFloorplan } from '../../../rules/floor-plans/floorplan-size';

/** What a picture on screen looks like as a floor plan, in the middle of it: a PNG in base64. It fails for one that can't be read. */
export async function floorplanPngOf(picture: HTMLImageElement): Promise<string> {
  await picture.decode();
  const shown = { width: picture.width || picture.naturalWidth, height: picture.height || picture.naturalHeight };
  const { width, height } = sizeOnFloorplan(shown);
  const canvas = Object.assign(picture.ownerDocument.createElement('canvas'), FLOORPLAN_SIZE);
  const context = canvas.getContext('2d')!;
  context.drawImage(picture, (canvas.width - width) / 2, (canvas.height - height) / 2, width, height);
  return base64In(canvas.toDataURL('image/png'));
}
