import { Directive, input } from '@angular/core';

/** Draws one row of a list: `*appListRow="let ap of apsOnPage()"`. The list tells the compiler what a row gets. */
@Directive({ selector: '[appListRow]' })
export class ListRow<Item> {
  readonly appListRowOf = input.required<readonly Item[]>();

  static ngTemplateContextGuard<Item>(_row: ListRow<Item>, context: unknown): context is { $implicit: Item } {
    return context !== undefined;
  }
}
