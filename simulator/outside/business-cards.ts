import { Refusal, type Reply } from '../request';
import { cardAccount } from '../settings';
import type { World } from '../world';

/** For each uploaded card, how often its state was asked for. */
const statusRequests = new WeakMap<World, number[]>();

/** Whatever is uploaded, this card was read. */
const card = { Name: 'Carla Jensen', Mobile: '+49 151 23456789', Email: 'carla@example.com' };

const authorized = `Basic ${btoa(`${cardAccount.account}:${cardAccount.password}`)}`;

export function requireCardAccount(authorization: string | undefined): void {
  if (authorization !== authorized) throw new Refusal(401, 'this service needs its account and password');
}

export function startCard(world: World): Reply {
  const cards = statusRequests.get(world) ?? [];
  statusRequests.set(world, cards);
  return task(cards.push(0), 'status="Queued"');
}

/** The first request finds the card in work, the second one finds it read. */
export function cardStatus(world: World, id: string | null, root: string): Reply {
  const cards = statusRequests.get(world) ?? [];
  const number = Number(id);
  const requests = cards[number - 1];
  if (requests === undefined) return task(0, 'status="ProcessingFailed" error="There is no such task."');
  cards[number - 1] = requests + 1;
  return task(
    number,
    requests ? `status="Completed" resultUrl="${root}/business-cards/${number}"` : 'status="InProgress"',
  );
}

export function readCard(): Reply {
  const fields = Object.entries(card).map(([type, value]) => `<field type="${type}"><value>${value}</value></field>`);
  return xml(`<document><businessCard>${fields.join('')}</businessCard></document>`);
}

function task(id: number, state: string): Reply {
  return xml(`<response><task id="${id}" ${state}/></response>`);
}

function xml(content: string): Reply {
  return { type: 'application/xml', body: `<?xml version="1.0" encoding="utf-8"?>${content}` };
}
