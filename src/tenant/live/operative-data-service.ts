import { Injectable } from '@angular/core';
import type { Place } from '../tree/tree-shape';

/** Carries the table of live values out. */
@Injectable({ providedIn: 'root' })
export class OperativeDataService {
  addVerbs(_root: Place): void {}
}
