/*
 * Changes delegations in the tree of a partner's session and checks who counts as a customer, and
 * in which order.
 */
import { TestBed } from '@angular/core/testing';
import { openTenant } from '../tenant/testing/tenant-session';
import { PartnerModel } from './partner-model';

it("a partner's customers are those who accepted, and all trial accounts, each once", async () => {
  const { store } = await openTenant('paul@example.com', 'fern');
  const partners = TestBed.inject(PartnerModel);
  const ids = () => partners.getCustomers().map(({ accountId }) => accountId);
  const accepted = ['heron', 'quarry', 'fjord', 'dune', 'cedar', 'birch'];
  expect(ids()).toEqual([...accepted, 'elm']);

  const { delegatedFrom } = store.tenant.accountInformation.supportAccount.delegatedRoles;
  delegatedFrom.byId('heron')!.invitationStatus = 'rejected';
  delegatedFrom.byId('quarry')!.invitationStatus = 'invited';
  delegatedFrom.byId('quarry')!.varSwuId = 'trial';
  // heron is rejected and no trial account, so it drops out. quarry is merely invited but has a
  // `varSwuId`, so it returns behind those who accepted.
  expect(ids()).toEqual(['fjord', 'dune', 'cedar', 'birch', 'elm', 'quarry']);
});
