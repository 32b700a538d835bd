import type { Phrase } from '../../reference/text-key';
import type { LivePicture } from '../../tenant/live/live-values';

export const DEFAULT_PICTURES = {
  logoImageSrc: 'img/managed-guest-default-logo.png',
  bannerImageSrc: 'img/managed-guest-default-banner.png',
} as const;

export type PortalPicture = keyof typeof DEFAULT_PICTURES;
export type PortalText = 'welcomeText' | 'marketingMessage' | 'termsAndConditions';

/** The languages in which a portal can speak, in the order of their choice. */
export const PORTAL_LANGUAGES: Readonly<Record<string, Phrase>> = {
  en: 'ENGLISH',
  da: 'DANISH',
  nl: 'DUTCH',
  fi: 'FINNISH',
  fr: 'FRENCH',
  de: 'GERMAN',
  el: 'GREEK',
  it: 'ITALIAN',
  no: 'NORWEGIAN',
  pl: 'POLISH',
  pt: 'PORTUGUESE',
  ro: 'ROMANIAN',
  es: 'SPANISH',
  sv: 'SWEDISH',
  tr: 'TURKISH',
  ja: { plain: 'Japanese' },
  zh_TW: { plain: 'Chinese' },
};

/**
 * The page on which guests arrive. A text that is switched off is undefined; one that is switched on may still be empty.
 * Blanks around it don't count: they stand there while the user types.
 */
export class PortalPage {
  webPortalLanguageCode = 'en';
  /**
   * A data URL while the picture is only here, else the address where the service keeps it. Switched off it is empty. The
   * default picture stands for one that is still to be chosen, and for a stored one whose address isn't known. Of a stored page
   * it is undefined while nobody knows whether another picture has taken its place.
   */
  logoImageSrc?: string = '';
  bannerImageSrc?: string = '';
  welcomeText?: string;
  marketingMessage?: string;
  termsAndConditions?: string;

  /** Switched on again, the stored one is back. */
  switchPicture(picture: PortalPicture, stored?: string): void {
    this[picture] = this[picture] ? '' : stored || DEFAULT_PICTURES[picture];
  }

  switchText(text: PortalText): void {
    this[text] = this[text] === undefined ? '' : undefined;
  }

  /** Whether each text that is switched on is there. */
  isComplete(): boolean {
    return [this.welcomeText, this.marketingMessage, this.termsAndConditions].every((text) => text?.trim() !== '');
  }

  switchEmptyTextsOff(): void {
    this.welcomeText = this.welcomeText?.trim() || undefined;
    this.marketingMessage = this.marketingMessage?.trim() || undefined;
    this.termsAndConditions = this.termsAndConditions?.trim() || undefined;
  }
}

/** What stands for a stored picture. Without a name there is none. */
export function sourceOf(picture: PortalPicture, { name, uri }: LivePicture = {}): string {
  return name ? (uri ?? DEFAULT_PICTURES[picture]) : '';
}

/** Whether the picture has still to be sent. */
export function isNewPicture(src: string | undefined): src is string {
  return src?.startsWith('data:image/') ?? false;
}

export function isPictureOff(src: string | undefined): boolean {
  return src === '' || Object.values<unknown>(DEFAULT_PICTURES).includes(src);
}
