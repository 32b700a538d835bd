/*
 * Checks which picture file stands for a network, an AP, a venue or a client, and how the names
 * change when the tenant lacks LTE. Both tests open the same tenant session before they inject the
 * helper. The first keeps the features that come with the session, and the second replaces them.
 */
import { TestBed } from '@angular/core/testing';
import { GlobalValuesService } from '../tenant/global-values-service';
import { openTenant } from '../tenant/testing/tenant-session';
import { ImageSelectorHelper } from './image-selector-helper';

/**
 * The two APs differ only in their serial numbers and name no type, so the expected Wi-Fi and LTE
 * pictures have to follow from the serial number.
 */
const WIFI_AP = { serialNumber: '501700003001' };
const LTE_AP = { serialNumber: '501729000001' };

it('has a picture for everything that lists show', async () => {
  await openTenant('lena@example.com', 'quarry');
  const pictures = TestBed.inject(ImageSelectorHelper);
  // The status code of an AP may stand on the AP itself or under `states`; an unknown code is red,
  // and none at all is grey. The color "grey" leads to a file spelled "gray" on floor plans only.
  // "Linux (Android)" contains two systems and has to come out as Linux, so the order in which
  // names are tried matters.
  const cases = [
    [pictures.getNetworkImageSrc({ type: 'lte' }), 'network-icons/network-lte-icon.svg'],
    [pictures.getNetworkImageSrc({ type: 'wifi' }), 'network-icons/network-wifi-icon.svg'],

    [pictures.getApImageSrc({ ...WIFI_AP, statusCode: '2000' }), 'ap-icons/ap-wifi-green.png'],
    [pictures.getApImageSrc({ ...LTE_AP, states: { statusCode: '3004' } }), 'ap-icons/ap-lte-red.png'],
    [pictures.getApImageSrc({ ...WIFI_AP, statusCode: '4001' }), 'ap-icons/ap-wifi-orange.png'],
    [pictures.getApImageSrc({ ...WIFI_AP, statusCode: '9999' }), 'ap-icons/ap-wifi-red.png'],
    [pictures.getApImageSrc({ ...WIFI_AP, states: {} }), 'ap-icons/ap-wifi-grey.png'],
    [pictures.getApToSetOnFloorplan('grey', 'lte'), 'ApOnFloorplanIcons/lte_placed_gray.png'],

    [pictures.getVenueImageSrcCallback('requires-attention'), 'venue-icons/venue-red-icon.svg'],
    [pictures.getVenueImageSrcCallback('temporarily-degraded'), 'venue-icons/venue-yellow-icon.svg'],
    [pictures.getVenueImageSrcCallback('all-good'), 'venue-icons/venue-green-icon.svg'],
    [pictures.getVenueImageSrcCallback('setup-phase'), 'venue-icons/venue-grey-icon.svg'],
    [pictures.getVenueImageSrcCallback(undefined), 'venue-icons/venue-grey-icon.svg'],

    [pictures.getClientsImageSrc({ osType: 'Linux (Android)' }), 'ic_linux.png'],
    [pictures.getClientsImageSrc({ osType: 'Windows 11' }), 'ic_windows.png'],
    [pictures.getClientsImageSrc({ osType: 'Android 14' }), 'ic_android.png'],
    [pictures.getClientsImageSrc({ osType: 'iOS 17' }), 'ic_ios.png'],
    [pictures.getClientsImageSrc({ osType: 'macOS' }), 'ic_ios.png'],
    [pictures.getClientsImageSrc({ osType: 'Toaster' }), 'ic_unknown.png'],
    [pictures.getClientsImageSrc({}), 'ic_unknown.png'],
  ];
  // Comparing whole lists shows all wrong pictures in one failure, where a check for each case
  // would stop at the first.
  expect(cases.map(([picture]) => picture)).toEqual(cases.map(([, name]) => `img/${name}`));
});

it('tells Wi-Fi and LTE apart only where the tenant has LTE', async () => {
  await openTenant('lena@example.com', 'quarry');
  const pictures = TestBed.inject(ImageSelectorHelper);
  // The helper exists already when the features change, so it passes only if it doesn't hold on to
  // those it was created with.
  TestBed.inject(GlobalValuesService).setTenantFeatures(['wifi']);
  // Without LTE even an LTE network or AP gets the general picture, while the color still follows
  // the status.
  expect([
    pictures.getNetworkImageSrc({ type: 'lte' }),
    pictures.getApImageSrc({ ...LTE_AP, statusCode: '2000' }),
    pictures.getApToSetOnFloorplan('red', 'lte'),
  ]).toEqual([
    'img/network-icons/network-general-icon.svg',
    'img/ap-icons/ap-general-green.png',
    'img/ApOnFloorplanIcons/general_placed_red.png',
  ]);
});
