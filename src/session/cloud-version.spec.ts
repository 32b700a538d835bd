/*
 * Feeds CloudVersion.read() one server answer at a time and compares what it makes of it,
 * including the address asked and that cookies go along.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { CloudVersion } from './cloud-version';
import { InflationConfigService } from './inflation-config-service';

// The prefix goes only from the start of the branch, in upper or lower case: "Release/18.02" gives
// "18.02", but "fixes/release/7" stays whole. The build is passed on as it came, and without it
// there is no version at all.
it.each([
  [
    { 'pexa-repo': 'Release/18.02', 'pexa-build': 345 },
    { version: '18.02', build: 345 },
  ],
  [
    { 'pexa-repo': 'fixes/release/7', 'pexa-build': '1' },
    { version: 'fixes/release/7', build: '1' },
  ],
  [{ 'pexa-repo': 'release/18.02' }, undefined],
  [null, undefined],
])('from the answer %j the app reads %j', async (answer, version) => {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: InflationConfigService, useValue: { tenantBaseUrl: 'https://tenant.test/t/1/' } },
    ],
  });
  // Not awaited yet: the promise can't settle before flush() below has answered the request.
  const reading = TestBed.inject(CloudVersion).read();
  const request = TestBed.inject(HttpTestingController).expectOne(
    'https://tenant.test/t/1/system-services/version-info',
  );
  expect(request.request.withCredentials).toBe(true);
  request.flush(answer);
  expect(await reading).toEqual(version);
});
