import type { TemplateRef } from '@angular/core';
import type { ScreenName, StateParams } from '../navigation/screen';
import type { TextKey } from '../reference/text-key';

/** One row of a detail card: a label and its value. */
export interface KeyValue {
  firstCol: {
    /** The label. */
    colName: TextKey;
    colClass?: string;
  };
  secondCol: KeyValueCell;
  /** Style class of the whole row. */
  rowClass?: string;
}

export interface KeyValueCell {
  /** Shown in place of the plain `firstValue`. */
  template?: TemplateRef<{ rowData: KeyValue }>;
  /** The value. Without one, a tap on the cell does nothing. */
  firstValue?: unknown;
  /** Style class of the value, such as "link". */
  colClass?: string;
  /** Called with this cell when it is tapped. */
  callback?: (cell: KeyValueCell) => void;
  /** The screen that the callback opens. */
  stateName?: ScreenName;
  stateParams?: StateParams;
  /** Element id of the cell. */
  id?: string;
}
