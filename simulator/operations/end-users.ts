/*
 * Creates guest passes and passphrases for single devices from a posted list of orders. answerEach
 * checks the caller and the body, then has each order answered in turn, so the answers come in the
 * order of the list. An order that can't be met yields an entry with 'err-msg' and doesn't stop
 * the others.
 */
import { issueDpskUser } from '../live/dpsk-user';
import { Refusal, requireWriteAccess, type Reply, type TenantRequest } from '../request';
import type { DpskUser, RefusedUser } from '../wire/operation-answers';
import { Input } from './input';
import { wireDate } from './reply-forms';

/**
 * Sent as 'err-code' when an order would replace a passphrase without demanding it.
 */
const MAC_HAS_PASSPHRASE = 1046;

/** Gives out guest passes. A pass that can't be given is told in the list, not by the status. */
export function createGuests(request: TenantRequest): Reply {
  const { document, live } = request.tenant;
  return answerEach(request, (order) => {
    const identity = order.record('identity');
    const network = identity.record('access-service-permissions').record('home-wlan-services').text('wlan-name');
    const service = document.services['wlan-service'].find(({ name }) => name === network);
    // An unknown network leaves service undefined and fails the same comparison as one of the
    // wrong type.
    if (service?.['wlan-type'] !== 'private-guest') return { 'err-msg': 'this network takes no guest passes' };
    live.guests.push(order.members);
    return { name: identity.text('name'), 'wlan-name': network };
  });
}

/** Gives a device a passphrase of its own. One that it has is replaced only on demand. */
export function createDpskUsers(request: TenantRequest): Reply {
  const { document, live } = request.tenant;
  return answerEach(request, (order): DpskUser | RefusedUser => {
    const network = order.text('wlan-name');
    const service = document.services['auxiliary-access-services']['dpsk-wlan-service']?.find(
      ({ name }) => name === network,
    );
    if (!service) return { 'err-msg': 'this network has no passphrases for single devices' };
    // Put in capitals before the check and the comparison with known users. A missing address
    // becomes an empty text, which the pattern rejects.
    const mac = (order.text('mac-address') ?? '').toUpperCase();
    if (!/^[0-9A-F]{12}$/.test(mac)) return { 'err-msg': 'invalid MAC address' };
    // Only the MAC address is compared, so a passphrase on another network counts as well.
    if (order.text('regenerate-strategy') !== 'force-update' && live.dpskUsers.some((user) => user.mac === mac)) {
      return { 'err-msg': 'the MAC address has a passphrase already', 'err-code': MAC_HAS_PASSPHRASE };
    }
    // A VLAN of 0, given or by default, is passed on as none.
    const user = issueDpskUser(live, service, {
      mac,
      name: order.text('name'),
      vlanId: order.number('vlanId', 0) || undefined,
      passphrase: order.text('passphrase'),
    });
    return {
      name: user.name,
      'mac-address': user.mac,
      passphrase: user.passphrase,
      'wlan-name': user.network,
      vlanId: user.vlanId,
      'creation-date': wireDate(user.created),
      'expires-date': wireDate(user.expires),
    };
  });
}

/**
 * Write access and the form of the body are checked before the first order, so neither refusal
 * leaves anything half done.
 */
function answerEach(request: TenantRequest, answer: (order: Input) => object): Reply {
  requireWriteAccess(request);
  if (!Array.isArray(request.body)) throw new Refusal(400, 'a list of users is expected');
  return { body: request.body.map((order) => answer(new Input(order))) };
}
