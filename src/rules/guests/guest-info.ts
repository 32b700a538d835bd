import type { CardItem } from '../../models/business-card-service';
import { EMAIL_ADDRESS } from '../../reference/email-address';
import { isPhoneNumber, phoneNumberOnCard } from './phone-number';

/** Who gets a guest pass. */
export interface GuestInfo {
  guestName: string;
  /** With "+" and its country code. */
  guestPhoneNumber: string;
  /** May be empty. */
  guestEmail: string;
}

/** The service wants small letters behind the "@". */
const EMAIL_PATTERN =
  /[a-z0-9!#$%&'*+/=?^_`{|}~-]+(?:\.[a-z0-9!#$%&'*+/=?^_`{|}~-]+)*@(?:[a-z0-9](?:[a-z0-9-]*[a-z0-9])?\.)+[a-z0-9](?:[a-z0-9-]*[a-z0-9])?/;

export function isEmailAddress(text: string): boolean {
  return EMAIL_ADDRESS.test(text) && EMAIL_PATTERN.test(text);
}

export function isGuestInfo({ guestName, guestPhoneNumber, guestEmail }: GuestInfo): boolean {
  const isEmailGood = guestEmail === '' || isEmailAddress(guestEmail);
  return guestName.trim() !== '' && isEmailGood && isPhoneNumber(guestPhoneNumber);
}

/** The first phone number counts, and the last of everything else. What the card doesn't tell is empty. */
export function guestOnCard(items: readonly CardItem[]): GuestInfo {
  const guest: GuestInfo = { guestName: '', guestPhoneNumber: '', guestEmail: '' };
  for (const { type, text } of items) {
    switch (type.toLowerCase()) {
      case 'name':
        guest.guestName = text;
        break;
      case 'email':
        if (EMAIL_PATTERN.test(text)) guest.guestEmail = text;
        break;
      case 'mobile':
      case 'phone':
        guest.guestPhoneNumber ||= phoneNumberOnCard(text) ?? '';
    }
  }
  return guest;
}
