/** Kind of element that a list cell or a group of search results shows. */
export enum ElementType {
  AP,
  VENUE,
  CLIENT,
  /** A client that is no longer connected. */
  HISTORICAL_CLIENT,
  WLAN,
  AP_GROUP,
  /** One session of a client. */
  SESSION_HISTORY,
}
