/*
 * Runs `Pages` against a fake service and checks what stays in sight while answers come, fail or
 * arrive late. `open` makes a list, and its `answered` waits until loading ends, then gives the
 * page, its first item and the number of filters. Lists opened with the same `View` share what
 * that view keeps, which is how a test leaves a screen and comes back. `open` also resets the
 * `TestBed`, so a list opened before counts as destroyed.
 */
import { TestBed } from '@angular/core/testing';
import { MessageHandlingService } from '../../messages/message-handling-service';
import { TransitionService } from '../../navigation/transition-service';
import { View } from '../../navigation/view';
import { FilterType } from '../../reference/filter-item';
import { ListFilters } from '../../rules/sort-and-filter/list-filters';
import { waitFor } from '../../testing/wait-for';
import { Pages } from './pages';

const filtersBy = (status: string) =>
  new ListFilters(
    {
      filters: JSON.stringify([{ filterType: FilterType.STATUS_CATEGORIES, filterValue: status }]),
      areFiltered: true,
      numOfFiltersApplied: 1,
    },
    {},
  );
const all = new ListFilters({}, {});

/** A list of 50 items in pages of 20; the service fails while `isFailing`. */
function open(view = new View('app.test' as never, {} as never), filters = all) {
  const showPopup = vi.fn();
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      { provide: MessageHandlingService, useValue: { showPopup } },
      { provide: TransitionService, useValue: { currentView: () => view } },
      { provide: View, useValue: view },
    ],
  });
  const service = { isFailing: false };
  const fetch = vi.fn(async (page: number, asked: ListFilters) => {
    // Read when the call is made, so a later switch doesn't touch a request under way.
    if (service.isFailing) throw new Error('no answer');
    // With 20 to a page, 50 items make ceil(2.5) = 3 pages.
    return { items: [`${asked.chosen(FilterType.STATUS_CATEGORIES) ?? 'all'} ${page}`], total: 50 };
  });
  const pages = TestBed.runInInjectionContext(() => new Pages(20, filters, fetch));
  const shown = () => [pages.currentPage, pages.items()[0], pages.filters.numOfFiltersApplied];
  const answered = async () => {
    await waitFor(() => expect(pages.isLoading).toBe(false));
    return shown();
  };
  return { answered, fetch, pages, service, showPopup, shown, view };
}

it('a page stays as a whole until the next one is there, however often "Next" is tapped', async () => {
  const { answered, fetch, pages, service, showPopup, shown } = open();
  const tapNext = () => pages.show(pages.currentPage + 1);
  pages.open();
  // Ignored while the first page loads, so page 1 is fetched just once.
  tapNext();
  expect([pages.isFirstLoading, await answered()]).toEqual([true, [1, 'all 1', 0]]);

  service.isFailing = true;
  tapNext();
  // Page 1 is still in sight, so this tap means page 2 again, which is already awaited: one
  // request, one popup.
  tapNext();
  expect([pages.isLoading, pages.isFirstLoading, shown()]).toEqual([true, false, [1, 'all 1', 0]]);
  expect(await answered()).toEqual([1, 'all 1', 0]);
  expect(showPopup).toHaveBeenCalledExactlyOnceWith({ body: 'ERROR' });
  expect(pages.hasFailed).toBe(false);

  service.isFailing = false;
  tapNext();
  expect(await answered()).toEqual([2, 'all 2', 0]);
  expect(fetch.mock.calls.map(([page]) => page)).toEqual([1, 2, 2]);
});

it('has failed when there was never anything to show, and then begins with the first page', async () => {
  const { answered, pages, service, showPopup } = open();
  service.isFailing = true;
  pages.open();
  await answered();
  expect(pages.hasFailed).toBe(true);
  expect(showPopup).not.toHaveBeenCalled();

  service.isFailing = false;
  // Without an answer `show` repeats the first question, so page 1 is asked for, not 2.
  pages.show(2);
  expect(await answered()).toEqual([1, 'all 1', 0]);
});

