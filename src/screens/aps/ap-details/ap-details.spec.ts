/*
 * Covers the screen of an AP whose live state can't be fetched and was never known. The service is
 * made to fail before the page is created; then the clients tile, the popup and the parameters of
 * a tap are checked in turn.
 */
import { CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { Texts } from '../../../messages/texts';
import { TransitionService } from '../../../navigation/transition-service';
import { View } from '../../../navigation/view';
import { Settings } from '../../../reference/settings';
import { openTenant } from '../../../tenant/testing/tenant-session';
import { waitFor } from '../../../testing/wait-for';
import { FourElementsCardViewController } from '../../../ui/four-elements-card-view/four-elements-card-view';
import { registerIcons } from '../../../ui/icons';
import { ApDetailsController } from './ap-details';

beforeAll(() => registerIcons());

it('counts no clients where nobody knows how many there are', async () => {
  const id = '501700001001';
  // The same object is injected as View and returned by currentView. The controller compares the
  // two by identity before it shows the popup, so two equal views would not do.
  const view = new View('app.ap-details', { id });
  const stateGo = vi.fn();
  // Only the component with the tiles is real here; the schema lets the other elements of the
  // template pass as unknown ones.
  TestBed.configureTestingModule({
    providers: [
      { provide: Settings, useValue: { maps: {} } },
      { provide: Texts, useValue: new Texts({ CLIENTS: '{count} Clients' }) },
      { provide: TransitionService, useValue: { stateGo, currentView: () => view } },
      { provide: View, useValue: view },
    ],
  }).overrideComponent(ApDetailsController, {
    set: { imports: [FourElementsCardViewController], schemas: [CUSTOM_ELEMENTS_SCHEMA] },
  });
  const { service } = await openTenant('anna@example.com', 'heron');
  // The constructor of the page already sends the request, so the fault has to be in place before
  // createComponent.
  await service.control('POST', 'faults', { method: 'POST', path: 'get-aps-info2', status: 500 });
  const showPopup = vi.spyOn(TestBed.inject(MessageHandlingService), 'showPopup').mockResolvedValue(undefined);
  const page = TestBed.createComponent(ApDetailsController);
  page.autoDetectChanges();
  // The tile is looked up anew on each call, as rendering may replace it while the test waits.
  // Clients are the last of the three tiles.
  const clients = () => (page.nativeElement as HTMLElement).querySelector<HTMLElement>('.tiles > :last-child')!;
  await waitFor(() => expect(clients().textContent.trim()).toBe('CLIENTS_WITHOUT_NUMBERS'));
  // Comparing the whole list of calls also proves that the popup came up just once.
  expect(showPopup.mock.calls).toEqual([[{ body: 'ERROR_FETCHING_AP_DETAILS' }]]);
  clients().click();
  expect(stateGo).toHaveBeenCalledWith('app.client-list', { type: 'ap', id, totalOfClients: undefined });
});
