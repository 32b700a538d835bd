/*
 * Renders a marked-up text with values that contain markup themselves, and checks that only the
 * tags of the text take effect.
 */
import { TestBed } from '@angular/core/testing';
import { Texts } from '../../messages/texts';
import { BoldText } from './bold-text';

it('draws the bold parts of a text bold, and its values as they are', () => {
  // Split at its tags this gives "", "1-20", " of ", the name and "": the pieces at odd places are
  // the bold ones.
  const texts = new Texts({ SHOWING: '<span class="bold">{from}-{to}</span> of <span class="bold">{name}</span>' });
  TestBed.configureTestingModule({ providers: [{ provide: Texts, useValue: texts }] });
  const fixture = TestBed.createComponent(BoldText);
  fixture.componentRef.setInput('text', 'SHOWING');
  fixture.componentRef.setInput('values', { from: 1, to: 20, name: '<span class="bold">A</span><img src="x">' });
  fixture.detectChanges();
  const element = fixture.nativeElement as HTMLElement;
  expect([...element.querySelectorAll('b')].map(({ textContent }) => textContent)).toEqual([
    '1-20',
    '<span class="bold">A</span><img src="x">',
  ]);
  // The name's tags are shown as characters, so no image element arises.
  expect(element.querySelector('img')).toBeNull();
  expect(element.textContent).toContain('1-20 of <span');
});
