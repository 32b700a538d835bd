import type { Clock } from '../clock';
import { createLiveState, type LiveState } from '../live/live-state';
import type { TenantDocument } from '../wire/tenant-document';
import type { RegionName, Tenant } from '../world';

const EUROPEAN = ['fjord', 'fern-eu'];
const ONLY_AMERICAN = ['corner'];
const ON_THE_PREVIOUS_RELEASE = ['dune'];

/**
 * A tenant of the demo world. Its live state is made when somebody first asks for it, and so is a large document: a test run has
 * hundreds of worlds, and nearly all need a single tenant.
 */
export class DemoTenant implements Tenant {
  readonly region: RegionName;
  readonly offeredRegions?: RegionName[];
  readonly serverVersion: string;
  private madeDocument?: TenantDocument;
  private madeLive?: LiveState;

  constructor(
    readonly id: string,
    private readonly createDocument: () => TenantDocument,
    private readonly clock: Clock,
    private readonly resetAt: Date,
  ) {
    this.region = EUROPEAN.includes(id) ? 'EU' : 'NA';
    if (ONLY_AMERICAN.includes(id)) this.offeredRegions = ['NA'];
    this.serverVersion = ON_THE_PREVIOUS_RELEASE.includes(id) ? '18.02' : '18.02b';
  }

  get document(): TenantDocument {
    return (this.madeDocument ??= this.createDocument());
  }

  /** What is live began with the first document. */
  set document(document: TenantDocument) {
    this.madeLive = this.live;
    this.madeDocument = document;
  }

  get live(): LiveState {
    return (this.madeLive ??= createLiveState(this.document, this.clock, this.resetAt));
  }
}
