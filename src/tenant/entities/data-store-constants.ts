const TEXTS: Record<string, string> = {
  createType: 'Creating {0}...',
  updateType: 'Updating {0}...',
  getType: 'Fetching {0}...',
  deleteType: 'Deleting {0}...',
  deleteWlan: 'Deleting network and its references...',
};

const TYPE_NAMES: Record<string, string> = {
  ap: 'access point',
  venue: 'venue',
};

/** Words for the progress of changes. */
export const DataStoreConstants = {
  translate(key: string, values: readonly string[] = []): string {
    return values.reduce((text, value, index) => text.replaceAll(`{${index}}`, value), TEXTS[key] ?? key);
  },

  getTypeName(name: string): string {
    return TYPE_NAMES[name] ?? name;
  },
};
