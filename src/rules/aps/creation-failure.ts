import type { Phrase } from '../../reference/text-key';

/** The service names the place of the mistake after what is wrong. */
const PLACE = 'in /tenants';

/** Why an AP could not be created, by what the service says. */
export function getErrorDesc(message = ''): Phrase {
  const says = (words: string) => message.toLowerCase().includes(words);
  if (says('invalid value for: serial-number')) return { plain: sentence(message.split(PLACE)[0]!) || message };
  if (says('device apr1: edit error') || says('already exists')) return 'SERIAL_NUMBER_EXISTS_MSG';
  return 'FAILED_TO_ADD_AP';
}

function sentence(text: string): string {
  const words = text.trim();
  return words && words[0]!.toUpperCase() + words.slice(1) + (words.endsWith('.') ? '' : '.');
}
