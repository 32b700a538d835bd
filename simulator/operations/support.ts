import { requireWriteAccess, type Reply, type TenantRequest } from '../request';
import { Input } from './input';
import { output } from './reply-forms';

export function inviteSupport(request: TenantRequest): Reply {
  requireWriteAccess(request);
  request.tenant.live.inviteSupport();
  return output({});
}

export function revokeSupport(request: TenantRequest): Reply {
  requireWriteAccess(request);
  request.tenant.live.revokeSupport();
  return output({});
}

/** Open to everybody, also to those who may change nothing. */
export function takeFeedback({ tenant, body }: TenantRequest): Reply {
  tenant.live.feedback.push(new Input(body).text('feedback-text') ?? '');
  return { body: { 'action result': 'OK' } };
}
