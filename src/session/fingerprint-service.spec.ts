/*
 * Checks when the sign-in by finger is offered, with a fake iOS phone whose fields each case
 * overrides, or with the providers of a browser.
 */
import { TestBed } from '@angular/core/testing';
import { browserProviders } from '../device/device-providers';
import { FakePhone } from '../device/testing/fake-phone';
import { FingerprintService } from './fingerprint-service';

// "iPhone5,3" contains "iPhone5", so the service gives undefined without asking the prompt, and
// "accepted" doesn't count.
it.each([
  ['a phone that knows a finger', { fingerprint: 'accepted' }, true],
  ['a phone that knows none', { fingerprint: 'none' }, false],
  ['an iPhone 5c, whatever it says', { fingerprint: 'accepted', model: 'iPhone5,3' }, undefined],
  ['a browser', undefined, undefined],
] as const)('offers the sign-in by finger: %s', async (_case, phone, expected) => {
  const providers = phone ? Object.assign(new FakePhone('ios'), phone).providers : browserProviders;
  TestBed.configureTestingModule({ providers });
  expect(await TestBed.inject(FingerprintService).isAvailable()).toBe(expected);
});
