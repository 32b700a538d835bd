import { mapTile } from '../files/demo-pictures';
import type { Method, Reply } from '../request';
import type { World } from '../world';
import { cardStatus, readCard, requireCardAccount, startCard } from './business-cards';
import { timeZoneOffsets } from './time-zones';

/** Pages that the app opens in the browser of the phone. */
const pages: Record<string, string> = {
  help: 'Help and contact',
  support: 'Support',
  'forgot-password': 'Reset your password',
};

/**
 * The services of others that the app uses: time zones, business cards, map tiles, web pages.
 * They ask for no session. `path` is what follows "/outside", `root` that address as the caller reached it.
 */
export function answerOutside(
  method: Method,
  path: string[],
  query: string,
  authorization: string | undefined,
  root: string,
  world: World,
): Reply | undefined {
  const parameters = new URLSearchParams(query);
  const [service = '', item = ''] = path;
  switch (`${method} ${service}`) {
    case 'GET maps':
      return timeZoneOffsets(world, parameters);
    case 'POST processBusinessCard':
      requireCardAccount(authorization);
      return startCard(world);
    case 'GET getTaskStatus':
      requireCardAccount(authorization);
      return cardStatus(world, parameters.get('taskId'), root);
    case 'GET business-cards':
      return readCard();
    case 'GET tiles':
      return { type: 'image/png', body: mapTile() };
    default:
      return method === 'GET' && !item && Object.hasOwn(pages, service) ? page(pages[service]!) : undefined;
  }
}

function page(title: string): Reply {
  return {
    type: 'text/html',
    body: `<!doctype html>
<html lang="en">
<meta name="viewport" content="width=device-width">
<title>${title}</title>
<h1>${title}</h1>
<p>This page stands in for one of the support site.</p>
</html>
`,
  };
}
