import { Directive, input } from '@angular/core';

/** What the row of an accordion unfolds: `*appRowBody="let account of accounts"`. */
@Directive({ selector: '[appRowBody]' })
export class RowBody<Item> {
  readonly appRowBodyOf = input.required<readonly Item[]>();

  static ngTemplateContextGuard<Item>(_body: RowBody<Item>, context: unknown): context is { $implicit: Item } {
    return context !== undefined;
  }
}
