/*
 * Turns a client's past session into two groups of labelled texts for the template, times first
 * and then transferred bytes, and splits the AP's name from its serial number. Both are computed
 * from the `session` input, so a row that is given another session shows the new values without
 * being built again.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import { StringUtils } from '../../reference/string-utils';
import type { TextKey } from '../../reference/text-key';
import { DateTimeConversionService, DateTimeSelector } from '../../rules/date-time-conversion-service';
import type { ClientSession } from '../../tenant/operations/report-operations';
import { EntityLinks } from '../entity-links/entity-links';

interface Value {
  label: TextKey;
  text: string;
}

/** What a row shows of a past session of a client: stands inside a `.row`. The name of the AP leads to its details. */
@Component({
  selector: 'app-session-cell',
  imports: [TranslatePipe],
  styleUrl: './session-cell.css',
  templateUrl: './session-cell.html',
})
export class SessionCellController {
  readonly session = input.required<ClientSession>();

  protected readonly links = inject(EntityLinks);
  private readonly dateTime = inject(DateTimeConversionService);

  /**
   * The outer array holds the groups, the inner ones their values in the order shown.
   */
  protected readonly values = computed<Value[][]>(() => {
    const session = this.session();
    const bytes = (amount: number | string) => StringUtils.bytesToString(amount, 1);
    return [
      [
        { label: 'START', text: this.momentOf(session.sessionAssociatedTime) },
        { label: 'END', text: this.momentOf(session.sessionEndTime) },
        { label: 'DURATION', text: StringUtils.millisecondsToString(session.sessionDuration) },
      ],
      [
        { label: 'DL', text: bytes(session.downstreamTransferredBytes) },
        { label: 'UPLOAD', text: bytes(session.upstreamTransferredBytes) },
      ],
    ];
  });
  /** Its name may have hyphens, too. */
  protected readonly ap = computed(() => {
    const { connectedApName = '' } = this.session();
    const hyphen = connectedApName.lastIndexOf('-');
    // "Lobby-East-1-501700001002" has its last hyphen at 12, which gives "Lobby-East-1" and
    // "501700001002". Without a hyphen the index is -1: `Math.max` keeps the name empty, where
    // `slice(0, -1)` would give all but the last character, and the serial number is the whole
    // text.
    return { name: connectedApName.slice(0, Math.max(0, hyphen)), serialNumber: connectedApName.slice(hyphen + 1) };
  });

  /** A session that goes on has no end yet. */
  private momentOf(time: Date | undefined): string {
    return time ? this.dateTime.convertToDateTime(time, DateTimeSelector.DATE_AND_TIME) : '-';
  }
}
