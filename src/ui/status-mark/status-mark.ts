/*
 * Draws one entry of the `marks` table as an inline SVG: a ground, a sign stroked over it and,
 * where the entry has one, a dot in the sign's colour. The `mark` input picks the entry through
 * the computed `drawing`, from which the template takes paths, colours and widths. With a label
 * the SVG counts as an image of that name; without one it is hidden from screen readers.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { MarkName } from '../../reference/mark-name';
import { marks } from './marks';

/** A state as shape and colour. `label` is the state's text; leave it out where that text stands beside the mark. */
@Component({
  selector: 'app-status-mark',
  changeDetection: ChangeDetectionStrategy.OnPush,
  styles: ':host { display: inline-flex; flex: none; }',
  template: `
    <svg
      viewBox="0 0 24 24"
      [attr.width]="size()"
      [attr.height]="size()"
      [attr.role]="label() ? 'img' : null"
      [attr.aria-label]="label() || null"
      [attr.aria-hidden]="label() ? null : 'true'"
    >
      @let shape = drawing();
      <path
        [attr.d]="shape.ground"
        [attr.fill]="shape.fill"
        [attr.stroke]="shape.rim?.colour"
        [attr.stroke-width]="shape.rim?.width"
      />
      <path
        [attr.d]="shape.sign"
        fill="none"
        [attr.stroke]="shape.signColour"
        [attr.stroke-width]="shape.signWidth"
        stroke-linecap="round"
        stroke-linejoin="round"
      />
      @if (shape.dot; as dot) {
        <circle cx="12" [attr.cy]="dot.y" [attr.r]="dot.radius" [attr.fill]="shape.signColour" />
      }
    </svg>
  `,
})
export class StatusMark {
  readonly mark = input.required<MarkName>();
  readonly label = input('');
  /**
   * Width and height alike. The view box stays 24 by 24, so at 48 a stroke of width 2 comes out 4
   * px wide.
   */
  readonly size = input(24);

  protected readonly drawing = computed(() => marks[this.mark()]);
}
