import { Component } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';

/** Stands in the place of what is still being loaded. */
@Component({
  selector: 'app-loading',
  imports: [TranslatePipe],
  host: { role: 'status' },
  styles: ':host { display: flex; justify-content: center; padding: 16px; }',
  template: `<div class="spinner" role="img" [attr.aria-label]="'LOADING' | translate"></div>`,
})
export class Loading {}
