/*
 * Lets templates call `capitalizeFirstLetterFilter` as a pure pipe, run again when its input
 * changes.
 */
import { Pipe, type PipeTransform } from '@angular/core';
import { capitalizeFirstLetterFilter } from '../../reference/display-filters';

@Pipe({ name: 'capitalizeFirstLetter' })
export class CapitalizeFirstLetterPipe implements PipeTransform {
  readonly transform = capitalizeFirstLetterFilter;
}
