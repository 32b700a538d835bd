/*
 * Lets templates word a phrase through `Texts`; being pure, it runs again only when an argument
 * changes.
 */
import { inject, Pipe, PipeTransform } from '@angular/core';
import type { Phrase, TextValues } from '../reference/text-key';
import { Texts } from './texts';

@Pipe({ name: 'translate' })
export class TranslatePipe implements PipeTransform {
  private readonly texts = inject(Texts);

  transform(phrase: Phrase, values?: TextValues): string {
    return this.texts.translate(phrase, values);
  }
}
