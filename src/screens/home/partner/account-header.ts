import { DecimalPipe } from '@angular/common';
import { Component, input } from '@angular/core';
import { TranslatePipe } from '../../../messages/translate-pipe';
import type { ManagedAccount } from '../../../rules/partners/managed-account';
import { HighlightedText } from '../../../ui/highlighted-text/highlighted-text';

/** An account in one line: its name, and how many alarms it has. Nothing stands there for none. */
@Component({
  selector: 'app-account-header',
  imports: [DecimalPipe, HighlightedText, TranslatePipe],
  styleUrl: './account-header.css',
  template: `
    <app-highlighted-text class="name" [text]="account().accountName" [search]="search()" />
    @if (account().alarm; as count) {
      <span class="alarms" role="img" [attr.aria-label]="'ALARMS_WITH_NUMBERS' | translate: { count }">
        <img src="img/partner-alarms.svg" alt="" />
        {{ count | number }}
      </span>
    } @else if (account().alarm === null) {
      <span class="unknown" role="img" [attr.aria-label]="('ACTIVE_ALARMS' | translate) + ': --'">--</span>
    }
  `,
})
export class AccountHeader {
  readonly account = input.required<ManagedAccount>();
  /** What is searched for: it is marked in the name. */
  readonly search = input('');
}
