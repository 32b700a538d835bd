/*
 * Shows an AP group with its properties and the beginnings of two lists, its APs and its networks.
 * The group and the networks come from the tenant in memory. The APs do too at first; when the
 * service has answered, its page takes over the order and the total. The constructor starts that
 * request, and a reload of the tenant repeats it.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ApGroupsModel } from '../../../models/ap-groups-model';
import { WlansModel } from '../../../models/wlans-model';
import { entityOfScreen } from '../../../navigation/entity-of-screen';
import { State } from '../../../navigation/state';
import { TransitionService } from '../../../navigation/transition-service';
import { whenTenantIsReloaded } from '../../../navigation/when-tenant-is-reloaded';
import { inOrder } from '../../../reference/in-order';
import type { KeyValue } from '../../../reference/key-value';
import { LatestRequest } from '../../../reference/latest-request';
import { nameOfAp } from '../../../rules/aps/ap-name';
import { ApsMaModel } from '../../../rules/aps/aps-ma-model';
import { fromTree } from '../../../tenant/from-tree';
import type { ApPage } from '../../../tenant/operations/ap-operations';
import type { ApGroup } from '../../../tenant/tree/tenant-tree';
import { CustomStacksContainerController } from '../../../ui/custom-stacks-container/custom-stacks-container';
import { KeepScroll } from '../../../ui/keep-scroll/keep-scroll';
import { ListCardViewController } from '../../../ui/list-card-view/list-card-view';
import { ListRow } from '../../../ui/list-card-view/list-row';
import { StackCenteredAppearanceCardviewsController } from '../../../ui/stack-centered-appearance-cardviews/stack-centered-appearance-cardviews';
import { TableTextCardviewController } from '../../../ui/table-text-cardview/table-text-cardview';
import { VenueNetworkApCellController } from '../../../ui/venue-network-ap-cell/venue-network-ap-cell';

/**
 * Limits the rows of both lists, but not the totals shown with them.
 */
const ROWS = 5;

/** An AP group: where it is, its first APs and the first networks that reach them. */
@Component({
  selector: 'app-ap-group-details',
  imports: [
    CustomStacksContainerController,
    IonContent,
    KeepScroll,
    ListCardViewController,
    ListRow,
    StackCenteredAppearanceCardviewsController,
    TableTextCardviewController,
    VenueNetworkApCellController,
  ],
  templateUrl: './ap-group-details.html',
})
export class ApGroupDetailsController extends State<'app.apGroupDetails'> {
  protected readonly transition = inject(TransitionService);
  private readonly apGroups = inject(ApGroupsModel);
  private readonly aps = inject(ApsMaModel);
  private readonly wlans = inject(WlansModel);

  /**
   * Set before the fields that follow, since paramsOption copies it at once and would otherwise
   * hold undefined.
   */
  private readonly id = this.view.stateParams.id;
  /** Leads to the lists of all APs and of all networks of the group. */
  protected readonly paramsOption = { type: 'apGroup', apGroupId: this.id } as const;
  protected readonly apGroup = entityOfScreen(() => this.apGroups.getOne(this.id));
  protected readonly request = new LatestRequest();
  /**
   * Undefined means that no page has arrived yet, which is what makes apsOf fall back to the
   * members in memory.
   */
  private readonly answer = signal<ApPage | undefined>(undefined);

  protected readonly tableData = fromTree(() => this.propertiesOf(this.apGroup()!));
  protected readonly apList = fromTree(() => this.apsOf(this.apGroup()!));
  /**
   * The total is taken before the cut: with 8 networks there are 5 rows and a total of 8.
   */
  protected readonly networkList = fromTree(() => {
    const networks = this.wlans.getByApGroup(this.apGroup()!);
    return { rows: networks.slice(0, ROWS), total: networks.length };
  });

  constructor() {
    super();
    // Looks the group up again whenever it is evaluated, and gives an empty title if the group has
    // gone in the meantime.
    this.setHeaderTitle(() => ({ plain: this.apGroup()?.displayName ?? '' }));
    if (!this.apGroup()) return;
    this.fetch();
    whenTenantIsReloaded(() => this.fetch());
  }

  private fetch(): void {
    const query = { filterParameter: 'ap-group', filterValue: this.id };
    // Nothing is done here about a failure: answer keeps the previous page or stays undefined, so
    // the list goes on showing what it had.
    void this.request.follow(this.aps.getPage(1, query), (page) => this.answer.set(page));
  }

  /**
   * A missing venue or description is shown as a dash. The link depends on the venue's name, which
   * is also the id it opens, so without a name there is no callback and nothing to tap.
   */
  private propertiesOf({ description, venue }: ApGroup): KeyValue[] {
    const openVenue = () => this.transition.stateGo('app.venueDetails', { id: venue.name });
    return [
      {
        colName: 'VENUE',
        firstValue: { plain: venue.displayName || '-' },
        callback: venue.name ? openVenue : undefined,
      },
      { colName: 'DESCRIPTION', firstValue: { plain: description || '-' }, look: description ? 'long' : undefined },
    ];
  }

  /** Until the service has answered in its own order, by name: that is how it mostly answers. */
  private apsOf({ apMembers }: ApGroup) {
    // With an answer, the rows are looked up in the tenant, so an AP it doesn't have yet is left
    // out though the total counts it: 4 in the answer and 3 known give 3 rows of 4. Without one,
    // members missing from memory are dropped by flatMap but still counted: of 7 members with 6
    // known, 5 rows and a total of 7. Sorting comes before the cut, otherwise the rows would be
    // the first five in stored order.
    const answer = this.answer();
    if (answer) return { rows: this.aps.getApsFromTenant(answer.apMetadata, ROWS), total: answer.totalCount };
    const members = apMembers.flatMap(({ serialNumber }) => this.aps.getOne(serialNumber) ?? []);
    return { rows: inOrder(members, nameOfAp).slice(0, ROWS), total: apMembers.length };
  }
}
