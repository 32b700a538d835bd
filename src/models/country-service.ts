import { Injectable } from '@angular/core';
import { CountryCodeList } from '../reference/country-code-list';
import { inOrder } from '../reference/in-order';

/** The countries by name. */
@Injectable({ providedIn: 'root' })
export class CountryService {
  private readonly countries = inOrder(CountryCodeList, ({ name }) => name);

  /** The countries as a choice. */
  getOptions(): { name: string; value: string }[] {
    return this.countries.map(({ code, name }) => ({ name, value: code }));
  }

  /** The empty text for an unknown code. */
  getNameByCode(code: string): string {
    return this.getDescriptionByCode(code) ?? '';
  }

  getDescriptionByCode(code: string): string | undefined {
    return this.countries.find((country) => country.code === code)?.name;
  }

  // No screen uses what follows yet.

  /** Of the first country that has the text in its name. */
  getCodeByName(text: string): string | null {
    return this.countries.find(({ name }) => name.toLowerCase().includes(text.toLowerCase()))?.code ?? null;
  }
}
