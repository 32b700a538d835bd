import { Component, ViewEncapsulation } from '@angular/core';

/** Brings the part of the style sheet that no page before the sign-in needs. */
@Component({
  selector: 'app-look-of-screens',
  template: '',
  styleUrl: '../../look/screens.css',
  encapsulation: ViewEncapsulation.None,
  host: { hidden: '' },
})
export class LookOfScreens {}
