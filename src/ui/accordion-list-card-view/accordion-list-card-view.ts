import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, input, output, TemplateRef } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { ListRow } from '../list-card-view/list-row';
import { NextRows } from '../next-rows/next-rows';
import { RowBody } from './row-body';

/**
 * A card of rows that unfold by a tap. `*appListRow` draws a row, `*appRowBody` what it unfolds; all else that is put into it
 * stands above the rows.
 */
@Component({
  selector: 'app-accordion-list-card-view',
  imports: [IonIcon, NextRows, NgTemplateOutlet],
  templateUrl: './accordion-list-card-view.html',
  styleUrl: './accordion-list-card-view.css',
  host: { class: 'card', style: 'display: block' },
})
export class AccordionListCardViewController<Item> {
  /** A row stays open as long as its item is the same object. */
  readonly listItems = input.required<readonly Item[]>();
  /** A row was opened or closed. */
  readonly itemClickCallback = output<Item>();

  protected readonly header = contentChild.required(ListRow, { read: TemplateRef });
  protected readonly body = contentChild.required(RowBody, { read: TemplateRef });
  protected readonly expanded = new Set<Item>();

  protected toggle(item: Item): void {
    if (!this.expanded.delete(item)) this.expanded.add(item);
    this.itemClickCallback.emit(item);
  }
}
