/*
 * Tests the choice of AP groups for one network at one venue, both as a screen of its own and as
 * part of the wizard. open() builds the screen on a sample tenant with a stubbed transition and a
 * spied popup, and returns helpers that tick rows, save, leave and read back what is shown or
 * stored. The tests then change the tenant behind the screen's back, deleting a group, a network
 * or a venue, and check what is kept, refused or sent.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { Texts } from '../../../messages/texts';
import { NetworksModel } from '../../../models/networks-model';
import { TransitionService } from '../../../navigation/transition-service';
import { View } from '../../../navigation/view';
import { openTenant } from '../../../tenant/testing/tenant-session';
import { waitFor } from '../../../testing/wait-for';
import { registerIcons } from '../../../ui/icons';
import { NetworkAtVenues } from '../../../rules/add-network/network-at-venues';
import { NetworkDraft } from '../../../rules/add-network/network-draft';
import { AddNetworkController } from '../add-network';
import { ApGroupsSelectionController } from './ap-groups-selection';
import { ManageApGroupController } from './manage-ap-group';

/**
 * The texts are created from an empty set, so the screen shows the keys themselves and the tests
 * compare with those.
 */
const IN_NO_GROUP = 'APS_NOT_ASSIGNED_TO_ANY_GROUP';
const SAME_SSID = 'NETWORK_WITH_IDENTICAL_SSID_ALREADY_ASSIGNED_TO_THIS_AP_GROUP';

beforeAll(() => registerIcons());

/**
 * Holds just the three members named in its type. Everything that has to outlast a screen is in
 * the draft, which the caller passes in.
 */
function wizardWith(draft: NetworkDraft): Pick<AddNetworkController, 'draft' | 'networkId' | 'venues'> {
  const networkId = 'Back_Office_n02';
  return { draft, networkId, venues: new NetworkAtVenues(draft, true, () => networkId) };
}

/** Back Office at Main Hall, where it is on for the Offices. With a draft it is being changed in the wizard. */
async function open({ draft }: { draft?: NetworkDraft } = {}) {
  const view = new View('app.add-network.manage-ap-group.ap-groups-selection', {
    network: 'Back_Office_n02',
    venue: 'Main_Hall_v01',
    isFromNetworkList: true,
    isEditMode: undefined,
    id: undefined,
    type: undefined,
  });
  // Stands for both ways back, so a test sees that the screen was left but not by which of the
  // two.
  const goBack = vi.fn();
  const transition: Partial<TransitionService> = {
    currentView: () => view,
    goBack,
    goBackFromDeleted: goBack,
    // A draft is what makes the difference between the two modes: without one, the wizard's
    // provider gives undefined as well.
    isInWizard: () => draft !== undefined,
    stateGoThroughLock: vi.fn(),
  };
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      { provide: Texts, useValue: new Texts({}) },
      { provide: AddNetworkController, useFactory: () => draft && wizardWith(draft) },
      { provide: TransitionService, useValue: transition },
      { provide: View, useValue: view },
      ManageApGroupController,
    ],
  });
  const { store } = await openTenant('anna@example.com', 'heron');
  // Set before the screen is created, so that no popup escapes it. It resolves to undefined, as if
  // no button had given a value.
  const showPopup = vi.spyOn(TestBed.inject(MessageHandlingService), 'showPopup').mockResolvedValue(undefined);
  const page = TestBed.createComponent(ApGroupsSelectionController);
  page.autoDetectChanges();
  const element = page.nativeElement as HTMLElement;
  // Queried anew on each call, since rows come and go with the groups of the tenant.
  const boxes = () => [...element.querySelectorAll('ion-checkbox')];
  return {
    goBack,
    /** Back to the step with the venues. Gives what that is handed. */
    leave: () => {
      // The stub has no confirmPopUpCallBack at first. The code under test has to set it, so
      // entered() comes before the call.
      TestBed.inject(ManageApGroupController).entered();
      transition.confirmPopUpCallBack!('app.add-network.select-venues', {}, {});
      // Gives the parameters of the latest move. If leaving was refused, this is still the move
      // before, or undefined if there was none.
      return vi.mocked(transition.stateGoThroughLock!).mock.lastCall?.[1];
    },
    mappingOf: (networkId: string) =>
      store.tenant.venues.venue.byId('Main_Hall_v01')!.tenantServicesRefs.accessServiceProfileRef.byId(networkId)!
        .wlanApGroupsMapping,
    // One entry per row: its name, whether it is ticked or 'disabled', and its message, which is
    // '' if there is none.
    rows: () =>
      boxes().map((box) => [
        box.querySelector('.row-name')!.textContent,
        box.disabled ? 'disabled' : box.checked,
        box.parentElement!.querySelector('app-form-message')?.textContent ?? '',
      ]),
    save: () => element.querySelector<HTMLElement>('.footer-buttons > :last-child')!.click(),
    showPopup,
    store,
    tick: (index: number, checked: boolean) => {
      // The event alone doesn't tick the box. What rows() reads afterwards is therefore the state
      // that the screen has bound to it.
      boxes()[index]!.dispatchEvent(new CustomEvent('ionChange', { detail: { checked } }));
      page.detectChanges();
    },
  };
}

