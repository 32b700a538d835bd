import { Component, effect, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import { AdministratorModel } from '../../models/administrator-model';
import type { TimeZoneOffsets } from '../../models/geo-code-service';
import { NetworksModel } from '../../models/networks-model';
import { ScheduleServiceModel } from '../../models/schedule-service-model';
import { VenuesModel } from '../../models/venues-model';
import { TransitionService } from '../../navigation/transition-service';
import { LatestRequest } from '../../reference/latest-request';
import type { Phrase } from '../../reference/text-key';
import { DateTimeConversionService } from '../../rules/date-time-conversion-service';
import { NetworkSchedulerService } from '../../rules/networks/network-scheduler-service';
import { ScheduleClock } from '../../rules/networks/schedule-clock';
import { fromTree } from '../../tenant/from-tree';

/** Until when a network is on at a venue, and the ways to its schedule and to its APs there. */
@Component({
  selector: 'app-schedule-status-cell',
  imports: [TranslatePipe],
  templateUrl: './schedule-status-cell.html',
  styleUrl: './schedule-status-cell.css',
})
export class ScheduleStatusCellController {
  readonly networkId = input.required<string>();
  readonly venueId = input.required<string>();
  /** Whether the network is on at the venue. */
  readonly isNetworkAdvertised = input.required<boolean>();
  /** In a list of the network's venues, where the line names the network; else in one of the venue's networks. */
  readonly isFromNetworkList = input(false);
  /** Tells screen readers what a button is for: each row has the same. */
  readonly nameOfRow = input.required<Phrase>();
  /** A tap on the way to the APs. */
  readonly managedApsActivation = output();

  protected readonly isReadOnlyMode = inject(AdministratorModel).isReadOnlyMode();
  private readonly clock = inject(ScheduleClock);
  private readonly dateTime = inject(DateTimeConversionService);
  private readonly networks = inject(NetworksModel);
  private readonly scheduler = inject(NetworkSchedulerService);
  private readonly schedules = inject(ScheduleServiceModel);
  private readonly transition = inject(TransitionService);
  private readonly venues = inject(VenuesModel);
  private readonly request = new LatestRequest();
  /**
   * Holds until the next answer, also after a failure. On two days of the year it is wrong by then, since the clocks there
   * change: so the service is asked again soon.
   */
  protected readonly venueTime = signal<TimeZoneOffsets | undefined>(undefined);

  protected readonly network = fromTree(() => this.networks.getOne(this.networkId()));
  /** An LTE network is always on, for the whole venue. */
  protected readonly hasSchedule = fromTree(() => this.isNetworkAdvertised() && this.network()?.type === 'wifi');
  protected readonly canManageApGroup = fromTree(() => this.hasSchedule() && !this.isReadOnlyMode);
  protected readonly networkStatus = fromTree(() => {
    this.clock.follow();
    const venue = this.venues.getOne(this.venueId());
    return venue && this.scheduler.getSchedulingStatus(venue, this.networkId(), this.venueTime());
  });
  /** Where the network is always on, the time doesn't matter. */
  protected readonly isTimeNeeded = fromTree(() => {
    const venue = this.venues.getOne(this.venueId());
    return Boolean(venue && this.schedules.getOne(venue, this.networkId())?.dayOfWeek?.length);
  });

  constructor() {
    effect(() => {
      this.clock.follow();
      const venue = this.isTimeNeeded() && this.venues.getOne(this.venueId());
      if (!venue) return;
      void this.request.follow(this.dateTime.calculateVenueTime(venue), this.venueTime.set, () =>
        this.clock.tickSoon(),
      );
    });
  }

  protected openSchedulerNetwork(): void {
    const [networkId, venueId] = [this.networkId(), this.venueId()];
    this.transition.stateGo('app.network-scheduler.scheduler-selection', { networkId, venueId });
  }
}
