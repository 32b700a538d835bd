import { Component, inject, input } from '@angular/core';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { OpenPopup } from '../../messages/popup/open-popup';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { TextKey } from '../../reference/text-key';
import { InflationConfigService } from '../../session/inflation-config-service';
import { ChoiceKeys } from '../choice-keys/choice-keys';

/** The regions to choose from, as the body of a popup. One whose server isn't known can't be chosen. */
@Component({
  selector: 'app-region-choices',
  imports: [ChoiceKeys, IonRadio, IonRadioGroup, TranslatePipe],
  templateUrl: './region-choices.html',
  styleUrl: './region-choices.css',
})
export class RegionChoices {
  /** Management server of the region that is marked first. */
  readonly marked = input.required<string>();
  readonly note = input<TextKey>();
  /** Told of each choice. */
  readonly mark = input.required<(server: string) => void>();
  /** A choice ends the popup, with the server as its result. */
  readonly closesPopup = input(false);
  private readonly popup = inject(OpenPopup);
  private readonly servers = inject(InflationConfigService).regionsUrl;
  protected readonly regions: { name: TextKey; picture: string; server: string }[] = [
    { name: 'UNITED_STATES', picture: 'img/us-flag.png', server: this.servers.naRegionUrl },
    { name: 'EUROPE', picture: 'img/eu-flag.png', server: this.servers.euRegionUrl },
  ];

  protected choose(server: string): void {
    this.mark()(server);
    if (this.closesPopup()) this.popup.close(server);
  }
}
