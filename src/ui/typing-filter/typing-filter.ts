/**
 * Lets a part alone of what the user types into a field come to those who read it. The element is the field, or has it inside.
 */
export function filterTyping(element: HTMLElement, partOf: (text: string) => string): void {
  const filter = (field: HTMLInputElement) => {
    const { selectionStart, value } = field;
    const part = partOf(value);
    if (part === value) return;
    const cursor = partOf(value.slice(0, selectionStart!)).length;
    field.value = part;
    field.setSelectionRange(cursor, cursor);
  };
  // On its way down the event comes here before it comes to the field's own listeners.
  element.addEventListener('input', ({ target }) => filter(target as HTMLInputElement), { capture: true });
}
