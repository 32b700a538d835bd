import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { Texts } from '../../../messages/texts';
import { TransitionService } from '../../../navigation/transition-service';
import { View } from '../../../navigation/view';
import { LoggedInUserService } from '../../../tenant/logged-in-user-service';
import { openTenant } from '../../../tenant/testing/tenant-session';
import { waitFor } from '../../../testing/wait-for';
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
  if (fault) await service.control('POST', 'faults', fault);
  const showPopup = vi.spyOn(TestBed.inject(MessageHandlingService), 'showPopup').mockResolvedValue(undefined);
  const page = TestBed.createComponent(CustomerSupportController);
  page.autoDetectChanges();
  const toggle = (page.nativeElement as HTMLElement).querySelector('ion-toggle')!;
  expect(toggle.disabled).toBe(true);
  return { page, showPopup, toggle };
}

it.each([
  ['anna', 'heron', undefined, false],
  ['rita', 'heron', undefined, true],
  ['wanda', 'drydock', undefined, true],
  ['anna', 'heron', { method: 'GET', path: 'delegated-to-customer-support', status: 500 }, true],
])('%s of %s, with the fault %o: the switch is disabled: %s', async (name, tenantId, fault, isDisabled) => {
  const { page, showPopup, toggle } = await open(name, tenantId, fault);
  await page.whenStable();
  expect(toggle.disabled).toBe(isDisabled);
  expect(showPopup).not.toHaveBeenCalled();
});

it.each([
  ['was refused', {}, false],
  ['was refused in the form of a success', { status: 200, body: { errors: { error: [] } } }, false],
  ['was carried out, but the answer got lost', { apply: true }, true],
])('after a failed change the switch shows what holds: it %s', async (_, what, isOn) => {
  const { page, showPopup, toggle } = await open('anna', 'heron', {
    method: 'POST',
    path: 'invite-support',
    status: 500,
    ...what,
  });
  await page.whenStable();
  toggle.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: true } }));
  await waitFor(() => expect(showPopup).toHaveBeenCalledWith({ body: 'ERROR' }));
  await page.whenStable();
  expect(toggle.checked).toBe(isOn);
});
