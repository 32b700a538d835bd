/** Where the tenant layer tells what the app asks of the service. Provided by the session room. */
export abstract class Analytics {
  abstract trackEvent(category: string, action: string, label?: string): void;
}
