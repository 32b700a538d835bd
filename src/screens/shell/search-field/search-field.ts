/*
 * Runs the search for the header it is given. The query lives in that `ScreenHeader`, with no copy
 * here, so clearing it and searching both work on what the screen itself sees. The class adds the
 * handling of the focus and a popup with help.
 */
import { afterNextRender, Component, type ElementRef, inject, input, type TemplateRef, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { TranslatePipe } from '../../../messages/translate-pipe';
import type { ScreenHeader } from '../../../navigation/screen-header';
import type { TextKey } from '../../../reference/text-key';
import { IconButton } from '../../../ui/icon-button/icon-button';

const FOCUS_MS = 100;

/** The search screen's field, in the place of the header's title. */
@Component({
  selector: 'app-search-field',
  imports: [FormsModule, IconButton, TranslatePipe],
  templateUrl: './search-field.html',
  styleUrl: './search-field.css',
})
export class SearchField {
  readonly header = input.required<ScreenHeader>();
  /** Explains by what clients are found. */
  readonly hasClientHelp = input.required<boolean>();
  protected readonly clientProperties: { name: TextKey; isOfConnectedClients?: true }[] = [
    { name: 'CLIENT_MAC_ADDRESS' },
    { name: 'USERNAME' },
    { name: 'HOSTNAME' },
    { name: 'OS_TYPE', isOfConnectedClients: true },
    { name: 'IP_ADDRESS', isOfConnectedClients: true },
    { name: 'AP_NAME', isOfConnectedClients: true },
    { name: 'VLAN_ID', isOfConnectedClients: true },
  ];
  private readonly messages = inject(MessageHandlingService);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  constructor() {
    // The input exists only after the first render, so `field()` can't be read in the constructor
    // itself. The focus follows `FOCUS_MS` later.
    afterNextRender(() => setTimeout(() => this.field().nativeElement.focus(), FOCUS_MS));
  }

  protected search(): void {
    // A header without a `searchController` makes this do nothing.
    this.header().searchController?.search(this.header().searchQuery);
  }

  protected clearSearchQuery(): void {
    // The query must be emptied before `search` reads it; the search then runs with the empty
    // text, so the results follow the cleared field.
    this.header().searchQuery = '';
    this.field().nativeElement.focus();
    this.search();
  }

  protected showHelpPopUp(body: TemplateRef<unknown>): void {
    void this.messages.showPopup({ title: 'YOU_CAN_SEARCH_FOR_CLIENTS_BY_THE_FOLLOWING_PROPERTIES', body });
  }
}
