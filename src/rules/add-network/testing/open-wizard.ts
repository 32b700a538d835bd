/*
 * Opens the wizard's state for a test and hands back the means to submit it and to read what the
 * service then holds. `openWizard` signs in, lets the test prepare the tenant, then makes a new
 * draft or takes that of the edited network, and gives it to the `SubmitChain`. The test changes
 * the returned `draft`, calls `submit`, and looks at `held` or `changes`. `changeElsewhere` alters
 * the tenant "heron" apart from that session, to stand for another administrator.
 */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { LoggerService } from '../../../reference/logger-service';
import { NetworkType } from '../../../reference/network-type';
import { StringUtils } from '../../../reference/string-utils';
import { openTenant, sendElsewhere } from '../../../tenant/testing/tenant-session';
import { EditedNetwork } from '../edited-network';
import { LTE, NetworkDraft } from '../network-draft';
import { SubmitChain } from '../submit-chain';

export interface WizardOfTest {
  user?: string;
  tenant?: string;
  /** Without it a network is begun. */
  edits?: [networkId: string, type: NetworkType];
  isLte?: boolean;
  /** Runs once somebody has signed in, before the tenant is loaded for the wizard. */
  prepare?: () => Promise<void>;
}

interface Change {
  method: string;
  address: string;
  body: unknown;
}

/** What the wizard holds when it is opened, without its screens. New keys end in "abc". */
export async function openWizard({
  edits,
  isLte = false,
  prepare,
  tenant = 'heron',
  user = 'anna@example.com',
}: WizardOfTest = {}) {
  // Replaced before the draft is made, so that what is generated from here on is the same in each
  // run and can be compared with fixed text.
  vi.spyOn(StringUtils, 'generateRandomString').mockReturnValue('abc');
  TestBed.configureTestingModule({ providers: [{ provide: LoggerService, useValue: { log: () => undefined } }] });
  const session = await openTenant(user, tenant);
  if (prepare) {
    await prepare();
    // The session was opened before `prepare` ran, so the store is read again; the draft would
    // otherwise start from the tenant as it was.
    await session.store.refreshData();
  }
  // Made in an injection context, so that these classes can use `inject`. The LTE type is set
  // before the chain gets the draft, and it also replaces the type of an edited network.
  const { chain, draft, edited } = TestBed.runInInjectionContext(() => {
    const network = edits && new EditedNetwork(...edits);
    const values = network?.draft ?? new NetworkDraft();
    if (isLte) values.selectedNetworkType = LTE;
    return { chain: new SubmitChain(values, network), draft: values, edited: network };
  });
  await edited?.fetchSecrets();
  // Reads both sides when called, so later changes to the draft count. A new network has nothing
  // stored, and each server is then compared with undefined.
  const compareServers = async () => {
    const [typed, stored] = [draft.servers, edited?.stored.servers];
    return [
      await chain.authentication.compare(typed.authRadiusServerConfig, stored?.authRadiusServerConfig),
      typed.accounting && (await chain.accounting.compare(typed.accounting, stored?.accounting)),
    ];
  };
  return {
    chain,
    compareServers,
    draft,
    session,
    /** As the last step does, or "Save". */
    submit: async () => {
      // Loaded first, because the comparison reads `edited.stored` at that moment.
      await edited?.load();
      if (draft.selectedNetworkType === NetworkType.AAAServer) await compareServers();
      await chain.submit(() => undefined);
    },
    /** The whole tenant as the service has it, and its secrets in clear text. */
    held: async (): Promise<unknown> => {
      const { ask } = session;
      // Each simulator has a port of its own.
      const pictureAddresses = async (query: string) =>
        JSON.stringify(await ask(`${pictures}?select=${query}`)).replaceAll(/127\.0\.0\.1:\d+/g, 'host');
      const live = `api/operational/tenants/tenant/${tenant}`;
      // `pictureAddresses` above may use this constant, as it is first called after this line has
      // run.
      const pictures = `api/operational/file-manager/tenants/tenant/${tenant}/services/auxiliary-access-services`;
      const connectors = `${live}/tenant-supplied-services/auxiliary-access-services`;
      const secrets = 'server-info/shared-secret-clear(name);secondary-server-info/shared-secret-clear(name)';
      // The answers keep this order, whichever comes first, and one failed request fails the
      // whole.
      return Promise.all([
        ask(`api/running/tenants/tenant/${tenant}?deep&operations=false&with-defaults`),
        ask(`${live}/services/wlan-service//?select=psk-passphrase-clear(name)`),
        ask(`${connectors}/connector-to-authentication-service/?select=${secrets}`),
        ask(`${connectors}/connector-to-accounting-service/?select=${secrets}`),
        pictureAddresses('logo'),
        pictureAddresses('top-images'),
      ]);
    },
    /** The changes that the service was sent. */
    changes: async (): Promise<Change[]> => {
      const { requests } = await session.service.control<{ requests: Change[] }>('GET', 'requests');
      return requests.filter(({ method, address }) => method !== 'GET' && !/login|collect/.test(address));
    },
  };
}

/** As a second administrator does: without a change it is deleted. */
export async function changeElsewhere(path: string, change?: object): Promise<void> {
  // The path ends with a list and the key of its entry: "a/b/c" gives the list "b" and the name
  // "c".
  const [list, name] = path.split('/').slice(-2) as [string, string];
  const key = list === 'access-service-profile-ref' ? 'service-profile-ref' : 'name';
  const address = `api/running/tenants/tenant/heron/${path}`;
  // A profile reference is added by a post to what holds the list, so the last two parts of the
  // address are cut off. Other changes patch the entry itself.
  const isNew = change && list === 'access-service-profile-ref';
  const body = change && { [list]: { [key]: name, ...change } };
  const holder = address.split('/').slice(0, -2).join('/');
  await sendElsewhere(isNew ? 'post' : change ? 'patch' : 'delete', isNew ? holder : address, body);
}
