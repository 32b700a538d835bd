import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import { View } from '../../navigation/view';
import type { KeyValue } from '../../reference/key-value';
import type { TextKey } from '../../reference/text-key';
import { IgnoreTapsBelow } from '../ignore-taps-below/ignore-taps-below';
import { ValueRows } from '../value-rows/value-rows';

/**
 * Labelled values as a card. Its last line shows and hides the `others`, where there are any. What stands in it is shown behind the
 * title, a message below that.
 */
@Component({
  selector: 'app-table-text-cardview',
  imports: [TranslatePipe, ValueRows],
  hostDirectives: [IgnoreTapsBelow],
  templateUrl: './table-text-cardview.html',
  styles: 'h2 { padding-block: 10px; text-wrap: balance; }',
  host: { class: 'card', style: 'display: block', '[attr.title]': 'null' },
})
export class TableTextCardviewController {
  readonly title = input.required<TextKey>();
  readonly tableData = input.required<readonly KeyValue[]>();
  readonly others = input<readonly KeyValue[]>([]);

  protected readonly rows = computed(() => [...this.tableData(), ...this.others()]);

  /** Who comes back finds the rows as they were left, by the titles of their cards. */
  protected readonly kept = inject(View).kept as { openTables?: Partial<Record<TextKey, boolean>> };

  protected get isOpen(): boolean {
    return Boolean(this.kept.openTables?.[this.title()]);
  }

  protected toggle(): void {
    this.kept.openTables = { ...this.kept.openTables, [this.title()]: !this.isOpen };
  }
}
