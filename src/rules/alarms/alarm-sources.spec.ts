/*
 * Checks that `find` picks the AP by serial number or MAC address, and that `namesAp` judges by
 * the form of the text alone. An AP can therefore be named and still not be found.
 */
import { TestBed } from '@angular/core/testing';
import { ApsModel } from '../../models/aps-model';
import { ApsByMacAddress } from '../aps/aps-by-mac-address';
import { AlarmSources, namesAp } from './alarm-sources';

// "Uplink north" has 12 characters, as "501700001007" has, so length alone must not decide.
it.each([
  ['a serial number', '501700001007', 'lobby', true],
  ['the serial number of no AP of the tenant', '501700009999', undefined, true],
  ['an address that is known', '02:00:5e:0a:1b:2c', 'office', true],
  ['an address that is not known yet', '02-00-5E-00-00-00', undefined, true],
  ['another text', 'Main Hall uplink', undefined, false],
  ['another text as long as a serial number', 'Uplink north', undefined, false],
  ['nothing', '', undefined, false],
])('tells which AP has raised an alarm by %s', (_, source, ap, isNamed) => {
  TestBed.configureTestingModule({
    providers: [
      { provide: ApsModel, useValue: { getOne: (id: string) => ({ '501700001007': 'lobby' })[id] } },
      { provide: ApsByMacAddress, useValue: { find: (id: string) => ({ '02:00:5e:0a:1b:2c': 'office' })[id] } },
    ],
  });
  expect([TestBed.inject(AlarmSources).find(source), namesAp(source)]).toEqual([ap, isNamed]);
});
