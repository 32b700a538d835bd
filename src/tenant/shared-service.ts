/** What the tenant layer needs to know of the session. Provided by the session room. */
export abstract class SharedService {
  /** The path of the load: the whole tenant of the session. */
  abstract getTenantURL(): string;
}
