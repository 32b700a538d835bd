/** A text of a form that others may change meanwhile: until the user types there, it is what is stored. */
export class EditedText {
  /** An earlier try may have changed what is stored. */
  isSent = false;
  /** What stood there when the user began to type. */
  private before?: string;
  private typed?: string;

  constructor(private readonly stored: () => string | undefined) {}

  get text(): string {
    return this.typed ?? this.stored() ?? '';
  }

  set text(text: string) {
    this.before ??= this.text;
    this.typed = text;
  }

  get isAsBefore(): boolean {
    return this.typed === this.before;
  }

  /** Whether it has to be sent: after an earlier try also where it is as it was before. */
  get isChanged(): boolean {
    return this.isSent || !this.isAsBefore;
  }
}
