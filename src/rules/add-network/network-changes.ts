import type { NetworkSubmission } from '../../models/virtual-network-model';
import { saysTheSame } from '../../tenant/entities/entity-data';
import type { Data } from '../../tenant/entities/entity-model';
import { isRecord } from '../../tenant/tree/names';

/**
 * What the user has changed of a network: somebody else may have changed the rest since it was opened. `sent` keeps from try
 * to try what was named once: the service may have it, so it is named again, also where it is as it was.
 */
export function networkChanges(now: NetworkSubmission, before: NetworkSubmission, sent: Data): NetworkSubmission {
  const { name } = now.wlanService;
  const changes = changedMembers(now, before, sent);
  // The services are named together. By them the portal belongs to the network.
  const areServicesNamed = now.wlanGuest || changes.accessNetworkProfile?.auxiliaryAccessService;
  const { auxiliaryAccessService } = areServicesNamed ? now.accessNetworkProfile : {};
  return {
    wlanService: { ...changes.wlanService, name },
    accessNetworkProfile: { ...changes.accessNetworkProfile, name, auxiliaryAccessService },
    ...(now.wlanGuest && {
      wlanGuest: { ...changes.wlanGuest, name },
      webpagePackage: changes.webpagePackage ?? {},
    }),
  } as NetworkSubmission;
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