it('shows what was left until it comes anew, also where other filters were chosen', async () => {
  const { answered, pages, view } = open();
  pages.open();
  await answered();
  pages.show(3);
  await answered();

  const back = open(view);
  back.pages.open();
  expect(back.shown()).toEqual([3, 'all 3', 0]);
  // Takes the place of the request for page 3, which is still running: another page of the same
  // filters may be chosen meanwhile.
  back.pages.show(2);
  expect(await back.answered()).toEqual([2, 'all 2', 0]);

  const failed = open(view, filtersBy('red'));
  failed.service.isFailing = true;
  failed.pages.open();
  // Dropped, because the awaited page has other filters than the rows in sight. That leaves one
  // fetch and one popup.
  failed.pages.show(3);
  expect(await failed.answered()).toEqual([2, 'all 2', 0]);
  expect(failed.showPopup).toHaveBeenCalledOnce();
  expect(failed.fetch).toHaveBeenCalledOnce();
  failed.service.isFailing = false;
  // Now nothing is loading, so this pages on through what is on screen, the unfiltered list.
  failed.pages.show(3);
  expect(await failed.answered()).toEqual([3, 'all 3', 0]);

  const filtered = open(view, filtersBy('red'));
  filtered.pages.open();
  expect(await filtered.answered()).toEqual([1, 'red 1', 1]);
});

it('stays on its page when it is sorted, and where that fails', async () => {
  const { answered, pages, service, showPopup } = open();
  pages.open();
  await answered();
  pages.show(3);
  await answered();
  pages.sort(filtersBy('down'));
  expect(await answered()).toEqual([3, 'down 3', 1]);
  service.isFailing = true;
  pages.sort(filtersBy('up'));
  // The failed order doesn't show: `filters` reads from the last answer, not from what was chosen.
  expect(await answered()).toEqual([3, 'down 3', 1]);
  expect(showPopup).toHaveBeenCalledOnce();
});

it('comes back to the page that was in sight, not to one that came too late', async () => {
  const { answered, pages, view } = open();
  pages.open();
  await answered();
  pages.show(2);
  // Destroys the list before page 2 arrives. Its answer is then not kept, so the view still holds
  // page 1.
  TestBed.resetTestingModule();
  await answered();
  expect(open(view).shown()).toEqual([1, 'all 1', 0]);
});

it('says nothing where a page fails whose list is gone', async () => {
  const { answered, pages, service, showPopup } = open();
  pages.open();
  await answered();
  service.isFailing = true;
  pages.show(2);
  TestBed.resetTestingModule();
  await answered();
  expect(showPopup).not.toHaveBeenCalled();
});

it.each([
  ['that was asked for anew by itself', (pages: Pages<string>) => pages.refresh()],
  ['that is out of sight on the way back', (pages: Pages<string>) => pages.open(false)],
])('says nothing where no answer comes for a page %s', async (_, ask) => {
  const { answered, pages, view } = open();
  pages.open();
  await answered();
  const back = open(view);
  back.service.isFailing = true;
  ask(back.pages);
  expect(back.pages.isLoading).toBe(false);
  // Neither way of asking sets `awaited`, so `isLoading` is false from the start and can't be
  // waited for. A timer runs after the rejected promise has been handled.
  await new Promise((resolve) => setTimeout(resolve));
  expect([...back.shown(), back.pages.hasFailed]).toEqual([1, 'all 1', 0, false]);
  expect(back.showPopup).not.toHaveBeenCalled();
});

it('begins where the service’s answers say, whichever page was left', async () => {
  const { answered, fetch, pages, service, view } = open();
  service.isFailing = true;
  pages.begin();
  await answered();
  service.isFailing = false;
  // The answer's own `page` wins over the 0 that was asked for, so the list stands on page 2.
  fetch.mockResolvedValueOnce({ items: ['the 25th'], total: 50, page: 2, readFrom: 4 } as never);
  pages.show(1);
  expect(await answered()).toEqual([2, 'the 25th', 0]);
  expect(pages.readFrom).toBe(4);
  pages.show(3);
  expect(await answered()).toEqual([3, 'all 3', 0]);

  const back = open(view);
  back.pages.begin();
  expect(back.shown()).toEqual([3, 'all 3', 0]);
  back.pages.show(2);
  expect(await back.answered()).toEqual([2, 'all 2', 0]);
  // The first list asks for 0, again for 0 after the failure, then for 3. The second one begins
  // with 0 although page 3 was left.
  expect([...fetch.mock.calls, ...back.fetch.mock.calls].map(([page]) => page)).toEqual([0, 0, 3, 0, 2]);
});
