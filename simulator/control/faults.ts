/** What is to happen to the next requests that fit "method" and "path". */
export interface FaultPlan {
  /** "*" fits any method. */
  method: string;
  /** A regular expression for the readable address with its query. */
  path: string;
  /** How many requests it acts on. */
  times: number;
  /** How many requests it lets pass before. */
  skip: number;
  /** Milliseconds of real time before the reply. */
  delay: number;
  /** Status or body replace the reply. */
  status?: number;
  body?: unknown;
  /** Content type of that body. */
  type?: string;
  /** The connection closes without a reply. */
  drop: boolean;
  /** The request is carried out although its reply is replaced or lost. */
  apply: boolean;
}

export interface Fault extends FaultPlan {
  fault: number;
}

export function replacesReply({ status, body }: FaultPlan): boolean {
  return status !== undefined || body !== undefined;
}

export function preventsRequest(fault: FaultPlan): boolean {
  return !fault.apply && (fault.drop || replacesReply(fault));
}

export function fits(pattern: { method?: string; path?: string }, method: string, address: string): boolean {
  const { method: wanted = '*', path = '' } = pattern;
  return (wanted === '*' || wanted.toUpperCase() === method) && new RegExp(path).test(address);
}

export class Faults {
  private faults: Fault[] = [];

  add(plan: FaultPlan): number {
    new RegExp(plan.path); // a broken pattern is refused now, not at the next request
    const fault = this.faults.length + 1;
    this.faults.push({ ...plan, fault });
    return fault;
  }

  /** The fault that acts on this request, if any: the first that fits and has not done its work yet. */
  take(method: string, address: string): Fault | undefined {
    return this.faults.find((fault) => {
      if (fault.times === 0 || !fits(fault, method, address)) return false;
      if (fault.skip > 0) {
        fault.skip--;
        return false;
      }
      fault.times--;
      return true;
    });
  }

  /** Removes all faults and gives those that had still work to do. */
  clear(): Fault[] {
    const unused = this.faults.filter(({ times }) => times > 0);
    this.faults = [];
    return unused;
  }
}
