/*
 * Lays out the picture, name, address and network of the one client that it is given; it holds no
 * state of its own.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import { ImageSelectorHelper } from '../../rules/image-selector-helper';
import type { ConnectedClient } from '../../tenant/operations/client-operations';

/** What a row shows of a client: stands inside a `.row`. */
@Component({
  selector: 'app-client-cell',
  imports: [TranslatePipe],
  styleUrl: './client-cell.css',
  template: `
    <img class="row-picture" alt="" [src]="pictures.getClientsImageSrc(client())" />
    <span class="row-text">
      <span class="row-name of-client">{{ client().hostname || ('NOT_AVAILABLE' | translate) }}</span>
      <span class="row-infos">
        <span class="address">{{ client().macAddress }}</span>
        <span class="network">{{ 'NETWORK' | translate }}: {{ client().wlanDisplayName ?? client().ssid }}</span>
      </span>
    </span>
  `,
})
export class ClientCellController {
  /**
   * An empty `hostname` counts as missing too, since the template tests it with `||`. The SSID
   * steps in only for a null or undefined `wlanDisplayName`, because of `??`.
   */
  readonly client = input.required<ConnectedClient>();
  protected readonly pictures = inject(ImageSelectorHelper);
}
