import { Component, computed, inject, input } from '@angular/core';
import { Texts } from '../../messages/texts';
import { TranslatePipe } from '../../messages/translate-pipe';
import { View } from '../../navigation/view';
import type { KeyValue } from '../../reference/key-value';
import type { TextKey } from '../../reference/text-key';
import { IgnoreTapsBelow } from '../ignore-taps-below/ignore-taps-below';
import { LiveValue } from '../live-value/live-value';
import { PasswordFieldController } from '../password-field/password-field';
import { StatusMark } from '../status-mark/status-mark';

/** Labelled values as a card. Where not all are exposed, its last line shows the others. */
@Component({
  selector: 'app-table-text-cardview',
  imports: [LiveValue, PasswordFieldController, StatusMark, TranslatePipe],
  hostDirectives: [IgnoreTapsBelow],
  templateUrl: './table-text-cardview.html',
  styleUrl: './table-text-cardview.css',
  host: { class: 'card', style: 'display: block' },
})
export class TableTextCardviewController {
  readonly title = input.required<TextKey>();
  readonly tableData = input.required<readonly KeyValue[]>();
  /** Without it all rows are shown. */
  readonly numberOfExposedCells = input(Infinity);

  /** Who comes back finds the rows as they were left, by the titles of their cards. */
  protected readonly kept = inject(View).kept as { openTables?: Partial<Record<TextKey, boolean>> };

  /** Those that explain something in brackets. */
  protected readonly hasLongLabels = computed(() =>
    this.tableData().some(({ colName }) => this.texts.translate(colName, { count: 0 }).includes('(')),
  );

  private readonly texts = inject(Texts);

  protected get isOpen(): boolean {
    return Boolean(this.kept.openTables?.[this.title()]);
  }

  protected get shown(): readonly KeyValue[] {
    return this.tableData().slice(0, this.isOpen ? undefined : this.numberOfExposedCells());
  }

  protected toggle(): void {
    this.kept.openTables = { ...this.kept.openTables, [this.title()]: !this.isOpen };
  }
}
