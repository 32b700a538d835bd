/*
 * Leads the search from typing to results. The header gets this screen as its search controller,
 * and entered() works out the tabs from the view behind it before anything is searched. Each
 * change of the text goes through search(), which drops the shown results and either brings up the
 * recent searches or starts a timer. When the timer runs out, searchedText is set, and with it the
 * text whose results are wanted. The two fields isWaiting and searchedText together tell which of
 * these states the screen is in.
 */
import { Component, ElementRef, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { ParamsOf, ScreenName, ScreenPage } from '../../navigation/screen';
import type { SearchingScreen } from '../../navigation/screen-header';
import { State } from '../../navigation/state';
import { TransitionService } from '../../navigation/transition-service';
import type { View } from '../../navigation/view';
import { getChoiceOfList, getFilterForAps } from '../../rules/aps/ap-filter';
import { Loading } from '../../ui/loading/loading';
import { SessionsOfClient } from '../../ui/sessions-of-client/sessions-of-client';
import { Finder } from './results/finder';
import type { FoundPage } from './results/found';
import { FoundEvents } from './results/found-events';
import { FoundEverywhere } from './results/found-everywhere';
import { FoundInTenant } from './results/found-in-tenant';
import { FoundPages } from './results/found-pages';
import { FoundVenuesOfNetwork } from './results/found-venues-of-network';
import { RecentSearches } from './recent-searches';
import { placeholderOf, type SearchTab, SearchType, tabsOf } from './searched-list';

/** So long nobody types any more. */
const TYPING_MS = 1000;

/**
 * Searches the list from which it was opened, or everything. Each search has results of its own, which go with the first
 * change of the text: an answer that comes later changes nothing.
 */
@Component({
  selector: 'app-search',
  imports: [
    FoundEvents,
    FoundEverywhere,
    FoundInTenant,
    FoundPages,
    FoundVenuesOfNetwork,
    IonContent,
    IonIcon,
    Loading,
    SessionsOfClient,
    TranslatePipe,
  ],
  templateUrl: './search.html',
  styleUrl: './search.css',
})
export class SearchController extends State<'app.search'> implements ScreenPage, SearchingScreen {
  protected recentSearches: readonly string[] = [];
  protected selectedSearchType = SearchType.LOCAL;
  protected tabs: readonly SearchTab[] = [];
  /** The text whose results are shown. */
  protected searchedText = '';
  /** The user is still typing. */
  protected isWaiting = false;
  private readonly finder = inject(Finder);
  private readonly recent = inject(RecentSearches);
  private readonly transition = inject(TransitionService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * The view behind this one, read anew at each entry. Without one there are no tabs.
   */
  private opener?: View;
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    super();
    this.view.header.searchController = this;
  }

  entered(): void {
    const { backToSearch, shouldShowApsList } = this.view.stateParams;
    this.opener = this.transition.backView();
    this.tabs = tabsOf(this.opener);
    // Three tabs exist just for the list of all APs; other openers give none or two. The parameter
    // must be false itself: when it is missing, the local tab stays chosen.
    const isOnApGroups = shouldShowApsList === false && this.tabs.length === 3;
    if (isOnApGroups && !backToSearch) this.selectedSearchType = SearchType.AP_GROUP;
    this.showPlaceholder();
    // left() stopped the timer but let isWaiting stand. Without a new start here the screen would
    // go on waiting for a search that no longer comes.
    if (backToSearch) {
      // A result that opened slowly may have led away from a new text.
      if (this.isWaiting) this.search(this.view.header.searchQuery);
      void this.host.querySelector('ion-content')?.scrollToTop();
      return;
    }
    this.view.header.searchQuery = '';
    this.search('');
  }

  left(): void {
    // Otherwise the search would start behind another screen and the text would join the recent
    // ones.
    clearTimeout(this.timer);
  }

  /** Waits until nobody types any more. */
  search(searchQuery: string): void {
    const text = searchQuery.trim();
    // Each change starts the wait afresh: with changes at 0, 400 and 900 ms, one search starts at
    // 1900 ms, with the last text.
    clearTimeout(this.timer);
    this.searchedText = '';
    // Blanks alone count as no text, so they bring up the recent searches.
    this.isWaiting = text !== '';
    if (this.isWaiting) this.timer = setTimeout(() => this.searchForItems(text), TYPING_MS);
    else this.recentSearches = this.recent.ofUser();
  }

  protected clickOnRecentSearchHandler(text: string): void {
    this.view.header.searchQuery = text;
    this.search(text);
  }

  protected chooseTypeOfSearch(type: SearchType, tab: HTMLElement): void {
    this.selectedSearchType = type;
    tab.scrollIntoView({ behavior: 'smooth', block: 'nearest', inline: 'center' });
    this.showPlaceholder();
    // The new tab goes through the same wait as typing, which also clears the results of the
    // former tab.
    this.search(this.view.header.searchQuery);
  }

  /** Where the text is looked for. */
  protected searchedPlace(): ScreenName | 'apGroups' | 'everywhere' {
    if (this.selectedSearchType === SearchType.AP_GROUP) return 'apGroups';
    // The type is LOCAL at first even where there are no tabs, as from the dashboard, so the tabs
    // must be counted too. Where there are some, there is an opener.
    const isLocal = this.tabs.length > 0 && this.selectedSearchType === SearchType.LOCAL;
    return isLocal ? this.opener!.stateName : 'everywhere';
  }

  /** Those of the list from which the search was opened. */
  protected paramsOf<Name extends ScreenName>(_list: Name): ParamsOf<Name> {
    // The cast checks nothing: the caller must name the list that searchedPlace() gave.
    return this.opener!.stateParams as ParamsOf<Name>;
  }

  /**
   * An arrow function in a field keeps its "this" when it is handed to the results as an input.
   */
  protected readonly getApsOfList = (page: number): Promise<FoundPage> => {
    const scope = getFilterForAps(getChoiceOfList(this.paramsOf('app.aps-list')));
    return this.finder.getApsPage(this.searchedText, page, scope);
  };

  private searchForItems(text: string): void {
    // The results are read from the first one on.
    this.view.kept = {};
    this.isWaiting = false;
    this.searchedText = text;
    this.recent.add(text);
  }

  private showPlaceholder(): void {
    const { placeholder, isLong } = placeholderOf(this.opener, this.selectedSearchType);
    this.view.header.placeholderForSearchInput = placeholder;
    // The empty class takes back the two lines that a former tab may have needed.
    this.view.header.inputCustomClass = isLong ? 'two-lines-for-search-placeholder' : '';
  }
}
