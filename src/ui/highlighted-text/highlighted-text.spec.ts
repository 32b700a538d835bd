/*
 * Checks that each match is marked, in its own letter case, and that the text as a whole stays
 * unchanged.
 */
import { TestBed } from '@angular/core/testing';
import { HighlightedText } from './highlighted-text';

// Searches with signs that mean something in a regular expression: unescaped, "." would match
// every character and "(" would throw.
it.each([
  { text: 'Lobby AP, lapis', search: 'ap', marked: ['AP', 'ap'] },
  { text: 'Floor 1.2 (north)', search: '.', marked: ['.'] },
  { text: 'Floor 1.2 (north)', search: '(', marked: ['('] },
  { text: '<b>Lobby</b>', search: 'b>', marked: ['b>', 'b>'] },
  { text: 'Lobby', search: '', marked: [] },
])('marks $marked where "$search" is searched for in "$text"', ({ text, search, marked }) => {
  const fixture = TestBed.createComponent(HighlightedText);
  fixture.componentRef.setInput('text', text);
  fixture.componentRef.setInput('search', search);
  fixture.detectChanges();

  const page = fixture.nativeElement as HTMLElement;
  expect(page.textContent).toBe(text);
  // Pieces between matches are bare text nodes, so the child elements are the marks alone.
  expect([...page.children].map((mark) => mark.textContent)).toEqual(marked);
  expect(page.querySelectorAll('.highlighted-text')).toHaveLength(marked.length);
});
