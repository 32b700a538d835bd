/*
 * Tests the floor plan card against a simulated service with a real tenant store, while
 * navigation, texts and the administrator's mode are replaced. `open` prepares all of it, draws
 * the card and returns helpers that query the page anew on each call. Faults planted before the
 * card is created decide how the service answers the requests for picture addresses and AP states.
 * The tests then compare names, markers, messages and navigation calls.
 */
import { TestBed } from '@angular/core/testing';
import { Texts } from '../../messages/texts';
import { AdministratorModel } from '../../models/administrator-model';
import { TransitionService } from '../../navigation/transition-service';
import { View } from '../../navigation/view';
import { CommonService } from '../../rules/common-service';
import { HttpInterceptorAndTimeoutService } from '../../session/http-interceptor-and-timeout-service';
import { openTenant } from '../../tenant/testing/tenant-session';
import { waitFor } from '../../testing/wait-for';
import { stubResizeObserver } from '../../testing/without-layout';
import { ViewApsOnFloorplan } from './view-aps-on-floorplan';

/**
 * A pattern, not plain text: the backslash makes the question mark stand for itself.
 */
const ADDRESSES = 'floorplans\\?select';
const STATES = 'get-aps-info';
const VENUE = 'Main_Hall_v01';

interface Options {
  /** The name of an AP. */
  ap?: string;
  /**
   * False stands for a host that still asks for the states itself.
   */
  shouldRequestState?: boolean;
  /**
   * Spread over the defaults in `open`, so it can also replace the method and the path.
   */
  fault?: object;
  isReadOnlyMode?: boolean;
  venueId?: string;
}

// `PresentSlide` creates a `ResizeObserver` in its constructor, so the stub has to be there before
// a card is made.
beforeEach(stubResizeObserver);
afterEach(() => vi.unstubAllGlobals());

async function open({ ap, shouldRequestState = true, fault, isReadOnlyMode = false, venueId = VENUE }: Options = {}) {
  const stateGo = vi.fn();
  // Passes the call through, so the pages are really requested while the calls can be counted.
  const withoutActivity = vi.fn((send: () => unknown) => send());
  // A new view for each call, so no slide kept by an earlier test decides where this one begins.
  const view = new View('app.venueDetails', { id: venueId, totalOfClients: undefined });
  TestBed.configureTestingModule({
    providers: [
      { provide: AdministratorModel, useValue: { isReadOnlyMode: () => isReadOnlyMode } },
      { provide: HttpInterceptorAndTimeoutService, useValue: { withoutActivity } },
      { provide: Texts, useValue: new Texts({ FLOOR_PLAN_WITHOUT_NUMBER: '{count} plans' }) },
      { provide: TransitionService, useValue: { stateGo, currentView: () => view } },
      { provide: View, useValue: view },
    ],
  });
  const { service, store } = await openTenant('anna@example.com', 'heron');
  // Must come after the tenant is open and before the component exists, since its effects send the
  // requests as soon as it is drawn.
  if (fault) await service.control('POST', 'faults', { method: 'GET', path: ADDRESSES, ...fault });
  // Without `ap` this looks for a name that is undefined. The tests of a whole venue rely on
  // finding none, so that `apId` stays undefined.
  const apId = store.tenant.aps.ap.find(({ provisioningData }) => provisioningData?.name === ap)?.id;
  const page = TestBed.createComponent(ViewApsOnFloorplan);
  page.componentRef.setInput('venueId', venueId);
  page.componentRef.setInput('apId', apId);
  page.componentRef.setInput('shouldRequestState', shouldRequestState);
  // Only now, because the effects read the required `venueId` in the first pass.
  page.autoDetectChanges();
  const element = page.nativeElement as HTMLElement;
  const texts = (selector: string) =>
    [...element.querySelectorAll(selector)].map(({ textContent }) => textContent.trim());
  const pictures = () => [...element.querySelectorAll<HTMLImageElement>('.picture')];
  const markers = (selector = '.marker') =>
    [...element.querySelectorAll<HTMLImageElement>(`${selector} img`)].map(({ alt }) => alt);
  const link = () => element.querySelector<HTMLElement>('.card-links button');
  // Waits for the addresses only. A loading sign within an element that follows a picture does not
  // count, as it belongs to the picture, whose load event the tests send themselves through
  // `load`.
  await waitFor(() => expect(element.querySelector('[aria-label=LOADING]:not(.picture ~ * *)')).toBeNull());
  const load = () => pictures().forEach((picture) => picture.dispatchEvent(new Event('load')));
  return { apId, element, link, load, markers, page, pictures, service, stateGo, texts, withoutActivity };
}

it('shows the plans of a venue with the APs on them', async () => {
  const { element, link, load, markers, pictures, stateGo, texts } = await open();
  expect(texts('h2, .name')).toEqual(['2 plans', 'Ground Floor', 'First Floor']);
  expect(pictures().map(({ src }) => src.startsWith('http'))).toEqual([true, true]);
  load();
  await waitFor(() =>
    expect(markers()).toEqual([
      ...[1, 2, 3, 4, 5, 6].map((number) => `Lobby-AP-${number}, Operational`),
      'Lobby-AP-7, Disconnected from cloud',
      'Office-AP-1, Operational',
      'Office-AP-2, Firmware update failed',
      'Office-AP-3, Configuration failed',
    ]),
  );
  // The second name has index 1, which is the slide that the viewer is told to begin with.
  element.querySelectorAll<HTMLElement>('.name')[1]!.click();
  const viewer = { name: VENUE, apId: undefined, isVertical: true, isEditMode: false };
  expect(stateGo).toHaveBeenLastCalledWith('app.floorplan-viewer', viewer, { kept: { slide: 1 } });
  link()!.click();
  expect(stateGo).toHaveBeenLastCalledWith('app.floorplan-master-state.add-floorplan', { id: VENUE });
});

