import { Component, inject, input, type OnInit } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import { ApsModel } from '../../models/aps-model';
import { APStatusService } from '../../reference/ap-status-service';
import { LatestRequest } from '../../reference/latest-request';
import type { TextKey } from '../../reference/text-key';
import type { ListedAp } from '../../tenant/operations/ap-operations';
import { LiveValue } from '../live-value/live-value';

const UNKNOWN = '-';
/** Of a radio that doesn't work now. */
const NONE = '--';

/** How an AP is doing now, as the body of a popup. */
@Component({
  selector: 'app-ap-status-popup',
  imports: [LiveValue, TranslatePipe],
  templateUrl: './ap-status-popup.html',
  styleUrl: './ap-status-popup.css',
})
export class ApStatusPopup implements OnInit {
  /** The serial number. */
  readonly apId = input.required<string>();

  private readonly aps = inject(ApsModel);
  private readonly apStatus = inject(APStatusService);
  private readonly request = new LatestRequest();
  /** What the service has told last. */
  private row?: ListedAp;

  ngOnInit(): void {
    const apId = this.apId();
    void this.request.follow(this.aps.getPage(1, { criteriaValue: apId }, false), ({ apMetadata = [] }) => {
      // The service looks for the number in names, too.
      this.row = apMetadata.find(({ serialNumber }) => serialNumber === apId);
    });
  }

  /** Asked whenever the popup is drawn. What the answer will bring has no text yet. */
  protected get values(): { label: TextKey; text?: string }[] {
    const isThere = !this.request.isRunning;
    return [
      { label: 'STATUS', text: this.status() },
      { label: 'RADIO_CHANNEL_24GHZ', text: isThere ? this.channelOf('2.4 GHz') : undefined },
      { label: 'RADIO_CHANNEL_5GHZ', text: isThere ? this.channelOf('5 GHz') : undefined },
      { label: 'CONNECTED_CLIENTS', text: isThere ? String(this.row?.details?.numClients ?? UNKNOWN) : undefined },
    ];
  }

  /** The tree's, which the answer brings up to date. */
  private status(): string {
    const code = this.aps.getOne(this.apId())?.states.statusCode;
    if (!code) return UNKNOWN;
    const { statusMsg, statusMsgList } = this.apStatus.getStatus(code);
    return statusMsgList ?? statusMsg;
  }

  private channelOf(band: string): string {
    const { radios, statusCode } = this.row ?? {};
    if (!radios?.radio) return UNKNOWN;
    if (this.apStatus.getStatus(statusCode).statusMsg !== 'Operational') return NONE;
    return String(radios.radio[band]?.rfChannel || UNKNOWN);
  }
}
