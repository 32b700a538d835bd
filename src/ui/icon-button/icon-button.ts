import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';

/** A button that shows a line icon in place of words. Screen readers call it by its `aria-label`. */
@Component({
  selector: 'button[appIconButton]',
  imports: [IonIcon],
  template: '<ion-icon [name]="appIconButton()" aria-hidden="true" /><ng-content />',
  host: { type: 'button', class: 'icon-button' },
})
export class IconButton {
  /** The name of the icon. */
  readonly appIconButton = input.required<string>();
}
