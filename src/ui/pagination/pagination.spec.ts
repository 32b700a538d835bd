/*
 * Renders the pager, reads its buttons as one line of text and taps them by index. A disabled
 * button reads '-', an enabled one without text 'end'. Requests are merely collected and
 * `currentPage` isn't set again, as if the list were still loading.
 */
import { TestBed } from '@angular/core/testing';
import { Texts } from '../../messages/texts';
import { registerIcons } from '../icons';
import { PaginationController } from './pagination';

beforeAll(() => registerIcons());

function open(inputs: Record<string, unknown>) {
  TestBed.configureTestingModule({ providers: [{ provide: Texts, useValue: new Texts({}) }] });
  const pager = TestBed.createComponent(PaginationController);
  for (const [name, value] of Object.entries({ itemsPerPage: 50, ...inputs })) pager.componentRef.setInput(name, value);
  const requests: number[] = [];
  pager.componentInstance.requestCallback.subscribe((request) => requests.push(request));
  pager.detectChanges();
  const buttons = [...(pager.nativeElement as HTMLElement).querySelectorAll('button')];
  return {
    requests,
    texts: () => buttons.map(({ disabled, textContent }) => (disabled ? '-' : textContent.trim() || 'end')).join(' | '),
    tap: (index: number) => {
      buttons[index]!.click();
      pager.detectChanges();
    },
  };
}

// After page 2 of 120 items, 120 - 2 * 50 = 20 are left, hence 'NEXT 20'.
it.each([
  [120, 1, '- | - | NEXT 50 | end'],
  [120, 2, 'end | PREV 50 | NEXT 20 | end'],
  [120, 3, 'end | PREV 50 | - | -'],
  [100, 1, '- | - | NEXT 50 | end'],
  [0, 1, '- | - | - | -'],
  // The list has become shorter than what was left.
  [5, 3, 'end | PREV 50 | - | -'],
])('of %i items, page %i offers %s', (totalOfItems, currentPage, offered) => {
  expect(open({ totalOfItems, currentPage }).texts()).toBe(offered);
});

it('asks for the page that is tapped, and stays until the list has it', () => {
  const { requests, tap } = open({ totalOfItems: 180, currentPage: 2 });
  // From page 2 both taps on "next" ask for 3, and "last" asks for ceil(180 / 50) = 4.
  for (const button of [2, 2, 1, 3, 0]) tap(button);
  expect(requests).toEqual([3, 3, 1, 4, 1]);
});

it('goes no further than the service, and says so', () => {
  const maxNumberHandler = vi.fn();
  for (const currentPage of [198, 199]) {
    const { requests, tap } = open({ totalOfItems: 20_000, currentPage, maxNumberHandler });
    for (const button of [2, 3]) tap(button);
    // Page 199 ends at 9950, below the limit; page 200 reaches 10000 and is refused. The last
    // page, 400, is refused both times, which makes three calls.
    expect(requests).toHaveLength(currentPage === 198 ? 1 : 0);
    TestBed.resetTestingModule();
  }
  expect(maxNumberHandler).toHaveBeenCalledTimes(3);
});
