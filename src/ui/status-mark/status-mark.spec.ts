/*
 * Renders one mark without a label and then gives the same one a label. The second step also
 * proves that `aria-hidden` goes away again, since a picture left hidden would never have its name
 * read out.
 */
import { TestBed } from '@angular/core/testing';
import { StatusMark } from './status-mark';

describe('StatusMark', () => {
  it('is a picture named after the state, or nothing to a screen reader', () => {
    const fixture = TestBed.createComponent(StatusMark);
    const svg = () => (fixture.nativeElement as HTMLElement).querySelector('svg')!;
    fixture.componentRef.setInput('mark', 'red');
    fixture.detectChanges();
    expect(svg().getAttribute('aria-hidden')).toBe('true');
    expect(svg().getAttribute('role')).toBeNull();

    fixture.componentRef.setInput('label', 'Requires Attention');
    fixture.detectChanges();
    expect(svg().getAttribute('aria-hidden')).toBeNull();
    expect(svg().getAttribute('role')).toBe('img');
    expect(svg().getAttribute('aria-label')).toBe('Requires Attention');
  });
});
