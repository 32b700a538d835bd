/*
 * Checks the length of access that a user typed and turns the whole form into the guest pass that
 * is sent. `accessAmountError` comes first and gives a phrase to show, or undefined when the
 * amount will do. `guestPassOf` then builds the pass without checking anything again, so it relies
 * on a form that has passed. Both read the amount in the unit chosen beside it, and the pass
 * itself counts in hours.
 */
import { StringUtils } from '../../reference/string-utils';
import type { Phrase } from '../../reference/text-key';
import { TimeDuration } from '../../reference/time-duration';
import type { GuestPass } from '../../tenant/operations/guest-operations';
import type { GuestInfo } from './guest-info';

export type NumberOfDevices = 1 | 2 | 3 | 4 | 5 | 'UNLIMITED';

/** All that the user enters for a guest pass, but for the network. */
export interface GuestPassForm extends GuestInfo {
  /** As typed. */
  accessExpirationDays: string;
  /** Hours or days. */
  accessExpirationDaysSelected: TimeDuration;
  /**
   * A number here becomes text in the pass, and "UNLIMITED" becomes "-1".
   */
  numberOfDevicesThatSelected: NumberOfDevices;
}

const HOURS_OF_DAY = 24;
/**
 * The limit for hours is derived from this one, 365 * 24 = 8760, so changing it moves both.
 */
const MAX_DAYS = 365;

/** What is wrong with the amount, if anything. */
export function accessAmountError({
  accessExpirationDays: amount,
  accessExpirationDaysSelected: unit,
}: Pick<GuestPassForm, 'accessExpirationDays' | 'accessExpirationDaysSelected'>): Phrase | undefined {
  // "-" is no number.
  if (!(Number(amount) >= 1)) return 'VALUE_SHOULD_BE_AT_LEAST_ONE';
  // The limit itself is allowed: 365 days pass and 366 don't.
  const [time, duration] = unit === TimeDuration.DAYS ? [MAX_DAYS, 'days'] : [MAX_DAYS * HOURS_OF_DAY, 'hours'];
  return Number(amount) > time ? { key: 'CANNOT_BE_MORE_THAN', values: { time, duration } } : undefined;
}

/** The service sends the password by itself. */
export function guestPassOf(form: GuestPassForm, network: { name: string; ssid?: string }): GuestPass {
  // Text that is no number would become NaN here and end up in the duration.
  const amount = Number(form.accessExpirationDays);
  const devices = form.numberOfDevicesThatSelected;
  // One flag decides both the delivery by e-mail and the address in the identity, so neither is
  // sent without the other. Only the empty string counts as no address.
  const hasEmail = form.guestEmail !== '';
  return {
    commencesOnFirstLogon: true,
    credentialDuration: form.accessExpirationDaysSelected === TimeDuration.DAYS ? amount * HOURS_OF_DAY : amount,
    description: '',
    passwordDeliveryMethod: hasEmail ? ['sms', 'email'] : ['sms'],
    identity: {
      name: form.guestName.trim(),
      mobilePhoneNumber: form.guestPhoneNumber,
      maxDevicesPerUser: devices === 'UNLIMITED' ? '-1' : String(devices),
      accessServicePermissions: {
        homeWlanServices: {
          allSsids: false,
          ssids: StringUtils.asLeafList(network.ssid ?? ''),
          wlanName: network.name,
        },
      },
      ...(hasEmail && { emailAddress: form.guestEmail }),
    },
  };
}
