/*
 * Checks what a row shows for each kind of record, and that it keeps up with the tenant. Each test
 * takes records out of a newly opened tenant session, gives one to a cell through `show` and
 * compares the picture's file name, its alternative text and the lines of text. `Texts` is built
 * without any entries, so labels are expected as their keys.
 */
import { TestBed } from '@angular/core/testing';
import { Texts } from '../../messages/texts';
import { openTenant, type TenantSession } from '../../tenant/testing/tenant-session';
import { VenueNetworkApCellController } from './venue-network-ap-cell';

describe('a row of the tenant', () => {
  let store: TenantSession['store'];

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [{ provide: Texts, useValue: new Texts({}) }] });
    ({ store } = await openTenant('anna@example.com', 'heron'));
  });

  // Returns a reader and not the content, so that one and the same cell can be read before and
  // after a change. Each reading draws the cell first.
  function show(kind: 'venue' | 'network' | 'ap' | 'apGroup', record: unknown) {
    const cell = TestBed.createComponent(VenueNetworkApCellController);
    cell.componentRef.setInput(kind, record);
    const element = cell.nativeElement as HTMLElement;
    return () => {
      cell.detectChanges();
      const { src, alt } = element.querySelector('img')!;
      // Each child is trimmed and joined by a space, so the white space of the template doesn't
      // count: two infos become "MEMBERS: 7 NETWORKS_WITHOUT_NUMBERS: 2".
      const lines = [...element.querySelectorAll('.row-name, .row-infos')].map((line) =>
        [...line.childNodes]
          .map(({ textContent }) => textContent!.trim())
          .join(' ')
          .trim(),
      );
      // Tests rely on this order: picture at 0, its text at 1, the name at 2. The infos follow at
      // 3, or at 4 for a network, whose kind comes before them.
      return [src.split('/').at(-1), alt, ...lines];
    };
  }

  it('tells of each kind what counts there', () => {
    const { apGroups, aps, services, venues } = store.tenant;
    const network = services.wlanService.find(({ displayName }) => displayName === 'Back Office')!;
    const [venue, ap, apGroup] = [venues.venue[0]!, aps.ap.byId('501700001011'), apGroups.apGroup[0]];
    expect(show('venue', venue)()).toEqual([
      'venue-grey-icon.svg',
      'Unknown',
      'Main Hall',
      'NETWORKS_WITHOUT_NUMBERS: 3 APS_WITHOUT_NUMBERS: 12',
    ]);
    expect(show('network', network)()).toEqual([
      'network-general-icon.svg',
      '',
      'Back Office',
      'EXTERNAL_AAA',
      'VENUES_WITHOUT_NUMBERS: 2 APS_WITHOUT_NUMBERS: 8',
    ]);
    expect(show('ap', ap)()).toEqual([
      'ap-general-grey.png',
      'Unknown',
      'AP-1',
      'VENUE: Main Hall NETWORKS_WITHOUT_NUMBERS: 2',
    ]);
    // Picture and alternative text are left out here.
    expect(show('apGroup', apGroup)().slice(2)).toEqual(['Lobby', 'MEMBERS: 7 NETWORKS_WITHOUT_NUMBERS: 2']);
  });

  it('follows the tenant: live states at once, numbers and names with each change', () => {
    const venue = store.tenant.venues.venue[0]!;
    const row = show('venue', venue);
    expect(row()[3]).toContain('APS_WITHOUT_NUMBERS: 12');
    venue.statusCode = 'requires-attention';
    // Takes one of the venue's 12 APs out of the count, which is 11 after `enrich`.
    venue.aps.ap[0]!.softDeletionTimestamp = '2026-01-07T09:00:00Z';
    store.enrich();
    expect(row().slice(0, 2)).toEqual(['venue-red-icon.svg', 'Requires attention']);
    expect(row()[3]).toContain('APS_WITHOUT_NUMBERS: 11');
  });

  it('an AP without a name shows its serial number', () => {
    const ap = store.tenant.aps.ap.byId('501700001011')!;
    // Emptied before the cell is made, so the first drawing finds it so and no `enrich` is needed.
    ap.provisioningData!.name = '';
    expect(show('ap', ap)()[2]).toBe('501700001011');
  });
});
