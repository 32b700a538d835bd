/*
 * Keeps the typed text in the `text` model, so a parent that binds it can filter by it and can
 * also set it from outside. The clear button is there only while there is text; it empties the
 * model and gives the focus back to the field.
 */
import { Component, input, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '../../messages/translate-pipe';
import { IconButton } from '../icon-button/icon-button';

/** A field for what is searched for in the list below it. */
@Component({
  selector: 'app-search-input',
  imports: [FormsModule, IconButton, IonIcon, IonInput, TranslatePipe],
  styles: ':host { display: block; flex: 1; }',
  template: `
    <ion-input
      #field
      type="search"
      fill="solid"
      enterkeyhint="search"
      [attr.aria-label]="'SEARCH' | translate"
      [placeholder]="placeholder()"
      [(ngModel)]="text"
      (keydown.enter)="hideKeyboard($event)"
    >
      <ion-icon slot="start" name="search" aria-hidden="true" />
      @if (text()) {
        <button
          appIconButton="close"
          slot="end"
          [attr.aria-label]="'CLEAR_SEARCH' | translate"
          (click)="text.set(''); field.setFocus()"
        ></button>
      }
    </ion-input>
  `,
})
export class SearchInput {
  readonly text = model('');
  readonly placeholder = input('');

  /** It covers half of what was found. */
  protected hideKeyboard({ target }: Event): void {
    // A key event's target is the element that has the focus, the native input inside `ion-input`.
    // Blurring that one closes the on-screen keyboard.
    (target as HTMLElement).blur();
  }
}
