import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  Component,
  contentChild,
  ElementRef,
  inject,
  Injector,
  input,
  output,
  TemplateRef,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '../../messages/translate-pipe';
import { IconButton } from '../icon-button/icon-button';
import { ignoreTaps } from '../ignore-taps-below/ignore-taps-below';
import { ListRow } from '../list-card-view/list-row';
import { NextRows } from '../next-rows/next-rows';
import { RowBody } from './row-body';

/**
 * A card of rows that unfold by a tap. `*appListRow` draws a row, `*appRowBody` what it unfolds; all else that is put into it
 * stands above the rows.
 */
@Component({
  selector: 'app-accordion-list-card-view',
  imports: [IconButton, IonIcon, NextRows, NgTemplateOutlet, TranslatePipe],
  templateUrl: './accordion-list-card-view.html',
  styleUrl: './accordion-list-card-view.css',
  host: { class: 'card', style: 'display: block' },
})
export class AccordionListCardViewController<Item> {
  /** A row stays open as long as its item is the same object. */
  readonly listItems = input.required<readonly Item[]>();
  /** For items that can be removed: what they are called. Their rows end in a trash icon. */
  readonly nameOfRemovable = input<(item: Item) => string>();
  readonly removeItemCallback = output<Item>();
  /** A row was opened or closed. */
  readonly itemClickCallback = output<Item>();

  protected readonly header = contentChild.required(ListRow, { read: TemplateRef });
  protected readonly body = contentChild.required(RowBody, { read: TemplateRef });
  protected readonly expanded = new Set<Item>();
  private readonly card = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);

  protected toggle(item: Item, element: HTMLElement): void {
    if (!this.expanded.delete(item)) {
      this.expanded.add(item);
      afterNextRender(() => this.bringIntoSight(element), { injector: this.injector });
    }
    this.itemClickCallback.emit(item);
  }

  /** The next row comes up under the finger. */
  protected remove(item: Item): void {
    this.removeItemCallback.emit(item);
    ignoreTaps(this.card);
  }

  /** What a row low on the screen unfolds would lie below the edge. */
  private bringIntoSight(element: HTMLElement): void {
    ignoreTaps(element);
    element.scrollIntoView({ behavior: 'smooth', block: 'nearest' });
  }
}
