import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Texts } from '../../../messages/texts';
import { TransitionService } from '../../../navigation/transition-service';
import { View } from '../../../navigation/view';
import { openTenant } from '../../../tenant/testing/tenant-session';
import { waitFor } from '../../../testing/wait-for';
import { registerIcons } from '../../../ui/icons';
import { VenuesListController } from './venues-list';

beforeAll(() => registerIcons());

it('follows a reload: a new name comes to its place, and every state stays', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      { provide: Texts, useValue: new Texts({}) },
      { provide: TransitionService, useValue: {} },
      { provide: View, useValue: new View('app.venuesList', {}) },
    ],
  });
  const { store } = await openTenant('anna@example.com', 'heron');
  const page = TestBed.createComponent(VenuesListController);
  page.autoDetectChanges();
  page.componentInstance.entered();
  const rows = () =>
    [...(page.nativeElement as HTMLElement).querySelectorAll('.row')].map((row) =>
      [row.querySelector('.row-name')!.textContent, row.querySelector('img')!.alt].join(': '),
    );
  await waitFor(() => expect(rows()[1]).toBe('Lakeside: Temporarily degraded'));
  const before = rows();

  const venue = store.tenant.venues.venue.find(({ displayName }) => displayName === 'Main Hall')!.cloneForUpdate();
  await Object.assign(venue, { displayName: 'A new name' }).submit();
  const others = before.filter((row) => !row.startsWith('Main Hall'));
  await waitFor(() => expect(rows()).toEqual(['A new name: Requires attention', ...others]));
});
