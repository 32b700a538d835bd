/** What the tenant layer needs to know of the session. Provided by the session room. */
export abstract class SessionOfTenant {
  /** The path of the load: the whole tenant of the session. */
  abstract getTenantURL(): string;
  /** Something else came in place of the tenant: nothing, or a page. */
  abstract isWhiteLabelError(reply: unknown): boolean;
  /** The root of the tenant's server, without a slash at its end. */
  abstract getTPodUrl(): string;
  /** The name of the screen that is shown, such as "app.dashboard". */
  abstract getCurrentView(): string;
}
