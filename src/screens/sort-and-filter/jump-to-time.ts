import { Component, inject, input, output, type TemplateRef, viewChild } from '@angular/core';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { MessageHandlingService } from '../../messages/message-handling-service';
import type { PopupComponent } from '../../messages/popup/open-popup';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { FilterItem, FilterTimeItem } from '../../reference/filter-item';
import { DateTimeConversionService } from '../../rules/date-time-conversion-service';
import { choose, isChanged } from '../../rules/sort-and-filter/filter-choice';
import { JumpTime } from '../../rules/sort-and-filter/jump-time';
import { FieldQxController } from '../../ui/field-qx/field-qx';
import { Loading } from '../../ui/loading/loading';
import { ModalHeader } from '../../ui/modal-header/modal-header';
import { TimePicker } from '../../ui/time-picker/time-picker';

/** Makes a button open a popup with a date and a time. "Save" takes them. */
@Component({
  selector: 'button[appJumpToTime]',
  imports: [FieldQxController, IonDatetime, Loading, ModalHeader, TranslatePipe],
  templateUrl: './jump-to-time.html',
  styleUrl: './jump-to-time.css',
  host: { '(click)': 'open()' },
})
export class JumpToTime {
  /** Takes the choice. */
  readonly modalInformation = input.required<FilterItem>();
  /** After each choice. */
  readonly closeModalCallback = output();

  protected readonly jumpTime = inject(JumpTime);
  /** Sunday, or Monday. */
  protected readonly firstDayOfWeek = inject(DateTimeConversionService).getTimeFormat() === 12 ? 0 : 1;
  protected readonly messages = inject(MessageHandlingService);
  protected chosen = this.jumpTime.read('');
  /** Of the picker that is open. Counts once it is done. */
  protected picked = this.chosen;
  private readonly popup = viewChild.required<TemplateRef<unknown>>('popup');
  private readonly calendar = viewChild.required<TemplateRef<unknown>>('calendar');

  protected open(): void {
    this.chosen = this.jumpTime.read(this.modalInformation().filterValue);
    void this.messages.showPopup({
      name: 'JUMP_TO_TIME',
      body: this.popup(),
      buttons: [{ text: 'SAVE', handler: () => this.save() }],
    });
  }

  /** There is something to set back, be it only in the popup. */
  protected canReset(): boolean {
    const row = this.modalInformation();
    const { day, time } = this.jumpTime.read(row.filterValue);
    return isChanged(row) || day !== this.chosen.day || time !== this.chosen.time;
  }

  protected reset(): void {
    const row = this.modalInformation();
    choose(row, row.filterDefault);
    this.closeModalCallback.emit();
    this.messages.closeCurrentPopup();
  }

  protected async change({ name }: FilterTimeItem): Promise<void> {
    const picked = { ...this.chosen };
    this.picked = picked;
    const clock: PopupComponent = {
      component: TimePicker,
      inputs: { time: picked.time, minuteStep: 1, pick: (time: string) => (picked.time = time) },
    };
    await this.messages.showPopup({
      name,
      body: name === 'DATE' ? this.calendar() : clock,
      buttons: [{ text: 'CANCEL' }, { text: 'DONE', handler: () => void (this.chosen = picked) }],
    });
  }

  /** With a time behind it, which doesn't count. */
  protected pickDay(date: unknown): void {
    this.picked.day = String(date).slice(0, 10);
  }

  private save(): void {
    const row = this.modalInformation();
    row.filterValue = this.jumpTime.write(this.chosen);
    const texts = this.jumpTime.itemsOf(this.chosen).map(({ value }) => value);
    row.filterSelected = { plain: texts.join(' ') };
    this.closeModalCallback.emit();
  }
}
