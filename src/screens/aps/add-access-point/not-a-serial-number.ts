import { Component } from '@angular/core';
import { BoldText } from '../../../ui/bold-text/bold-text';

/** Inside a popup: which of the bar codes on an AP is the right one. */
@Component({
  selector: 'app-not-a-serial-number',
  imports: [BoldText],
  styles: `
    img {
      display: block;
      width: 240px;
      max-width: calc(100% - 40px);
      margin: 0 auto 8px;
    }
  `,
  template: `
    <p class="popup-text"><app-bold-text text="SERIAL_NUMBER_NOT_VALID_DESC" /></p>
    <img src="img/serial-number.png" alt="" />
  `,
})
export class NotASerialNumber {}
