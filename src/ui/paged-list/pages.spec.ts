import { TestBed } from '@angular/core/testing';
import { MessageHandlingService } from '../../messages/message-handling-service';
import { View } from '../../navigation/view';
import { waitFor } from '../../testing/wait-for';
import { Pages } from './pages';

/** A list of 50 items in pages of 20; the service fails for the pages in `failing`. */
function open(view = new View('app.test' as never, {} as never)) {
  const showPopup = vi.fn();
  const failing = new Set<number>();
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      { provide: MessageHandlingService, useValue: { showPopup } },
      { provide: View, useValue: view },
    ],
  });
  const fetch = async (page: number) => {
    if (failing.has(page)) throw new Error('no answer');
    return { items: [`first of page ${page}`], total: 50 };
  };
  const pages = TestBed.runInInjectionContext(() => new Pages(20, fetch));
  const show = async (page?: number) => {
    pages.show(page);
    await waitFor(() => expect(pages.isLoading).toBe(false));
    return [pages.currentPage, pages.items()[0], pages.hasFailed];
  };
  return { failing, pages, show, showPopup, view };
}

it('a page that fails leaves the one before, and a popup says so', async () => {
  const { failing, show, showPopup } = open();
  expect(await show()).toEqual([1, 'first of page 1', false]);
  expect(await show(2)).toEqual([2, 'first of page 2', false]);
  failing.add(3);
  expect(await show(3)).toEqual([2, 'first of page 2', false]);
  expect(showPopup).toHaveBeenCalledExactlyOnceWith({ body: 'ERROR' });
});

it('comes back to the page that was left, and has failed when not even that is there', async () => {
  const { show, view } = open();
  await show(2);
  expect(await open(view).show()).toEqual([2, 'first of page 2', false]);
  const { failing, show: showAgain, showPopup } = open(view);
  failing.add(2);
  expect(await showAgain()).toEqual([2, undefined, true]);
  expect(showPopup).not.toHaveBeenCalled();
});

it('stays as it is while the shown page is asked for anew, and where no answer comes', async () => {
  const { failing, pages, show, showPopup } = open();
  await show(2);
  failing.add(2);
  pages.refresh();
  expect(pages.isLoading).toBe(false);
  await new Promise((resolve) => setTimeout(resolve));
  expect([pages.currentPage, pages.items()[0], pages.hasFailed]).toEqual([2, 'first of page 2', false]);
  expect(showPopup).not.toHaveBeenCalled();
});
