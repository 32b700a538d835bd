import { DestroyRef, Directive, ElementRef, inject, input, type OnInit } from '@angular/core';

/** Shows its element, a "More" link, only while the text given to it is cut off. */
@Directive({ selector: '[appShouldShowMoreBtn]', host: { hidden: '' } })
export class ShouldShowMoreBtn implements OnInit {
  readonly appShouldShowMoreBtn = input.required<HTMLElement>();
  private readonly destroyRef = inject(DestroyRef);
  private readonly link = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  ngOnInit(): void {
    const text = this.appShouldShowMoreBtn();
    const observer = new ResizeObserver(() => (this.link.hidden = text.scrollHeight <= text.clientHeight));
    observer.observe(text);
    this.destroyRef.onDestroy(() => observer.disconnect());
  }
}
