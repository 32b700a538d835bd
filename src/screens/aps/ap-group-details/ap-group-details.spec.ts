/*
 * Covers two things about the page of an AP group: how the list of APs passes from the tenant's
 * own data to the answer of the service, and how a missing venue is shown. Both tests go through
 * open, which prepares the session and the group but leaves creating the page to the caller.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Texts } from '../../../messages/texts';
import { TransitionService } from '../../../navigation/transition-service';
import { View } from '../../../navigation/view';
import { ApsMaModel } from '../../../rules/aps/aps-ma-model';
import { openTenant } from '../../../tenant/testing/tenant-session';
import type { ApGroup } from '../../../tenant/tree/tenant-tree';
import { waitFor } from '../../../testing/wait-for';
import { stubResizeObserver } from '../../../testing/without-layout';
import { ApGroupDetailsController } from './ap-group-details';

beforeEach(stubResizeObserver);
afterEach(() => vi.unstubAllGlobals());

async function open(name: string, change?: (group: ApGroup) => void) {
  // The id isn't known until the tenant is open, and the view has to be provided before that. It
  // is filled in below, in time for the component, which reads it on creation.
  const view = new View('app.apGroupDetails', { id: '' });
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      { provide: Texts, useValue: new Texts({ APS: '{count} APs' }) },
      { provide: TransitionService, useValue: {} },
      { provide: View, useValue: view },
    ],
  });
  const { store } = await openTenant('anna@example.com', 'heron');
  const group = store.tenant.apGroups.apGroup.find(({ displayName }) => displayName === name)!;
  change?.(group);
  view.stateParams.id = group.id;
  // Returning a function gives a test the chance to replace methods of the services before the
  // constructor of the page calls them.
  return () => {
    const page = TestBed.createComponent(ApGroupDetailsController);
    page.autoDetectChanges();
    return page.nativeElement as HTMLElement;
  };
}

it('takes order and total from the service, also where the tenant doesn’t have all APs yet', async () => {
  const show = await open('Offices');
  const aps = TestBed.inject(ApsMaModel);
  // The real page is fetched first, as getPage is replaced two lines below.
  const { apMetadata } = await aps.getPage(1, { criteriaValue: 'Office-AP' });
  // An AP that the service knows and the tenant doesn't. It should raise the total to 4 without
  // getting a row.
  const added = { ...apMetadata[0]!, serialNumber: '501700009999' };
  vi.spyOn(aps, 'getPage').mockResolvedValue({ apMetadata: [added, ...apMetadata.reverse()], totalCount: 4 });
  const card = show().querySelector('app-list-card-view')!;
  const shown = () => [...card.querySelectorAll('h2, .row-name')].map(({ textContent }) => textContent);
  // Checked without waiting: the first rendering has only the three members in memory, sorted by
  // name. After the answer the order is reversed and the total is 4.
  expect(shown()).toEqual(['3 APs', 'Office-AP-1', 'Office-AP-2', 'Office-AP-3']);
  await waitFor(() => expect(shown()).toEqual(['4 APs', 'Office-AP-3', 'Office-AP-2', 'Office-AP-1']));
});

it('has no link to a venue where there is none', async () => {
  const linksOf = (element: HTMLElement) => element.querySelectorAll('.values button').length;
  expect(linksOf((await open('Offices'))())).toBe(1);
  // Once a service has been created, the testing module can't be configured again, and the second
  // open does just that.
  TestBed.resetTestingModule();
  const page = (await open('Offices', (group) => (group.venue = { name: '', displayName: '' })))();
  expect(page.querySelector('.values')!.textContent).toMatch(/VENUE:\s*-/);
  expect(linksOf(page)).toBe(0);
});
