/*
 * Checks which SSIDs are already taken around a network. No venues are passed, so its own are
 * used, and "Staff" stays in twice because duplicates aren't removed.
 */
import { TestBed } from '@angular/core/testing';
import { SSIDValidationService } from './ssid-validation-service';
import { openTenant } from '../tenant/testing/tenant-session';

it('lists the SSIDs of the other networks wherever a network is on', async () => {
  await openTenant('anna@example.com', 'heron');
  const service = TestBed.inject(SSIDValidationService);
  expect(service.getUsedSSID('Free_Wi-Fi_n05')).toEqual([
    ...['Staff', 'Devices'],
    ...['Staff', 'Back Office', 'Welcome', 'Guest Sign-In', 'Visitors', 'Day Pass'],
  ]);
  expect(service.getUsedSSID('Welcome_Test_n04')).toEqual([]);
});
