import { inject, Pipe, PipeTransform } from '@angular/core';
import type { TextValues } from '../reference/text-key';
import { Texts } from './texts';

@Pipe({ name: 'translate' })
export class TranslatePipe implements PipeTransform {
  private readonly texts = inject(Texts);

  transform(key: string, values?: TextValues): string {
    return this.texts.translate(key, values);
  }
}
