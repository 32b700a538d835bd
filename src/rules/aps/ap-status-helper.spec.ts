/*
 * Checks the colour, the status picture and the floor plan mark that a Wi-Fi AP gets in each of
 * its states.
 */
import { TestBed } from '@angular/core/testing';
import { openTenant } from '../../tenant/testing/tenant-session';
import { ApStatusHelper } from './ap-status-helper';

it('gives each state of an AP its colour and pictures', async () => {
  await openTenant('lena@example.com', 'quarry');
  const helper = TestBed.inject(ApStatusHelper);
  // `Offline` and `Error` share one look. The colour is also part of the mark's file name: "green"
  // leads to `wifi_placed_green.png`.
  const cases = [
    ['Operational', 'green', 'ok-alert.jpg'],
    ['Critical', 'red', 'red-alert.jpg'],
    ['Attention', 'yellow', 'yellow-alert.jpg'],
    ['Offline', 'gray', 'offline.png'],
    ['Error', 'gray', 'offline.png'],
  ] as const;
  for (const [status, color, picture] of cases) {
    expect(helper.getStatusInformation(status, 'wifi')).toEqual({
      color,
      imgUrl: `img/${picture}`,
      imgSrc: `img/ApOnFloorplanIcons/wifi_placed_${color}.png`,
    });
  }
});
