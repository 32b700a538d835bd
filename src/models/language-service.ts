import { Injectable } from '@angular/core';
import { LanguageList } from '../reference/language-list';

/** The languages of portal pages. */
@Injectable({ providedIn: 'root' })
export class LanguageService {
  getNameByCode(code: string): string | undefined {
    return LanguageList.find((language) => language.code === code)?.name;
  }

  // No screen uses what follows yet.

  /** The languages as a choice. */
  getOptions(): { name: string; value: string }[] {
    return LanguageList.map(({ code, name }) => ({ name, value: code }));
  }
}
