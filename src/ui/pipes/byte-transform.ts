/*
 * Makes `byteTransformFilter` usable in templates as the pure pipe `byteTransform`.
 */
import { Pipe, type PipeTransform } from '@angular/core';
import { byteTransformFilter } from '../../reference/display-filters';

@Pipe({ name: 'byteTransform' })
export class ByteTransformPipe implements PipeTransform {
  readonly transform = byteTransformFilter;
}