it('keeps what was chosen when the tenant is loaded, but for groups that are gone', async () => {
  const { goBack, mappingOf, rows, save, store, tick } = await open();
  // Row 0 is for the APs in no group, row 1 is Lobby and row 2 is Offices, which is ticked from
  // the start.
  tick(1, true);
  await store.tenant.apGroups.apGroup.byId('Offices_g02')!.delete();
  await waitFor(() =>
    expect(rows()).toEqual([
      [IN_NO_GROUP, false, ''],
      ['Lobby', true, ''],
    ]),
  );
  save();
  await waitFor(() => expect(goBack).toHaveBeenCalledOnce());
  // Offices was ticked but is gone, so only Lobby is stored.
  expect(mappingOf('Back_Office_n02')).toMatchObject({
    notAssignedAps: false,
    apGroups: [{ apGroup: 'Lobby_g01', vlan: 1, radio: 'both' }],
  });
});

it('sends no group that another network with the same SSID has taken meanwhile', async () => {
  const { mappingOf, rows, save, showPopup, store, tick } = await open();
  tick(1, true);
  // Staff takes the SSID of Back Office and, in the next line, the Lobby group. Only after
  // enrich() does the screen learn of the clash.
  store.tenant.services.wlanService.byId('Staff_n01')!.ssid = 'Back Office';
  Object.assign(mappingOf('Staff_n01')!, { allApsRadio: undefined, apGroups: [{ apGroup: 'Lobby_g01' }] });
  store.enrich();
  const taken = ['Lobby', true, SAME_SSID];
  // The row stays ticked and isn't disabled, so the user can still take the tick away.
  await waitFor(() => expect(rows()[1]).toEqual(taken));
  save();
  expect(showPopup.mock.lastCall).toEqual([{ body: SAME_SSID }]);
  // With both groups unticked the clash is gone, and saving fails for the other reason, that
  // nothing is selected.
  tick(2, false);
  tick(1, false);
  expect(rows()[1]).toEqual(['Lobby', false, '']);
  save();
  expect(showPopup.mock.lastCall).toEqual([{ body: 'PLEASE_SELECT_AT_LEAST_ONE_GROUP' }]);
});

it('leads back, and sends nothing, where somebody else has deleted the network', async () => {
  const { goBack, save, showPopup } = await open();
  await TestBed.inject(NetworksModel).delete('Back_Office_n02');
  save();
  await waitFor(() => expect(goBack).toHaveBeenCalledOnce());
  // Compares the full list of calls, so a second popup would fail the test too.
  expect(showPopup.mock.calls).toEqual([[{ body: 'ITEM_NOT_FOUND' }]]);
});

it('hands the venue to the wizard, unless somebody else has deleted it', async () => {
  const { leave, showPopup, store, tick } = await open({ draft: new NetworkDraft() });
  expect(leave()).toEqual({ activateParam: 'Main_Hall_v01' });
  tick(2, false);
  // The result is ignored here, as a refused move leaves the earlier parameters in place.
  leave();
  expect(showPopup.mock.calls).toEqual([[{ body: 'PLEASE_SELECT_AT_LEAST_ONE_GROUP' }]]);
  await store.tenant.venues.venue.byId('Main_Hall_v01')!.delete();
  // Still nothing is ticked, yet leaving works: no selection is asked for at a venue that is gone.
  // The empty object must come from a new move, as the one before had activateParam.
  expect(leave()).toEqual({});
});

it('begins in the wizard with what was chosen there before', async () => {
  const draft = new NetworkDraft();
  const { leave, tick } = await open({ draft });
  tick(1, true);
  tick(2, false);
  leave();
  // TestBed can't be configured again once it has created something. The tenant and the screen are
  // made anew, so the draft alone can carry the choice over.
  TestBed.resetTestingModule();
  expect((await open({ draft })).rows()).toEqual([
    [IN_NO_GROUP, false, ''],
    ['Lobby', true, ''],
    ['Offices', false, ''],
  ]);
});
