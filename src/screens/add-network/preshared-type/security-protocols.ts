/*
 * Body of the popup that offers the security protocols and describes the marked one. Each tap
 * writes the protocol into the object passed as `edited`, and the template reads the mark, the
 * description and the WEP warning sign from that same object. Whoever opens the popup owns the
 * object and decides whether the result counts.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '../../../messages/translate-pipe';
import type { TextKey } from '../../../reference/text-key';
import type { SecurityProtocol } from '../../../rules/add-network/pre-shared-key';
import { type PopupChoice, PopupChoices } from '../../../ui/popup-choices/popup-choices';
import { StatusMark } from '../../../ui/status-mark/status-mark';

/**
 * Typed as a full record, so a protocol added to the union won't compile until it has a
 * description. The list of choices below has no such check and must be extended by hand.
 */
const DESCRIPTIONS: Readonly<Record<SecurityProtocol, TextKey>> = {
  'WPA2-Personal': 'WPA2_PERSONAL_DESC',
  'WPA-Personal': 'WPA_PERSONAL_DESC',
  WEP: 'WEP_DESC',
};

/** The protocols as the body of a popup, with what speaks for or against the marked one. */
@Component({
  selector: 'app-security-protocols',
  imports: [PopupChoices, StatusMark, TranslatePipe],
  styles: `
    p {
      display: flex;
      gap: 10px;
      min-height: 11em;
    }
  `,
  template: `
    <app-popup-choices name="SECURITY_PROTOCOL" [choices]="choices" [marked]="edited().protocol" [mark]="mark" />
    <p class="popup-note" aria-live="polite">
      @if (edited().protocol === 'WEP') {
        <app-status-mark mark="yellow" [size]="20" />
      }
      {{ descriptions[edited().protocol] | translate }}
    </p>
  `,
})
export class SecurityProtocols {
  /** What the popup edits in place. */
  readonly edited = input.required<{ protocol: SecurityProtocol }>();
  protected readonly descriptions = DESCRIPTIONS;
  protected readonly choices: readonly PopupChoice<SecurityProtocol>[] = [
    { value: 'WPA2-Personal', text: { plain: 'WPA2' } },
    { value: 'WPA-Personal', text: { plain: 'WPA' } },
    { value: 'WEP', text: { plain: 'WEP' } },
  ];

  /**
   * An arrow function, because the template passes it on as a value and it still needs its `this`.
   * It changes the object inside the input and doesn't replace it, so the opener sees the new
   * protocol.
   */
  protected readonly mark = (protocol: SecurityProtocol): void => {
    this.edited().protocol = protocol;
  };
}
