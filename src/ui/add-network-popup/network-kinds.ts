import { Component, inject } from '@angular/core';
import { OpenPopup } from '../../messages/popup/open-popup';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { ScreenName } from '../../navigation/screen';
import type { TextKey } from '../../reference/text-key';

/** The kinds of network as the body of a popup, which ends with the wizard's first screen for the chosen one. */
@Component({
  selector: 'app-network-kinds',
  imports: [TranslatePipe],
  template: `
    @for (kind of kinds; track kind.name) {
      <button type="button" class="popup-choice" (click)="popup.close(kind.stateName)">
        <img [src]="kind.picture" alt="" />
        {{ kind.name | translate }}
      </button>
    }
  `,
  styleUrl: './network-kinds.css',
})
export class NetworkKinds {
  protected readonly popup = inject(OpenPopup);
  protected readonly kinds: { name: TextKey; picture: string; stateName: ScreenName }[] = [
    { name: 'WIFI', picture: 'img/network_wifi_icon.png', stateName: 'app.add-network.choose-name-type' },
    { name: 'LTE', picture: 'img/network_lte_icon.png', stateName: 'app.add-network.lte-type' },
  ];
}