it('shows an AP among the others on its floor', async () => {
  const { apId, link, load, markers, stateGo, texts } = await open({ ap: 'Office-AP-2' });
  // Only the plan with this AP is left of the two. The text has no singular form, hence "1 plans".
  expect(texts('h2, .name')).toEqual(['1 plans', 'First Floor']);
  load();
  await waitFor(() => expect(markers(':not(.dimmed).marker')).toEqual(['Office-AP-2, Firmware update failed']));
  // Three APs have their place on this floor, and the chosen one is not dimmed, which leaves two.
  expect(markers('.dimmed')).toHaveLength(2);
  link()!.click();
  const viewer = { name: VENUE, apId, isVertical: false, isEditMode: true };
  // The slide is counted among those shown, so it is 0 although the plan is the venue's second.
  expect(stateGo).toHaveBeenLastCalledWith('app.floorplan-viewer', viewer, { kept: { slide: 0 } });
});

// No plan holds the AP, so no slide is left, and the link leads to the list of plans instead of
// the viewer.
it.each(['AP-1', 'AP-3'])('offers to place an AP that is on no plan: %s', async (ap) => {
  const { apId, link, stateGo, texts } = await open({ ap });
  expect(texts('h2, .name')).toEqual([]);
  link()!.click();
  expect(stateGo).toHaveBeenLastCalledWith('app.list-floorplans', { venueId: VENUE, apId });
});

// This mode takes away the link. The card hides itself only if there is no slide either, which is
// the case for the AP without a plan.
it.each([
  ['the plans of a venue', undefined, false],
  ['nothing where an AP is on no plan', 'AP-1', true],
])('shows a read-only administrator %s', async (_, ap, isHidden) => {
  const { element, link } = await open({ isReadOnlyMode: true, ap });
  expect([element.hidden, link()]).toEqual([isHidden, null]);
});

describe('a plan without a picture', () => {
  const plans = [
    { name: 'Ground_Floor_f01', image: { uri: 'http://pictures.example/1' } },
    { name: 'First_Floor_f02' },
  ];
  const fault = { body: { 'vantel-tnb:floorplans': { floorplan: plans } } };

  it('is left out at its venue, also while the tenant is loaded anew', async () => {
    const { page, texts } = await open({ fault });
    expect(texts('h2, .name')).toEqual(['1 plans', 'Ground Floor']);
    // Nothing is awaited between this and the check, so a new request cannot have been answered
    // yet. The plan must stay left out because `isAnswered` is not reset.
    TestBed.inject(CommonService).tenantReloaded.next();
    page.detectChanges();
    expect(texts('h2, .name')).toEqual(['1 plans', 'Ground Floor']);
  });

  // Leaving out the only slide would leave nothing, so it is shown without a picture. It counts as
  // answered, not as failed, so there is no message, and no link to edit it.
  it('leaves its place empty where an AP is on it', async () => {
    const { link, pictures, texts } = await open({ fault, ap: 'Office-AP-1' });
    expect([texts('.name, .message'), pictures(), link()]).toEqual([['First Floor'], [], null]);
  });
});

// After a failure it isn't known which plans have a picture, so both stay, each with its message.
// Adding a plan is still offered.
it('says in their places that the plans could not be loaded', async () => {
  const { link, texts } = await open({ fault: { status: 500 } });
  expect(texts('.message')).toEqual(['FLOOR_PLAN_NOT_LOADED', 'FLOOR_PLAN_NOT_LOADED']);
  expect(link()).not.toBeNull();
});

it('says so in the place of a single picture, too', async () => {
  const { pictures, texts } = await open();
  // Only this picture fails, so the other one has to remain.
  pictures()[1]!.dispatchEvent(new Event('error'));
  await waitFor(() => expect(texts('.message')).toEqual(['FLOOR_PLAN_NOT_LOADED']));
  expect(pictures()).toHaveLength(1);
});

it('leaves the states to its host until that has them', async () => {
  const { page, service } = await open({ ap: 'Lobby-AP-1', shouldRequestState: false });
  const asked = () => service.control<{ requests: unknown[] }>('GET', `requests?path=${STATES}`);
  expect((await asked()).requests).toEqual([]);
  // The effect has read this input before returning early, so the change makes it run again.
  page.componentRef.setInput('shouldRequestState', true);
  await waitFor(async () => expect((await asked()).requests).toHaveLength(1));
});

it('asks for the states of many APs page by page, which is nothing that the user does', async () => {
  // One AP per reply and a total of three make three pages. The first is requested directly, the
  // second and third through `withoutActivity`, hence two calls.
  const body = { output: { 'total-count': 3, 'ap-metadata': [{ 'serial-number': '501700001001' }] } };
  const { withoutActivity } = await open({ fault: { method: 'POST', path: STATES, body, times: 3 } });
  await waitFor(() => expect(withoutActivity).toHaveBeenCalledTimes(2));
});
