import { Component, inject, input, type OnInit } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import { ApsModel } from '../../models/aps-model';
import { APStatusService } from '../../reference/ap-status-service';
import { LatestRequest } from '../../reference/latest-request';
import type { TextKey } from '../../reference/text-key';
import type { ListedAp } from '../../tenant/operations/ap-operations';

const UNKNOWN = '-';
/** Of a radio that doesn't work now. */
const NONE = '--';

/** How an AP is doing now, as the body of a popup. */
@Component({
  selector: 'app-ap-status-popup',
  imports: [TranslatePipe],
  templateUrl: './ap-status-popup.html',
  styleUrl: './ap-status-popup.css',
})
export class ApStatusPopup implements OnInit {
  /** The serial number. */
  readonly apId = input.required<string>();

  protected readonly request = new LatestRequest();
  /** What the answer brings. */
  protected values = this.valuesOf();

  private readonly aps = inject(ApsModel);
  private readonly apStatus = inject(APStatusService);

  ngOnInit(): void {
    const apId = this.apId();
    void this.request.follow(this.aps.getPage(1, { criteriaValue: apId }, false), ({ apMetadata = [] }) => {
      // The service looks for the number in names, too.
      this.values = this.valuesOf(apMetadata.find(({ serialNumber }) => serialNumber === apId));
    });
  }

  /** Asked whenever the popup is drawn: the answer tells the tree the newest state. */
  protected get status(): string {
    const code = this.aps.getOne(this.apId())?.states.statusCode;
    if (!code) return UNKNOWN;
    const { statusMsg, statusMsgList } = this.apStatus.getStatus(code);
    return statusMsgList ?? statusMsg;
  }

  private valuesOf(row?: ListedAp): { label: TextKey; text: string | number }[] {
    return [
      { label: 'RADIO_CHANNEL_24GHZ', text: this.channelOf('2.4 GHz', row) },
      { label: 'RADIO_CHANNEL_5GHZ', text: this.channelOf('5 GHz', row) },
      { label: 'CONNECTED_CLIENTS', text: row?.details?.numClients ?? UNKNOWN },
    ];
  }

  private channelOf(band: string, row?: ListedAp): string | number {
    if (!row?.radios?.radio) return UNKNOWN;
    const isWorking = this.apStatus.getStatus(row.statusCode).statusMsg === 'Operational';
    return isWorking ? row.radios.radio[band]?.rfChannel || UNKNOWN : NONE;
  }
}
