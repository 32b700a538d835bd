import { Drawing } from './drawing';

const [WALL, HALL, ROOM] = [1, 2, 3];
const PLAN_COLOURS = ['f4f5f2', '4a5560', 'ffffff', 'e3ecf1'];
const WALL_WIDTH = 10;
const DOOR_WIDTH = 80;

type Room = [left: number, top: number, width: number, height: number, door: 'above' | 'below'];

/** The entrance hall runs through the house, with rooms on both sides of it. */
export const groundFloorPlan = once(() =>
  floorPlan([
    [60, 60, 460, 300, 'below'],
    [520, 60, 620, 300, 'below'],
    [1140, 60, 800, 300, 'below'],
    [60, 640, 700, 300, 'above'],
    [760, 640, 480, 300, 'above'],
    [1240, 640, 700, 300, 'above'],
  ]),
);

/** Three offices in a row above an open floor. */
export const firstFloorPlan = once(() =>
  floorPlan([
    [60, 60, 690, 400, 'below'],
    [750, 60, 500, 400, 'below'],
    [1250, 60, 690, 400, 'below'],
    [60, 700, 500, 240, 'above'],
  ]),
);

/** Four bars of rising height. */
export const signalLogo = once(() => {
  const logo = new Drawing(320, 160, ['ffffff', '1f6f8b']);
  for (let bar = 0; bar < 4; bar++) logo.fill(1, 70 + 50 * bar, 100 - 20 * bar, 30, 30 + 20 * bar);
  return logo.toPng();
});

/** One square of a street map: a block of houses between two streets. */
export const mapTile = once(() => {
  const tile = new Drawing(256, 256, ['e9ece4', 'ffffff', 'd5dccd']);
  tile.fill(1, 0, 0, 256, 12);
  tile.fill(1, 0, 0, 12, 256);
  tile.fill(2, 150, 150, 80, 80);
  return tile.toPng();
});

function floorPlan(rooms: Room[]): Buffer {
  const plan = new Drawing(2000, 1000, PLAN_COLOURS);
  const walled = (colour: number, left: number, top: number, width: number, height: number): void => {
    plan.fill(WALL, left, top, width, height);
    plan.fill(colour, left + WALL_WIDTH, top + WALL_WIDTH, width - 2 * WALL_WIDTH, height - 2 * WALL_WIDTH);
  };
  walled(HALL, 60, 60, 1880, 880);
  for (const [left, top, width, height, door] of rooms) {
    walled(ROOM, left, top, width, height);
    const doorTop = door === 'above' ? top : top + height - WALL_WIDTH;
    plan.fill(HALL, left + Math.round((width - DOOR_WIDTH) / 2), doorTop, DOOR_WIDTH, WALL_WIDTH);
  }
  return plan.toPng();
}

/** Drawn when it is first asked for, and the same at every reset. */
function once(draw: () => Buffer): () => Buffer {
  let picture: Buffer | undefined;
  return () => (picture ??= draw());
}
