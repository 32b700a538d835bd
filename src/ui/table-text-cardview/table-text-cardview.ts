import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input, signal } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { KeyValue } from '../../reference/key-value';
import type { Phrase, TextKey } from '../../reference/text-key';
import { StatusMark } from '../status-mark/status-mark';

const NOTHING_TO_TELL = ['-', '--', 'N/A'];

/** Labelled values as a card. Where not all are exposed, its last line shows the others. */
@Component({
  selector: 'app-table-text-cardview',
  imports: [NgTemplateOutlet, StatusMark, TranslatePipe],
  templateUrl: './table-text-cardview.html',
  styleUrl: './table-text-cardview.css',
  host: { class: 'card', style: 'display: block' },
})
export class TableTextCardviewController {
  readonly title = input.required<TextKey>();
  readonly tableData = input.required<readonly KeyValue[]>();
  /** Without it all rows are shown. */
  readonly numberOfExposedCells = input(Infinity);

  protected readonly isOpen = signal(false);
  protected readonly shown = computed(() =>
    this.tableData().slice(0, this.isOpen() ? undefined : this.numberOfExposedCells()),
  );

  protected hasNothingToTell(value: Phrase): boolean {
    return typeof value === 'object' && 'plain' in value && NOTHING_TO_TELL.includes(value.plain);
  }
}
