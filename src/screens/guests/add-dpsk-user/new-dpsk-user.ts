/*
 * Turns a newly created user into labelled rows, shows them in a popup and can pass the same rows
 * on as text. Sharing goes to the device's share sheet first and falls back to the clipboard. The
 * rows hold phrases instead of finished text, so popup and message are both translated from one
 * source.
 */
import { Component, inject, Injectable, input } from '@angular/core';
import { Clipboard } from '../../../device/clipboard';
import { ShareSheet } from '../../../device/share-sheet';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { KEEP_OPEN } from '../../../messages/popup/open-popup';
import { Texts } from '../../../messages/texts';
import { ToastService } from '../../../messages/toast/toast-service';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { NetworkProfileModel } from '../../../models/network-profile-model';
import type { Phrase, TextKey } from '../../../reference/text-key';
import { DateTimeConversionService, DateTimeSelector } from '../../../rules/date-time-conversion-service';
import { withColons } from '../../../rules/guests/dpsk-user';
import type { DpskUser } from '../../../tenant/operations/dpsk-operations';

interface Row {
  label: TextKey;
  value: Phrase;
}

/** The service writes "unlimited" as a date that nobody will see. */
const YEARS_UNTIL_NEVER = 100;

@Component({
  selector: 'app-new-dpsk-user',
  imports: [TranslatePipe],
  templateUrl: './new-dpsk-user.html',
  styleUrl: './new-dpsk-user.css',
})
export class NewDpskUserRows {
  readonly rows = input.required<readonly Row[]>();
}

/** Shows what a device got: nobody can see its passphrase again, so it can be handed on from here. */
@Injectable({ providedIn: 'root' })
export class NewDpskUser {
  private readonly clipboard = inject(Clipboard);
  private readonly dateTime = inject(DateTimeConversionService);
  private readonly messages = inject(MessageHandlingService);
  private readonly networks = inject(NetworkProfileModel);
  private readonly shareSheet = inject(ShareSheet);
  private readonly texts = inject(Texts);
  private readonly toasts = inject(ToastService);

  /** Until the user closes the popup. */
  async show(user: DpskUser): Promise<void> {
    // Made once, so that what is shared is exactly what the popup shows.
    const rows = this.rowsOf(user);
    await this.messages.showPopup({
      title: 'PASSPHRASE_WAS_GENERATED_SUCCESSFULLY',
      body: { component: NewDpskUserRows, inputs: { rows } },
      needsButton: true,
      buttons: [
        {
          text: 'SHARE',
          icon: 'vc-share',
          // Sharing runs on by itself while the popup stays open: the passphrase remains in sight
          // if sharing fails or is called off, and can be shared again.
          handler: () => {
            void this.share(rows);
            return KEEP_OPEN;
          },
        },
        { text: 'OK' },
      ],
    });
  }

  private rowsOf(user: DpskUser): Row[] {
    // The user carries the WLAN's name; the row shows the display name of its service, or stays
    // empty when the network can't be found.
    const network = this.networks.getOne(user.wlanName)?.wlanService?.displayName;
    return [
      { label: 'USER_NAME', value: { plain: user.name ?? '' } },
      { label: 'MAC_ADDRESS', value: { plain: withColons(user.macAddress) } },
      { label: 'PASSPHRASE', value: { plain: user.passphrase } },
      { label: 'NETWORK', value: { plain: network ?? '' } },
      {
        label: 'VLAN',
        value: user.vlanId ? { key: 'VLAN_WITH_ID', values: { vlanId: String(user.vlanId) } } : { plain: '-' },
      },
      { label: 'EXPIRES', value: this.expiryOf(user) },
    ];
  }

  /**
   * A difference of exactly 100 between creation and expiry already counts as unlimited, while 99
   * still gives a date and time.
   */
  private expiryOf({ creationDate, expiresDate }: DpskUser): Phrase {
    if (this.dateTime.getDifferentByTwoTime(creationDate, expiresDate) >= YEARS_UNTIL_NEVER) return 'UNLIMITED';
    return { plain: this.dateTime.convertToDateTime(expiresDate, DateTimeSelector.DATE_AND_TIME) };
  }

  private async share(rows: readonly Row[]): Promise<void> {
    const subject = this.texts.translate('NEW_DPSK_USER_WAS_CREATED_WITH_THE_FOLLOWING_DETAILS');
    // Each line brings its own line break, so they are joined with nothing between them. A row
    // reads like " VLAN: -" when the user has no VLAN.
    const lines = rows.map(({ label, value }) => ` ${this.texts.translate(label)}: ${this.texts.translate(value)}\n`);
    const message = `${subject}: \n${lines.join('')}`;
    // A true answer from the share sheet ends it here; otherwise the text is copied, and the toast
    // tells the user where it went.
    if (await this.shareSheet.open(subject, message)) return;
    try {
      await this.clipboard.copy(message);
      this.toasts.show('COPIED');
    } catch {
      // Reached when copying fails. The error is caught here because show() doesn't wait for
      // share(), so nobody else would handle it.
      void this.messages.showPopup({ body: 'ERROR' });
    }
  }
}
