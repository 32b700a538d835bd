import { Refusal, requireWriteAccess, type Reply, type TenantRequest } from '../request';
import { output } from './reply-forms';

export function rebootAp(request: TenantRequest, _venue?: string, serial = ''): Reply {
  requireWriteAccess(request);
  const { live } = request.tenant;
  const ap = live.aps.get(serial);
  if (!ap) throw new Refusal(404, `there is no AP "${serial}"`);
  live.rebootAp(serial);
  live.events.unshift({
    time: live.now,
    type: 'ap',
    severity: 'informational',
    description: `The AP was rebooted by ${request.user.username}.`,
    ap,
  });
  return output({});
}
