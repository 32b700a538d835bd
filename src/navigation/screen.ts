import { InjectionToken, type Type } from '@angular/core';

/** One row of the table of screens. "a.b.c" is shown inside the page of "a.b", which is shown inside that of "a". */
interface Screen {
  /**
   * Own part of the address, such as "/venues/:areFiltered?numOfFiltersApplied": ":" marks a segment, "?" the first of
   * the names (joined by "&") that follow as a query. These parameters are texts, and may be empty.
   */
  url: string;
  /**
   * Further parameters with their defaults. They carry any value and never stand in the address. A parameter of the address
   * that is named here too has the type of the default.
   */
  params?: Record<string, unknown>;
  /** Only a frame for the screens inside it: nothing can move to it. */
  abstract?: true;
  /** False: the page is made afresh on every entry. All others come back as they were left. */
  keep?: false;
  /** Without it: the title, and on its right the search, the bell and the menu of what can be added. */
  header?: HeaderKind;
  /** Without it: the way back leads to the screen, and on from it to the one before. */
  wayBack?: WayBack;
  load: () => LoadedPage;
}

export type LoadedPage = Promise<Type<unknown>>;

/** What the shell's header has on a screen. The screens in a frame have what the frame has, unless their own row differs. */
export type HeaderKind =
  /** The logo in place of the title. */
  | 'home'
  /** The logo alone. */
  | 'partnerHome'
  /** The title, the search and the menu. */
  | 'alarms'
  /** A field for the searched text in place of the title. */
  | 'search'
  /** The title, and a button that resets the filters. */
  | 'filters'
  /** The title alone. */
  | 'title'
  /** The title, and an X that leads home. */
  | 'form'
  /** The same for a flow: the X ends it, and the way back with it. */
  | 'flow'
  /** The same for the flow of which parts are also opened from elsewhere. */
  | 'wizard'
  /** The same for a part of a wizard: the X leads back to it. Opened from elsewhere, it has what most screens have. */
  | 'partOfWizard';

/** What the way back makes of a screen. The screens in a frame have what the frame has, unless their own row differs. */
export type WayBack =
  /** Nobody comes back to it. */
  | 'leftOut'
  /** While its flow edits something ("isEditMode"), it takes the place of the flow's screen before it. */
  | 'tab'
  /** Opened from such a tab, to which it leads back. */
  | 'fromTab'
  /** It leads nowhere while its flow adds something. */
  | 'closed'
  /** It leads nowhere after a screen that is "closed". */
  | 'closedAfterClosed';

export type ScreenTable = Record<string, Screen>;

export const SCREENS = new InjectionToken<ScreenTable>('the table of screens');

/** The default of a parameter that may be missing: `totalOfClients: optional<number>()`. */
export function optional<Value>(): Value | undefined {
  return undefined;
}

/** The default of a parameter of the address that has certain texts only: `type: oneOf<ListOfAps>()`. */
export function oneOf<Value extends string>(): Value {
  return '' as Value;
}

/** Every screen that can be shown, with its parameters. The table of screens declares them. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Screens {}

export type ScreenName = keyof Screens;

/** Parameters of a screen that isn't known by name. */
export type StateParams = Record<string, unknown>;

/** The parameters of a screen, as it reads them. */
export type ParamsOf<Name extends ScreenName> = ScreenName extends Name ? StateParams : Screens[Name];

/** What a screen is sent: what is left out is taken over from a shared frame, or has its default. */
export type ParamsFor<Name extends ScreenName> = Partial<ParamsOf<Name>>;

/** The screens around others, such as "app.add-network". */
export type FrameName = FramesOf<ScreenName>;

/** The screens that a page can show: itself, or those inside it. */
export type ScreensIn<Name extends string> = Extract<ScreenName, Name | `${Name}.${string}`>;

type FramesOf<Name extends string> = Name extends `${infer First}.${infer Rest}`
  ? First | `${First}.${FramesOf<Rest>}`
  : never;

/**
 * What a page may implement to follow its showings: a kept page is entered and left many times. A frame hears of every
 * showing of a screen inside it, after that screen.
 */
export interface ScreenPage {
  entered?(): void;
  left?(): void;
}

/** "a.b.c" gives "a", "a.b" and "a.b.c". */
export function levelsOf(stateName: string): string[] {
  const words = stateName.split('.');
  return words.map((_, index) => words.slice(0, index + 1).join('.'));
}

/** What a screen's row says, or else that of the nearest frame around it which says anything. */
export function columnOf<Column extends 'header' | 'wayBack'>(
  table: ScreenTable,
  column: Column,
  stateName: string,
): Screen[Column] {
  const values = levelsOf(stateName).map((level) => table[level]?.[column]);
  return values.findLast((value) => value !== undefined);
}
