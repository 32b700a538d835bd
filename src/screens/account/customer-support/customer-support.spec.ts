/*
 * Runs the support access page against a test service whose answers can be made to fail, and
 * checks what the switch shows. The helper open prepares a user's session, sets up a fault if one
 * is given, creates the page and enters it; the tests work with the handles it returns. They cover
 * who may turn the switch, how a failed reading is shown and made good, and where the switch
 * stands after a change went wrong.
 */
import { NgZone } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { Texts } from '../../../messages/texts';
import { SupportModel } from '../../../models/support-model';
import { TransitionService } from '../../../navigation/transition-service';
import { View } from '../../../navigation/view';
import { LoggedInUserService } from '../../../tenant/logged-in-user-service';
import { openTenant } from '../../../tenant/testing/tenant-session';
import { CustomerSupportController } from './customer-support';

async function open(name: string, tenantId: string, fault?: Record<string, unknown>) {
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      { provide: Texts, useValue: new Texts({}) },
      { provide: TransitionService, useValue: {} },
      { provide: View, useValue: new View('app.customer-support', {}) },
    ],
  });
  const { service } = await openTenant(`${name}@example.com`, tenantId);
  await TestBed.inject(LoggedInUserService).init(`${service.address}/na/zpx-server/user`);
  // Set up after the user was loaded, so that the fault is left for the page's own requests.
  if (fault) await service.control('POST', 'faults', fault);
  // Nobody is there to close a popup, so the mock resolves at once and records the call.
  const showPopup = vi.spyOn(TestBed.inject(MessageHandlingService), 'showPopup').mockResolvedValue(undefined);
  const page = TestBed.createComponent(CustomerSupportController);
  // No navigation runs here, so the page is told by hand that it was entered. Waiting for
  // stability lets the reading finish.
  const enter = async () => {
    TestBed.inject(NgZone).run(() => page.componentInstance.entered());
    await page.whenStable();
  };
  page.autoDetectChanges();
  const element = page.nativeElement as HTMLElement;
  const toggle = () => element.querySelector('ion-toggle')!;
  // Before the first reading has ended the switch is locked, whatever the user's role.
  expect(toggle().disabled).toBe(true);
  await enter();
  return { element, enter, page, service, showPopup, toggle };
}

// The reading has ended by the time of the check, so a switch still disabled is locked by the
// user's role or by read-only mode.
it.each([
  ['anna', 'heron', false],
  ['rita', 'heron', true],
  ['wanda', 'drydock', true],
])('for %s of %s the switch is disabled: %s', async (name, tenantId, isDisabled) => {
  const { toggle } = await open(name, tenantId);
  expect(toggle().disabled).toBe(isDisabled);
});

it('every showing reads the access anew, and says so when it can’t', async () => {
  const path = 'delegated-to-customer-support';
  const { element, enter, showPopup, toggle } = await open('anna', 'heron', { method: 'GET', path, status: 500 });
  expect(toggle()).toBeNull();
  expect(element.querySelector('.card')!.textContent).toContain('ERROR');
  expect(showPopup).not.toHaveBeenCalled();

  // Meanwhile another administrator lets the support staff in.
  await TestBed.inject(SupportModel).invite();
  // The fault was spent on the first reading, so entering again brings the switch back with the
  // new value.
  await enter();
  expect(toggle()).toMatchObject({ checked: true, disabled: false });
});

// The last value tells whether the page can know that the change was made. It is true where the
// change was applied and just its answer got lost, since the reading afterwards finds it. In the
// last row that reading gets lost as well.
it.each([
  ['fails', { status: 500 }, false],
  ['is refused in the form of a success', { body: { errors: { error: [] } } }, false],
  ['is answered by nothing, and not made', { body: '' }, false],
  ['gets lost with its answer', { drop: true, apply: true }, true],
  ['gets lost with the connection', { drop: true, apply: true, path: 'support', method: '*', times: 2 }, false],
])('when a change %s, the switch shows what is known, and the next tap finishes the work', async (...row) => {
  const [, fault, isKnownToBeDone] = row;
  const { page, service, showPopup, toggle } = await open('anna', 'heron');
  const turn = async (checked: boolean) => {
    toggle().checked = checked;
    toggle().dispatchEvent(new CustomEvent('ionChange', { detail: { checked } }));
    await page.whenStable();
  };
  for (const isWanted of [true, false]) {
    // A row's own path and method replace these defaults, because fault is spread last.
    await service.control('POST', 'faults', { method: 'POST', path: '(invite|revoke)-support', ...fault });
    showPopup.mockClear();
    await turn(isWanted);
    // With an unknown outcome, a wanted true leaves the switch at false and a wanted false leaves
    // it at true: it stays where it was.
    expect(toggle().checked).toBe(isKnownToBeDone === isWanted);
    expect(showPopup.mock.calls).toEqual(isKnownToBeDone ? [] : [[{ body: 'ERROR' }]]);
    await turn(isWanted);
    expect(toggle().checked).toBe(isWanted);
    expect(await TestBed.inject(SupportModel).isAllowAccessToVantelSupport()).toBe(isWanted);
  }
});
