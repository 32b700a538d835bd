/*
 * Lets the user pick a moment in two layers of popups. Opening reads the row's value into
 * `chosen`; picking a date or a time works on a copy that replaces `chosen` on "Done"; only "Save"
 * writes it into the row and tells the parent. So the row stays as it was until then, unless it is
 * reset.
 */
import { Component, inject, input, output, type TemplateRef, viewChild } from '@angular/core';
import { MessageHandlingService } from '../../messages/message-handling-service';
import type { PopupComponent } from '../../messages/popup/open-popup';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { FilterItem, FilterTimeItem } from '../../reference/filter-item';
import { loadFile } from '../../reference/load-file';
import { choose, isChanged } from '../../rules/sort-and-filter/filter-choice';
import { type DayAndTime, JumpTime } from '../../rules/sort-and-filter/jump-time';
import { FieldQxController } from '../../ui/field-qx/field-qx';
import { ModalHeader } from '../../ui/modal-header/modal-header';
import { TimePicker } from '../../ui/time-picker/time-picker';

/** Makes a button open a popup with a date and a time. "Save" takes them. */
@Component({
  selector: 'button[appJumpToTime]',
  imports: [FieldQxController, ModalHeader, TranslatePipe],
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
  protected readonly messages = inject(MessageHandlingService);
  /**
   * Holds something to show before the first opening. `jumpTime` must be declared above it, since
   * fields are set in order.
   */
  protected chosen = this.jumpTime.read('');
  private readonly popup = viewChild.required<TemplateRef<unknown>>('popup');

  protected open(): void {
    // Read anew at each opening, so whatever was picked but not saved the last time is gone.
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
    // The row is set back before the event, because listeners run at once and should find the new
    // value.
    choose(row, row.filterDefault);
    this.closeModalCallback.emit();
    this.messages.closeCurrentPopup();
  }

  protected async change({ name }: FilterTimeItem): Promise<void> {
    // The pickers write into this copy with each change, so "Cancel" has nothing to undo.
    const picked = { ...this.chosen };
    const body = name === 'DATE' ? await this.calendarFor(picked) : clockFor(picked);
    if (!body) return;
    await this.messages.showPopup({
      name,
      body,
      buttons: [{ text: 'CANCEL' }, { text: 'DONE', handler: () => void (this.chosen = picked) }],
    });
  }

  /** Nothing where it could not be loaded: then the user is told. */
  private async calendarFor(picked: DayAndTime): Promise<PopupComponent | undefined> {
    const loaded = await this.messages.attempt('LOADING', () => loadFile(() => import('./day-picker')));
    // Changes the caller's object, the same one that "Done" takes over.
    const inputs = { day: picked.day, pick: (day: string) => (picked.day = day) };
    return loaded && { component: loaded.result.DayPicker, inputs };
  }

  private save(): void {
    const row = this.modalInformation();
    row.filterValue = this.jumpTime.write(this.chosen);
    const texts = this.jumpTime.itemsOf(this.chosen).map(({ value }) => value);
    // Day and time in one text, such as "05/01/2026 07:00", which is shown as it is.
    row.filterSelected = { plain: texts.join(' ') };
    this.closeModalCallback.emit();
  }
}

/**
 * Needs no loading, unlike the calendar, as `TimePicker` is part of this file's imports.
 */
function clockFor(picked: DayAndTime): PopupComponent {
  const pick = (time: string) => (picked.time = time);
  return { component: TimePicker, inputs: { time: picked.time, minuteStep: 1, pick } };
}
