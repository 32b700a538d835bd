/*
 * Draws the popup with a faked model and compares its four values, in the order status, 2.4 GHz
 * channel, 5 GHz channel, clients. Each case gives the tree's status code at once and the row of
 * the page later, so both the waiting and the final state can be read.
 */
import { TestBed } from '@angular/core/testing';
import { Texts } from '../../messages/texts';
import { ApsModel } from '../../models/aps-model';
import { ApStatusPopup } from './ap-status-popup';

const radio = { '2.4 GHz': { rfChannel: 6 }, '5 GHz': {} };
/**
 * Stands first in each answer: a popup that took the first row instead of the one with its own
 * serial number would show 99 clients.
 */
const other = { serialNumber: 'other', statusCode: '2000', radios: { radio }, details: { numClients: 99 } };

const open = (getPage: () => Promise<unknown>, statusCode?: string) => {
  const aps = { getOne: () => ({ states: { statusCode } }), getPage };
  TestBed.configureTestingModule({
    providers: [
      { provide: ApsModel, useValue: aps },
      { provide: Texts, useValue: new Texts({}) },
    ],
  });
  const popup = TestBed.createComponent(ApStatusPopup);
  popup.componentRef.setInput('apId', 'ap');
  popup.detectChanges();
  // A value still awaited has a spinner instead of text, and is read by the spinner's label.
  const values = () =>
    [...(popup.nativeElement as HTMLElement).querySelectorAll('dd')].map(
      (value) => value.querySelector('.spinner')?.ariaLabel ?? value.textContent.trim(),
    );
  return { popup, values };
};

// With 3003 both channels read "--" although the radio has channel 6, since only an operational AP
// shows them. With 2000 the 5 GHz radio lacks a channel and gives "-", while 0 clients stays "0".
it.each([
  ['works', '2000', { radios: { radio }, details: { numClients: 4 } }, ['Operational', '6', '-', '4']],
  ['has failed', '3003', { radios: { radio }, details: { numClients: 0 } }, ['Configuration failed', '--', '--', '0']],
  ['never reported', '1001', {}, ['Never contacted cloud', '-', '-', '-']],
  ['has a state that nobody knows', '9999', {}, ['Error', '-', '-', '-']],
  ['has no state', undefined, undefined, ['-', '-', '-', '-']],
])('tells how an AP is doing that %s', async (_, statusCode, row, told) => {
  const own = row ? [{ ...row, serialNumber: 'ap', statusCode }] : [];
  const { popup, values } = open(() => Promise.resolve({ apMetadata: [other, ...own] }), statusCode);
  // The status comes from the tree and doesn't wait for the page.
  expect(values()).toEqual([told[0], 'LOADING', 'LOADING', 'LOADING']);
  await popup.whenStable();
  popup.detectChanges();
  expect(values()).toEqual(told);
});

it('waits no longer after a failure', async () => {
  const { popup, values } = open(() => Promise.reject(new Error('offline')), '2000');
  await popup.whenStable();
  popup.detectChanges();
  expect(values()).toEqual(['Operational', '-', '-', '-']);
});
