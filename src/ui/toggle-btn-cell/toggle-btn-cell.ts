import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  booleanAttribute,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
  output,
  viewChild,
} from '@angular/core';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { MessageHandlingService } from '../../messages/message-handling-service';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { ParamsFor, ScreenName } from '../../navigation/screen';
import { TransitionService } from '../../navigation/transition-service';
import type { Phrase } from '../../reference/text-key';
import { IconButton } from '../icon-button/icon-button';

/**
 * A switch with its title. What is put into the row stands below the title, or takes its place; with a screen to open, a tap
 * on it goes there. What is marked as `below` has a line of its own in any case.
 */
@Component({
  selector: 'app-toggle-btn-cell',
  imports: [IconButton, IonToggle, NgTemplateOutlet, TranslatePipe],
  templateUrl: './toggle-btn-cell.html',
  styleUrl: './toggle-btn-cell.css',
  host: { class: 'form-row', '[attr.title]': 'null' },
})
export class ToggleBtnCellController<Model, Redirect extends ScreenName = ScreenName> {
  /** Also the name of the switch for screen readers. */
  readonly title = input.required<Phrase>();
  /** What both callbacks are called with. */
  readonly model = input<Model>();
  readonly isTurnedOn = input(false);
  readonly isDisabled = input(false);
  /** While what a callback returns is under way, the busy overlay shows. */
  readonly turnOnCallback = input.required<(model: Model) => unknown>();
  readonly turnOffCallback = input.required<(model: Model) => unknown>();
  readonly turningOnMessageTemplate = input<Phrase>('TURNING_ON');
  readonly turningOffMessageTemplate = input<Phrase>('TURNING_OFF');
  /** Behind the title. */
  readonly showHelpIcon = input(false, { transform: booleanAttribute });
  readonly helpCallback = output();
  /** Before the title. */
  readonly picture = input<string>();
  /** What is marked as `beside` stands between the title and the switch. */
  readonly hasBeside = input(false, { transform: booleanAttribute });
  /** What is put into the row says more than the title. */
  readonly isTitleReplaced = input(false, { transform: booleanAttribute });
  readonly onTitleClickRedirect = input<Redirect>();
  readonly onTitleClickRedirectParams = input<ParamsFor<Redirect>>();

  protected readonly hasTitle = computed(() => !this.isTitleReplaced() && !this.onTitleClickRedirect());
  /** Something else stands behind it: it can't be the label of the switch then. */
  protected readonly isTitleApart = computed(() => this.hasTitle() && (this.showHelpIcon() || this.hasBeside()));
  protected readonly toggle = viewChild.required<unknown, ElementRef<HTMLElement>>(IonToggle, { read: ElementRef });
  private readonly injector = inject(Injector);
  private readonly messages = inject(MessageHandlingService);
  private readonly transition = inject(TransitionService);

  /** The switch stays where the user put it, until the host has another value, or a change is over. */
  protected async toggleChanged(isOn: boolean, toggle: HTMLIonToggleElement): Promise<void> {
    const change = (isOn ? this.turnOnCallback() : this.turnOffCallback())(this.model() as Model);
    if (!change) return;
    const text = isOn ? this.turningOnMessageTemplate() : this.turningOffMessageTemplate();
    await this.messages.attempt(text, async () => change);
    // The change may have come about in part, or only have been begun. By then the page has the host's value.
    afterNextRender(() => (toggle.checked = this.isTurnedOn()), { injector: this.injector });
  }

  protected click(): void {
    this.transition.stateGo(this.onTitleClickRedirect()!, this.onTitleClickRedirectParams());
  }
}
