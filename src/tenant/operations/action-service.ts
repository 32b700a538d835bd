import { Injectable } from '@angular/core';
import type { Place } from '../tree/tree-shape';

/** Carries the table of remote operations out. */
@Injectable({ providedIn: 'root' })
export class ActionService {
  addVerbs(_root: Place): void {}
}
