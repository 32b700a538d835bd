/*
 * Checks the two lookups together: a type name goes into the text of a progress message, and a
 * missing text falls back to its key with a warning.
 */
import { TestBed } from '@angular/core/testing';
import { Logger } from '../logger';
import { DataStoreConstants } from './data-store-constants';

it('words the progress of a change, and calls what has no text by its key', () => {
  const warn = vi.spyOn(TestBed.inject(Logger), 'warn');
  const texts = TestBed.inject(DataStoreConstants);
  expect(texts.translate('createType', [texts.getTypeName('ap')])).toBe('Creating access point...');
  expect(texts.translate('createType')).toBe('Creating {0}...');
  // An empty text counts as found, so it leaves a gap in the message but causes no warning.
  expect(texts.translate('deleteType', [texts.getTypeName('recoveryService')])).toBe('Deleting ...');
  expect(warn).not.toHaveBeenCalled();
  expect([texts.getTypeName('lteService'), texts.translate('moved {0}', ['up'])]).toEqual(['lteService', 'moved up']);
  expect(warn.mock.calls).toEqual([
    ['Unable to find name for type: lteService in language: en'],
    ['Unable to find name for key: moved {0} in language: en'],
  ]);
});
