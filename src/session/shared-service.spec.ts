import { TestBed } from '@angular/core/testing';
import { PexaData } from './pexa-data';
import { SharedService } from './shared-service';
import { openSession } from './testing/open-session';

it('the venues of a list take the states of their refresh, and keep what it does not tell', async () => {
  await openSession();
  const venues = [
    { name: 'a', statusCode: '1000' },
    { name: 'b', statusCode: '2000' },
    { name: 'c', statusCode: '3000' },
  ];
  const states = [
    { name: 'c', state: {} },
    { name: 'a', state: { status: '4000' } },
    { name: 'a', state: { status: '1000' } },
  ];
  TestBed.inject(SharedService).updateVenueStatusCode(venues, states);
  expect(venues.map(({ statusCode }) => statusCode)).toEqual(['4000', '2000', '3000']);
});

it('the load path is that of the tenant which is current at that moment', async () => {
  await openSession();
  TestBed.inject(PexaData).tenantId = 'heron';
  expect(TestBed.inject(SharedService).getTenantURL()).toBe(
    'api/running/tenants/tenant/heron?deep&operations=false&with-defaults',
  );
});
