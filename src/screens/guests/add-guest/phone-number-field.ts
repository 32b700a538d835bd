import { Component, computed, effect, inject, model, signal, untracked } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '../../../messages/translate-pipe';
import { CountryService } from '../../../models/country-service';
import {
  callingCode,
  type CountryCode,
  isTooShort,
  readPhoneNumber,
  withoutCountryCode,
  withSpaces,
} from '../../../rules/guests/phone-number';
import { FieldLabel } from '../../../ui/field-label/field-label';
import { FilterListModalController } from '../../../ui/filter-list-modal/filter-list-modal';

/** A phone number as people type it, with the country in which it is one. */
@Component({
  selector: 'app-phone-number-field',
  imports: [FieldLabel, FilterListModalController, IonIcon, IonInput, TranslatePipe],
  templateUrl: './phone-number-field.html',
  styleUrl: './phone-number-field.css',
})
export class PhoneNumberField {
  /** With "+" and its country code. */
  readonly number = model.required<string>();

  protected readonly isTooShort = isTooShort;
  protected readonly text = signal('');
  protected readonly country = signal<CountryCode>('US');
  protected readonly countries = computed(() => ({
    modalTitle: 'SELECT_COUNTRY' as const,
    filterList: this.options,
    filterValue: this.country() as string,
    filterDefault: this.country(),
    shouldSearch: true,
  }));

  private readonly countryNames = inject(CountryService);
  protected readonly countryName = computed(() => this.countryNames.getNameByCode(this.country()));
  private readonly options = this.countryNames.getOptions().flatMap(({ name, value }) => {
    const code = callingCode(value);
    return code ? [{ name: { plain: `${name} (${code})` }, value }] : [];
  });

  constructor() {
    // One that comes from elsewhere, and not from this field.
    effect(() => {
      const number = this.number();
      if (number !== untracked(() => readPhoneNumber(this.text(), this.country()).number))
        this.type(withSpaces(number));
    });
  }

  protected type(text: string): void {
    const { country, number } = readPhoneNumber(text, this.country());
    this.text.set(text);
    this.country.set(country);
    this.number.set(number);
  }

  protected chooseCountry(country: string): void {
    this.country.set(country as CountryCode);
    this.type(withoutCountryCode(this.text()));
  }
}
