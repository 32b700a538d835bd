/*
 * Checks how a screen's title is put together from its phrases: keys are translated, `plain` parts
 * pass through untouched even when they look like keys, and single spaces join them.
 */
import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Texts } from '../messages/texts';
import type { Phrase } from '../reference/text-key';
import { State } from './state';
import { View } from './view';

@Injectable()
class Screen extends State {}

it.each<[Phrase[], string]>([
  [['VENUES_WITHOUT_NUMBERS'], 'Venues'],
  [['ADD_GUEST', { plain: '1/2' }], 'Add Guest 1/2'],
  [['ADD_GUEST', 'VENUES_WITHOUT_NUMBERS'], 'Add Guest Venues'],
  [[{ plain: 'ADD_GUEST VENUES_WITHOUT_NUMBERS' }], 'ADD_GUEST VENUES_WITHOUT_NUMBERS'],
  [[], ''],
])('titles a screen %j as "%s"', (title, shown) => {
  // Titles are translated with a count of 0, which takes the `other` branch: "Venues".
  const texts = {
    ADD_GUEST: 'Add Guest',
    VENUES_WITHOUT_NUMBERS: '{count, plural, one {Venue} other {Venues}}',
  };
  const view = new View('app.dashboard', {});
  TestBed.configureTestingModule({
    providers: [Screen, { provide: Texts, useValue: new Texts(texts) }, { provide: View, useValue: view }],
  });
  TestBed.inject(Screen).setHeaderTitle(...title);
  expect(view.title()).toBe(shown);
});
