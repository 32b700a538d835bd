import type * as Wire from '../../../simulator/wire/tenant-document';
import type { NetworkSubmission } from '../../models/virtual-network-model';
import { saysTheSame } from '../../tenant/entities/entity-data';
import type { Data } from '../../tenant/entities/entity-model';
import { putOnTop } from '../../tenant/entities/put-on-top';
import { isRecord } from '../../tenant/tree/names';
import type { Plain } from '../../tenant/tree/tree-types';

type Portal = Plain<Wire.GuestAccessPortalService>;

/** Lists of a portal that several people may add to, and what tells their items apart. */
const LISTS = {
  durationChoice: String,
  externalIdentityProvider: (provider: unknown) => (provider as Wire.ExternalIdentityProvider).name,
  hostDomain: (domain: unknown) => String(domain).toLowerCase(),
} as const satisfies Partial<Record<keyof Portal, (item: unknown) => string>>;
type ListName = keyof typeof LISTS;

/** What the service was sent of a network: it may have it, so it is named again, also where it is as it was. */
export class SentChanges {
  readonly members: Data = {};
  /** By their keys. */
  readonly items = Object.fromEntries(Object.keys(LISTS).map((name) => [name, new Set()])) as Record<
    ListName,
    Set<string>
  >;
}

/**
 * What the user has changed of a network: somebody else may have changed the rest since it was opened. `portal` is that of now.
 */
export function networkChanges(
  now: NetworkSubmission,
  before: NetworkSubmission,
  { sent, portal }: { sent: SentChanges; portal?: Portal },
): NetworkSubmission {
  const { name } = now.wlanService;
  // Of each record only changed members travel, also where the other one lacks some of them.
  const changesOf = <Name extends keyof NetworkSubmission>(record: Name): Partial<NetworkSubmission[Name]> =>
    changedMembers(now[record] ?? {}, before[record] ?? {}, (sent.members[record] ??= {}) as Data);
  const wlanService = changesOf('wlanService');
  const profile = changesOf('accessNetworkProfile');
  // The services are named together. By them the portal belongs to the network.
  const areServicesNamed = now.wlanGuest || profile.auxiliaryAccessService;
  const { auxiliaryAccessService } = areServicesNamed ? now.accessNetworkProfile : {};
  const wlanGuest = changesOf('wlanGuest');
  for (const name of Object.keys(LISTS) as ListName[]) {
    if (!wlanGuest?.[name]) continue;
    const lists = { before: before.wlanGuest?.[name] ?? [], wanted: wlanGuest[name] };
    const items = putOnTop<unknown>(portal?.[name] ?? [], lists, LISTS[name], sent.items[name]);
    // Each may have taken out what the other has left. Guests may still sign in by SMS.
    const mayBeEmpty = name === 'externalIdentityProvider';
    if (items.length > 0 || mayBeEmpty) Object.assign(wlanGuest, { [name]: items });
  }
  if (wlanGuest && now.wlanGuest) keepWayIn(wlanGuest, now.wlanGuest, portal);
  return {
    wlanService: { ...(wlanService.wlanSecurity && keyOf(now)), ...wlanService, name },
    accessNetworkProfile: { ...profile, name, auxiliaryAccessService },
    ...(now.wlanGuest && {
      wlanGuest: { ...wlanGuest, name },
      webpagePackage: changesOf('webpagePackage'),
    }),
  } as NetworkSubmission;
}

/** Guests sign in by SMS or at a provider. Where nothing of that is left, both are as on screen. */
function keepWayIn(changes: Partial<Portal>, wanted: Portal, present?: Portal): void {
  const isChanged = changes.enableSmsLogin !== undefined || changes.externalIdentityProvider !== undefined;
  const { enableSmsLogin, externalIdentityProvider = [] } = { ...present, ...changes };
  if (!isChanged || enableSmsLogin || externalIdentityProvider.length > 0) return;
  const { credentialDuration } = wanted;
  Object.assign(changes, {
    enableSmsLogin: wanted.enableSmsLogin,
    externalIdentityProvider: wanted.externalIdentityProvider,
    ...(credentialDuration && { credentialDuration }),
  });
}

/** It belongs to the protocol, and travels with it. */
function keyOf({ wlanService: { pskPassphrase, wepKey104 } }: NetworkSubmission) {
  return { ...(pskPassphrase && { pskPassphrase }), ...(wepKey104 && { wepKey104 }) };
}

function changedMembers<Of extends object>(now: Of, before: Of, sent: Data): Partial<Of> {
  const changes: Data = {};
  for (const [name, value] of Object.entries(now)) {
    const old = (before as Data)[name];
    if (
      sent[name] !== true &&
      isRecord(value) &&
      isRecord(old) &&
      Object.keys(old).every((member) => member in value)
    ) {
      const inner = changedMembers(value, old, (sent[name] ??= {}) as Data);
      if (Object.keys(inner).length > 0) changes[name] = inner;
    } else if (sent[name] === true || !saysTheSame(value, old)) {
      changes[name] = value;
      sent[name] = true;
    }
  }
  return changes as Partial<Of>;
}
