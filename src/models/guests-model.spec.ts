/*
 * Sends two guest passes through the model to the test service, then reads the service's request
 * log to see what went out. A refusal arrives as an entry with `errMsg` in the answer, so the call
 * itself still resolves.
 */
import { TestBed } from '@angular/core/testing';
import { openTenant } from '../tenant/testing/tenant-session';
import { GuestsModel } from './guests-model';

it('a guest gets a pass for a network that takes guests', async () => {
  const { service } = await openTenant('anna@example.com', 'heron');
  const guests = TestBed.inject(GuestsModel);
  const pass = (wlanName: string, emailAddress?: string) => ({
    commencesOnFirstLogon: true,
    passwordDeliveryMethod: emailAddress ? ['sms', 'email'] : ['sms'],
    identity: {
      name: 'Ada',
      emailAddress,
      accessServicePermissions: { homeWlanServices: { allSsids: false, ssids: ['Day Pass'], wlanName } },
    },
  });

  const [given] = await guests.addGuest([pass('Day_Pass_n08', 'Ada@Example.com')]);
  expect(given).not.toHaveProperty('errMsg');
  const [refused] = await guests.addGuest([pass('Staff_n01')]);
  expect(refused!.errMsg).toBe('this network takes no guest passes');

  const { requests } = await service.control<{ requests: { body: [{ identity: object }] }[] }>(
    'GET',
    'requests?path=end-user/create',
  );
  expect(requests.map(({ body: [{ identity }] }) => identity)).toEqual([
    expect.objectContaining({ 'email-address': 'ada@example.com' }),
    expect.not.objectContaining({ 'email-address': expect.anything() as unknown }),
  ]);
});
