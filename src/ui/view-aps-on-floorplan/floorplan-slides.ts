import { DestroyRef, effect, inject, type Signal, untracked } from '@angular/core';
import { ApsModel } from '../../models/aps-model';
import { VenuesModel } from '../../models/venues-model';
import { whenTenantIsReloaded } from '../../navigation/when-tenant-is-reloaded';
import { LatestRequest } from '../../reference/latest-request';
import { LoggerService } from '../../reference/logger-service';
import { SessionEnded } from '../../reference/session-ended';
import { isApOnFloorplan } from '../../rules/floor-plans/ap-on-floorplan';
import { HttpInterceptorAndTimeoutService } from '../../session/http-interceptor-and-timeout-service';
import { fromTree } from '../../tenant/from-tree';
import type { Ap, Floorplan } from '../../tenant/tree/tenant-tree';

export interface FloorplanSlide {
  plan: Floorplan;
  /** Those with a place on it. */
  aps: readonly Ap[];
}

/**
 * The floor plans of a venue, or the one on which an AP has its place. A component makes it as one of its fields. What the tree
 * holds is there at once; the service adds the addresses of the pictures and the states of the APs.
 */
export class FloorplanSlides {
  private readonly aps = inject(ApsModel);
  private readonly logger = inject(LoggerService);
  private readonly timeouts = inject(HttpInterceptorAndTimeoutService);
  private readonly venues = inject(VenuesModel);
  private readonly addresses = new LatestRequest();
  private readonly destroyRef = inject(DestroyRef);
  /** From then on it is known which plans have a picture, also while that is asked anew. */
  private isAnswered = false;

  private readonly all = fromTree((): FloorplanSlide[] => {
    const [aps, apId] = [this.aps.getByVenue(this.venueId()), this.apId()];
    const plans = this.venues.getOne(this.venueId())?.floorplans.floorplan ?? [];
    return plans
      .map((plan) => ({ plan, aps: aps.filter((ap) => isApOnFloorplan(ap, plan)) }))
      .filter((slide) => !apId || slide.aps.some(({ id }) => id === apId));
  });

  constructor(
    private readonly venueId: Signal<string>,
    private readonly apId: Signal<string | undefined>,
    /** Off while somebody else still asks for the states. */
    private readonly shouldRequestState: Signal<boolean>,
  ) {
    effect(() => this.askForAddresses(this.venueId()));
    effect(() => this.askForStates(this.venueId()));
    whenTenantIsReloaded(() => {
      this.askForAddresses(this.venueId());
      this.askForStates(this.venueId());
    });
  }

  /** Those without a picture are left out, unless that leaves nothing. Asked whenever the page is drawn. */
  get shown(): readonly FloorplanSlide[] {
    const withPicture = this.all().filter(({ plan }) => plan.image.uri);
    return this.isAnswered && withPicture.length > 0 ? withPicture : this.all();
  }

  isLoading({ image }: Floorplan): boolean {
    return !image.uri && !this.isAnswered && this.addresses.isRunning;
  }

  hasFailed({ image }: Floorplan): boolean {
    return !image.uri && !this.isAnswered && this.addresses.hasFailed;
  }

  hasNoPicture({ image }: Floorplan): boolean {
    return !image.uri && this.isAnswered;
  }

  private askForAddresses(venueId: string): void {
    untracked(() => {
      if (this.all().length === 0) return;
      void this.addresses.follow(this.venues.refreshFloorplans(venueId), () => (this.isAnswered = true));
    });
  }

  private askForStates(venueId: string): void {
    if (!this.shouldRequestState()) return;
    untracked(() => {
      if (this.all().length > 0) void this.refreshStates(venueId);
    });
  }

  /** Page by page, as long as the plans are there. After a failure the markers show what the tree knows. */
  private async refreshStates(venueId: string): Promise<void> {
    const filter = { filterParameter: 'venue', filterValue: venueId };
    try {
      const { apMetadata = [], totalCount } = await this.aps.getPage(1, filter, false);
      const pages = apMetadata.length > 0 ? Math.ceil(totalCount / apMetadata.length) : 1;
      for (let page = 2; page <= pages && !this.destroyRef.destroyed; page++) {
        // Perhaps it was the app that asked for the first one: the others don't keep the session alive.
        await this.timeouts.withoutActivity(() => this.aps.getPage(page, filter, false));
      }
    } catch (error) {
      if (!(error instanceof SessionEnded)) this.logger.error('could not fetch the status of APs');
    }
  }
}
