/**
 * From its making to its `end`, no tap and no key reaches the page or its popups, not even those already on their way.
 * Afterwards `returnFocus` leads keyboards and screen readers back to where they were.
 */
export class InputBlock {
  private static readonly running = new Set<InputBlock>();
  private readonly focused = focusedElement();

  constructor() {
    InputBlock.running.add(this);
    this.focused?.blur();
    blockPage(true);
  }

  end(): void {
    InputBlock.running.delete(this);
    blockPage(InputBlock.running.size > 0);
  }

  /** Does nothing when the focus has gone elsewhere meanwhile, such as to a new screen. */
  returnFocus(): void {
    if (!focusedElement()) this.focused?.focus({ preventScroll: true });
  }
}

function blockPage(isBlocked: boolean): void {
  document.querySelector('app-root')?.toggleAttribute('inert', isBlocked);
}

/** The control itself, also inside one of the phone controls. */
function focusedElement(): HTMLElement | undefined {
  let element = document.activeElement;
  while (element?.shadowRoot?.activeElement) element = element.shadowRoot.activeElement;
  return element && element !== document.body ? (element as HTMLElement) : undefined;
}
