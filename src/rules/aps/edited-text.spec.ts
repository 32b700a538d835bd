/*
 * Takes one text from loading over typing to sending, with `stored` changed underneath.
 */
import { EditedText } from './edited-text';

it('follows what is stored until the user types, and has to be sent as long as the service may have another', () => {
  let stored: string | undefined;
  const text = new EditedText(() => stored);
  const seen = () => [text.text, text.isChanged];
  expect(seen()).toEqual(['', false]);
  stored = 'AP-1';
  expect(seen()).toEqual(['AP-1', false]);
  text.text = 'Front Desk';
  // "AP-1" was noted at the first typing, so this later value doesn't shift the comparison.
  stored = 'Side Door';
  expect(seen()).toEqual(['Front Desk', true]);
  text.text = 'AP-1';
  expect(seen()).toEqual(['AP-1', false]);
  text.isSent = true;
  expect(seen()).toEqual(['AP-1', true]);
});
