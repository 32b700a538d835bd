/*
 * Opens a searchable list of choices from a button and hands the pick back. A click shows the
 * component's own `choices` template in a modal, under the title from `modalInformation`. The
 * search text narrows the options by their translated names, and a pick goes through `choose`,
 * which also closes the modal.
 */
import { Component, inject, input, output, type TemplateRef, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ModalViewService } from '../../messages/modal-view/modal-view-service';
import { Texts } from '../../messages/texts';
import { TranslatePipe } from '../../messages/translate-pipe';
import { type FilterOption, FilterType, type LongChoice } from '../../reference/filter-item';
import { ALL, choose, isChanged } from '../../rules/sort-and-filter/filter-choice';
import { ChoiceKeys } from '../choice-keys/choice-keys';
import { EmptyState } from '../empty-state/empty-state';
import { ModalHeader } from '../modal-header/modal-header';
import { NextRows } from '../next-rows/next-rows';
import { SearchInput } from '../search-input/search-input';
import { StatusMark } from '../status-mark/status-mark';

/** Makes a button open a list of choices that covers the screen. A pick ends it. */
@Component({
  selector: 'button[appFilterListModal]',
  imports: [ChoiceKeys, EmptyState, IonContent, ModalHeader, NextRows, SearchInput, StatusMark, TranslatePipe],
  templateUrl: './filter-list-modal.html',
  styleUrl: './filter-list-modal.css',
  host: { '(click)': 'open()' },
})
export class FilterListModalController {
  /** Holds the choices, and takes the pick. */
  readonly modalInformation = input.required<LongChoice>();
  /** After each pick, before the list closes. */
  readonly closeModalCallback = output();

  protected searchQuery = '';
  /**
   * The template reaches only members of the class, so the imported constant and function are
   * passed on here.
   */
  protected readonly ALL = ALL;
  protected readonly isChanged = isChanged;
  private readonly modals = inject(ModalViewService);
  private readonly texts = inject(Texts);
  private readonly choices = viewChild.required<TemplateRef<unknown>>('choices');

  protected open(): void {
    // The component lives as long as its button, so the last search would still narrow the list
    // when it is opened again.
    this.searchQuery = '';
    void this.modals.showModal(this.choices(), this.modalInformation().modalTitle);
  }

  /** What stands for all is never searched for. */
  protected searchedOptions(): readonly FilterOption[] {
    const { filterList } = this.modalInformation();
    const query = this.searchQuery.trim().toLowerCase();
    // A search of nothing but spaces is trimmed to nothing and gives the whole list, the entry for
    // all included.
    if (!query) return filterList;
    return filterList.filter(
      ({ name, value }) => value !== ALL && this.texts.translate(name).toLowerCase().includes(query),
    );
  }

  /** The two directions of a field stand together. */
  protected isSort({ filterType }: LongChoice): boolean {
    return filterType === FilterType.SORT;
  }

  protected choose(value: string): void {
    // This is the imported function, not the method itself, which could only be called through
    // `this`.
    choose(this.modalInformation(), value);
    // Comes after the pick has been handed over, so that a listener that reads `modalInformation`
    // finds the choice already made.
    this.closeModalCallback.emit();
    void this.modals.closeModal();
  }
}
