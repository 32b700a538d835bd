/*
 * Checks how far a bar has slid away and faded at a series of scroll positions. A plain element
 * stands in for the scrolled list, and the steps build on each other, since the directive
 * remembers where the bar began to move.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IonContent } from '@ionic/angular/ion-content';
import { HeaderShrinkController } from './header-shrink';

@Component({ imports: [HeaderShrinkController], template: '<div appHeaderShrink><b>6 Venues</b></div>' })
class Bar {}

it('the bar goes with the list, and comes back with the first pixel upwards', async () => {
  const list = document.createElement('div');
  TestBed.configureTestingModule({
    providers: [{ provide: IonContent, useValue: { getScrollElement: async () => list } }],
  });
  const page = TestBed.createComponent(Bar);
  // The scroll listener is added only once the promise for the list has resolved.
  await page.whenStable();
  const bar = (page.nativeElement as HTMLElement).querySelector('div')!;
  Object.defineProperty(bar, 'offsetHeight', { value: 50 });
  const scrollTo = (scrollTop: number) => {
    list.scrollTop = scrollTop;
    list.dispatchEvent(new Event('scroll'));
    return [bar.style.transform, (bar.firstElementChild as HTMLElement).style.opacity];
  };
  expect(scrollTo(40)).toEqual(['translateY(0px)', '1']);
  expect(scrollTo(65)).toEqual(['translateY(-25px)', '0.5']);
  expect(scrollTo(1000)).toEqual(['translateY(-50px)', '0']);
  expect(scrollTo(975)).toEqual(['translateY(-25px)', '0.5']);
  // Scrolling up from 975 to 900 pulls the start back from 950 to 900, so 925 hides 25 of 50 px
  // again.
  expect(scrollTo(900)).toEqual(['translateY(0px)', '1']);
  expect(scrollTo(925)).toEqual(['translateY(-25px)', '0.5']);
});
