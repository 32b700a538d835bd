/*
 * Checks how the query string is taken apart, with a fake `PlatformLocation` in place of the
 * browser's.
 */
import { PlatformLocation } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { ParamsService } from './params-service';

it('reads the parameters of the page', () => {
  // The empty `a=` gives way to `a=2`, while `b` keeps its first value.
  const search = '?a=&a=2&b=1&b=2&&c=x=y&d%65=%65%20f&g=%';
  TestBed.configureTestingModule({ providers: [{ provide: PlatformLocation, useValue: { search } }] });
  const params = TestBed.inject(ParamsService);
  expect(['a', 'b', 'c', 'de', 'g', 'h'].map((name) => params.get(name))).toEqual([
    '2',
    '1',
    'x',
    'e f',
    '%',
    undefined,
  ]);
});
