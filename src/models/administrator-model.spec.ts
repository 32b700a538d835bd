import { TestBed } from '@angular/core/testing';
import { LoggedInUserService } from '../tenant/logged-in-user-service';
import { openTenant } from '../tenant/testing/tenant-session';
import { AdministratorModel } from './administrator-model';

async function open(name: string, tenantId: string) {
  const { ask, service, store } = await openTenant(`${name}@example.com`, tenantId);
  await TestBed.inject(LoggedInUserService).init(`${service.address}/na/zpx-server/user`);
  return { administrators: TestBed.inject(AdministratorModel), ask, store };
}

it.each([
  ['anna', 'heron', 'primary-admin', 'may change things'],
  ['rita', 'heron', 'read-only', 'may look'],
  // Removed, but the tenant still lists her as its primary administrator.
  ['dora', 'heron', 'read-only', 'may look'],
  ['wanda', 'drydock', 'primary-admin', 'may look'],
  ['paul', 'fern', 'primary-admin', 'may change things'],
  ['paul', 'heron', 'admin', 'may change things'],
])('%s is in %s %s and %s', async (name, tenantId, role, may) => {
  const { administrators } = await open(name, tenantId);
  expect(administrators.getRole()).toBe(role);
  expect(administrators.isLoggedInUserPrimeAdmin()).toBe(role === 'primary-admin');
  expect(administrators.isLoggedInUserAdmin()).toBe(role === 'admin');
  expect(administrators.isReadOnlyMode()).toBe(may === 'may look');
  expect(administrators.isTenantInMaintenanceMode()).toBe(tenantId === 'drydock');
  expect(administrators.isVarUser()).toBe(name === 'paul');
  expect(administrators.isVarTenant()).toBe(tenantId === 'fern');
  expect(administrators.getUserInfo()).toMatchObject({ username: `${name}@example.com`, detailLevel: 'sp' });
});

it('a change of roles and of the date format counts at once', async () => {
  const { administrators, store } = await open('anna', 'heron');
  const anna = store.tenant.accountInformation.admin.byId('anna@example.com')!;
  expect(administrators.getUserDateFormat()).toBe('MM/DD/YYYY HH:mm');
  anna.dateFormat = 'D.M.YY';
  expect(administrators.getUserDateFormat()).toBe('D.M.YY HH:mm');
  anna.roles.tenant!.roles = ['user', 'read-only'];
  expect([administrators.isLoggedInUserHasUserRole(), administrators.isReadOnlyMode()]).toEqual([true, false]);
  anna.roles.tenant!.roles = [];
  expect(administrators.isReadOnlyMode()).toBe(true);
});

it('lets the administrators into another tenant, each as far as their own role goes', async () => {
  const { administrators, ask } = await open('anna', 'heron');
  await administrators.promoteToAdmin('quarry');
  const created = '2015-12-22T08:00:00';
  for (const [name, roles] of [
    ['anna', 'admin'],
    ['rita', 'read-only'],
  ]) {
    expect(
      await ask(`tenants/tenant/heron/account-information/admin/${name}@example.com/roles/delegated/quarry`),
    ).toEqual({
      'vantel-tnb:delegated': { name: 'quarry', roles, created, 'last-modified': created, 'is-authorized': true },
    });
  }
});
