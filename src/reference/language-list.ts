export interface Language {
  /** Two letters, or language and region joined by "_". */
  readonly code: string;
  /** The language's name in English. */
  readonly name: string;
}

/** The languages of portal pages, in the order in which they are offered. */
export const LanguageList: readonly Language[] = [
  { code: 'en', name: 'English' },
  { code: 'da', name: 'Danish' },
  { code: 'nl', name: 'Dutch' },
  { code: 'fr', name: 'French' },
  { code: 'de', name: 'German' },
  { code: 'es', name: 'Spanish' },
  { code: 'sv', name: 'Swedish' },
  { code: 'tr', name: 'Turkish' },
  { code: 'fi', name: 'Finnish' },
  { code: 'el', name: 'Greek' },
  { code: 'it', name: 'Italian' },
  { code: 'no', name: 'Norwegian' },
  { code: 'pl', name: 'Polish' },
  { code: 'pt_PT', name: 'Portuguese (Portugal)' },
  { code: 'pt_BR', name: 'Portuguese (Brazil)' },
  { code: 'ro', name: 'Romanian' },
  { code: 'ja', name: 'Japanese' },
  { code: 'zh_TW', name: 'Chinese' },
];
