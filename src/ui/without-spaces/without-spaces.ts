import { Directive, ElementRef, inject } from '@angular/core';
import { filterTyping } from '../typing-filter/typing-filter';

/** Keeps spaces out of what is typed into a field. */
@Directive({ selector: '[appWithoutSpaces]' })
export class WithoutSpaces {
  constructor() {
    filterTyping(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement, (text) => text.replace(/\s/g, ''));
  }
}
