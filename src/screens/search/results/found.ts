import type { TextKey } from '../../../reference/text-key';

/** A row of what was found. */
export interface Found {
  picture: string;
  /** What the picture says, for those who don't see it. */
  state?: string;
  name?: string;
  isClient?: boolean;
  /** Among what was searched besides the name: the first that has the text is shown. */
  details?: { label: TextKey; value: string | undefined }[];
  open: () => void;
}

/** As the tenant has it now: what is gone by now gives nothing. */
export type Finding = () => Found | undefined;

export interface FoundPage {
  items: readonly Finding[];
  /** On all pages. */
  total: number;
}

/** All that was found of one kind. */
export interface FoundKind extends FoundPage {
  /** Takes the total as "count". */
  header: TextKey;
  /** Where the service gives them page by page; from 1. */
  fetch?: (page: number) => Promise<FoundPage>;
}
