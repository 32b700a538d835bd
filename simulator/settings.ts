import type { Settings } from '../src/reference/settings';

/** Who may have business cards read. */
export const cardAccount = { account: 'simulatedcardaccountone', password: 'simulatedcardpassword001' };

/** Known to all who have seen the demo. */
export const demoAccessCode = 'stage@setup';

/** The settings of an app that has this simulator for its cloud service, reached at `origin`. */
export function settingsFor(origin: string): Settings {
  return {
    servers: {
      northAmerica: `${origin}/na/zpx-server/`,
      europe: `${origin}/eu/zpx-server/`,
      authentication: `${origin}/login`,
      developmentManagement: `${origin}/na/zpx-server/`,
      developmentAuthentication: `${origin}/login`,
    },
    links: {
      help: `${origin}/outside/help`,
      support: `${origin}/outside/support`,
      forgotPassword: `${origin}/outside/forgot-password`,
    },
    storeIds: {
      throughputTestAndroid: 'com.example.throughput',
      throughputTestIos: 'id0000000001',
      successorAndroid: 'com.example.successor',
      successorIos: 'id0000000002',
    },
    maps: {
      tiles: `${origin}/outside/tiles/{z}/{x}/{y}.png`,
      attribution: 'Simulated map',
      timeZoneService: `${origin}/outside`,
      key: 'simulated-key-for-the-maps-service-0001',
    },
    businessCards: { address: `${origin}/outside`, ...cardAccount },
    analyticsUrl: '',
    analyticsTrackingId: 'AA-00000000-1',
    developerAccessCode: demoAccessCode,
  };
}
