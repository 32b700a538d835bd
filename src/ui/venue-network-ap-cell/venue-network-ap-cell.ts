/*
 * Turns a venue, a network, an AP or an AP group into one common form, so that a single template
 * can draw them all. The content comes in two halves: `words` holds the name and two labelled
 * infos and is kept between changes of the tenant, while `look` works out picture and state anew
 * at each drawing. Both find out the kind by asking which input is set. Counts come partly from
 * the record itself and partly from `ApsMaModel`.
 */
import { DecimalPipe } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { Network } from '../../models/networks-model';
import { APStatusService } from '../../reference/ap-status-service';
import type { TextKey } from '../../reference/text-key';
import { VenueStatusService } from '../../reference/venue-status-service';
import { nameOfAp } from '../../rules/aps/ap-name';
import { ApsMaModel } from '../../rules/aps/aps-ma-model';
import { ImageSelectorHelper } from '../../rules/image-selector-helper';
import { prettyNetworkTypeHashMap } from '../../rules/networks/network-type-names';
import { fromTree } from '../../tenant/from-tree';
import type { Ap, ApGroup, Venue } from '../../tenant/tree/tenant-tree';

interface Look {
  picture: string;
  /** What the picture says, for those who don't see it. */
  state: string;
}

/**
 * The same form for all four kinds. Only a network has a `kind`; the first value is a venue's name
 * for an AP and a count for the others.
 */
interface Words {
  name?: string;
  kind?: TextKey;
  /** The labels of the two infos. */
  first: TextKey;
  firstValue: string | number;
  second: TextKey;
  secondValue: number;
}

/** What a row shows of a venue, a network, an AP or an AP group: give it one of them, inside a `.row`. */
@Component({
  selector: 'app-venue-network-ap-cell',
  imports: [DecimalPipe, TranslatePipe],
  styles: ':host { display: contents; }',
  templateUrl: './venue-network-ap-cell.html',
})
export class VenueNetworkApCellController {
  /**
   * Exactly one of these four is to be set. A network wins over an AP, and either of them over the
   * other two.
   */
  readonly venue = input<Venue>();
  readonly network = input<Network>();
  readonly ap = input<Ap>();
  readonly apGroup = input<ApGroup>();

  private readonly aps = inject(ApsMaModel);
  private readonly apStatus = inject(APStatusService);
  private readonly pictures = inject(ImageSelectorHelper);
  private readonly venueStatus = inject(VenueStatusService);

  /** Long lists are drawn often: their numbers are counted once for each change of the tenant. */
  protected readonly words = fromTree(() => {
    const [venue, network, ap, apGroup] = [this.venue(), this.network(), this.ap(), this.apGroup()];
    if (network) return wordsOfNetwork(network);
    if (ap) return this.wordsOfAp(ap);
    if (apGroup) return wordsOfApGroup(apGroup);
    // Reached when none of the other three is set, so the venue must be there: `!` checks nothing,
    // and taking undefined apart would throw.
    return this.wordsOfVenue(venue!);
  });

  /** Asked whenever the page is drawn, since the live states come by themselves. */
  protected look(): Look {
    const [venue, network, ap] = [this.venue(), this.network(), this.ap()];
    // A network has no live state. The empty text becomes the picture's `alt`, which makes screen
    // readers pass over it.
    if (network) return { picture: this.pictures.getNetworkImageSrc(network), state: '' };
    if (ap) {
      // The code is read from the record at each drawing, so a new one shows without `words` being
      // worked out again.
      const state = this.apStatus.getStatus(ap.states.statusCode).message;
      return { picture: this.pictures.getApImageSrc(ap), state };
    }
    // Without a venue only an AP group is left, whose picture is the same for every group.
    if (!venue) return { picture: 'img/ap-icons/ap_groups.png', state: '' };
    const state = this.venueStatus.getStatus(venue.statusCode).message;
    // Picture and text come from the same code and so agree: "requires-attention" gives the red
    // icon and "Requires attention".
    return { picture: this.pictures.getVenueImageSrcCallback(venue.statusCode), state };
  }

  /**
   * The number of networks stands ready in the record, while the APs are looked up by the venue's
   * id and counted. That lookup is what makes keeping `words` worthwhile in long lists.
   */
  private wordsOfVenue({ id, displayName, networksCount }: Venue): Words {
    return {
      name: displayName,
      first: 'NETWORKS_WITHOUT_NUMBERS',
      firstValue: networksCount,
      second: 'APS_WITHOUT_NUMBERS',
      secondValue: this.aps.getByVenue(id).length,
    };
  }

  /**
   * The first info names the venue instead of counting. Without a name of its own the AP goes by
   * its serial number, which `nameOfAp` sees to.
   */
  private wordsOfAp(ap: Ap): Words {
    return {
      name: nameOfAp(ap),
      first: 'VENUE',
      firstValue: ap.venue.displayName,
      second: 'NETWORKS_WITHOUT_NUMBERS',
      secondValue: this.aps.getActiveNetworksOfAp(ap).length,
    };
  }
}

/**
 * Needs no service, so it stands outside the class: both counts are the lengths of the network's
 * own lists, such as 2 venues and 8 APs.
 */
function wordsOfNetwork({ aps, displayName, venues, wlanNetworkType }: Network): Words {
  return {
    name: displayName,
    kind: prettyNetworkTypeHashMap[wlanNetworkType],
    first: 'VENUES_WITHOUT_NUMBERS',
    firstValue: venues.length,
    second: 'APS_WITHOUT_NUMBERS',
    secondValue: aps.length,
  };
}

/**
 * Members are counted from the group's list, networks taken over as a ready number.
 */
function wordsOfApGroup({ apMembers, displayName, networksCount }: ApGroup): Words {
  return {
    name: displayName,
    first: 'MEMBERS',
    firstValue: apMembers.length,
    second: 'NETWORKS_WITHOUT_NUMBERS',
    secondValue: networksCount,
  };
}
