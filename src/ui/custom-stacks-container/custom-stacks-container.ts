import { Component, input } from '@angular/core';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { MarkName } from '../../reference/mark-name';
import type { Phrase, TextKey } from '../../reference/text-key';
import { IgnoreTapsBelow } from '../ignore-taps-below/ignore-taps-below';
import { LiveValue } from '../live-value/live-value';
import { StatusMark } from '../status-mark/status-mark';

export interface StackFooterLink {
  text: TextKey;
  clickCallBack: () => void;
}

interface NamedImage {
  name: string;
  src: string;
}

/** What a top card shows: a name, the state with a second text, a picture, and links. */
@Component({
  selector: 'app-custom-stacks-container',
  imports: [LiveValue, StatusMark, TranslatePipe],
  hostDirectives: [IgnoreTapsBelow],
  styleUrl: './custom-stacks-container.css',
  template: `
    <h2 class="top-card-name">{{ name() }}</h2>
    <div [class.with-picture]="img()">
      <p class="top-card-state">
        @if (state(); as state) {
          @if (mark(); as mark) {
            <app-status-mark [mark]="mark" [size]="20" />
          }
          <b>{{ state | translate }}</b>
        }
        @if (state() && additionalText()) {
          <span class="bar">{{ ' ' }}</span>
        }
        @if (additionalText(); as text) {
          <span>{{ text | translate }}</span>
        } @else if (!state()) {
          <app-live-value />
        }
      </p>
      @if (topImages().length > 0) {
        <p class="top-images">
          @for (image of topImages(); track image.name) {
            <img [alt]="image.name" [src]="image.src" />
          }
        </p>
      }
      @if (img(); as picture) {
        <img alt="" [src]="picture" />
      }
    </div>
    @if (stackFooterData(); as links) {
      <div class="card-links">
        @for (link of links; track link.text) {
          <button type="button" (click)="link.clickCallBack()">{{ link.text | translate }}</button>
        }
      </div>
    }
  `,
})
export class CustomStacksContainerController {
  readonly name = input.required<string>();
  /** Of the state. */
  readonly mark = input<MarkName>();
  /** Without this and `additionalText` there is a spinner: the service is still being asked. */
  readonly state = input<Phrase>();
  readonly additionalText = input<Phrase>();
  /** Shows the thing itself. */
  readonly img = input<string>();
  /** Small ones above it. */
  readonly topImages = input<readonly NamedImage[]>([]);
  /** Their line is kept free while there are none yet. Without any, ever, there is no line. */
  readonly stackFooterData = input<readonly StackFooterLink[]>();
}
