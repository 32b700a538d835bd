/*
 * Hands `shortDurationFormatFilter` to templates as a pure pipe, with its parameters unchanged.
 */
import { Pipe, type PipeTransform } from '@angular/core';
import { shortDurationFormatFilter } from '../../reference/display-filters';

@Pipe({ name: 'shortDurationFormat' })
export class ShortDurationFormatPipe implements PipeTransform {
  readonly transform = shortDurationFormatFilter;
}
