/*
 * Runs `openNetwork` against the models of an opened tenant, with navigation and popups replaced
 * by spies, to check the order of its search: first the key, then the SSID at the venue.
 */
import { TestBed } from '@angular/core/testing';
import { MessageHandlingService } from '../../messages/message-handling-service';
import { TransitionService } from '../../navigation/transition-service';
import { openTenant } from '../../tenant/testing/tenant-session';
import { EntityLinks } from './entity-links';

it('opens the network that a client was on, also when it was still being admitted there', async () => {
  const stateGo = vi.fn();
  const showPopup = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: MessageHandlingService, useValue: { showPopup } },
      { provide: TransitionService, useValue: { stateGo } },
    ],
  });
  await openTenant('anna@example.com', 'heron');
  const links = TestBed.inject(EntityLinks);
  const venue = 'North_Office_v06';
  links.openNetwork('Staff_n01', { venue, ssid: 'Staff' });
  links.openNetwork(undefined, { venue, ssid: 'Campus' });
  // No network has this key, but the SSID is the one by which "Campus" admits devices, so it leads
  // to `Campus_n12`.
  links.openNetwork('Campus_Setup_n12', { venue, ssid: 'Campus Setup' });
  expect(stateGo.mock.calls).toEqual(
    ['Staff_n01', 'Campus_n12', 'Campus_n12'].map((id) => ['app.networkDetails', { id }]),
  );
  // The network exists, as its key has shown above, yet no profile at this venue carries the SSID.
  links.openNetwork(undefined, { venue, ssid: 'Staff' });
  expect(showPopup).toHaveBeenCalledExactlyOnceWith({ body: 'NETWORK_NOT_FOUND' });
});
