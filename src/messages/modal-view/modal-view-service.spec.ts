import { Component, inject, TemplateRef, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { FakePhone } from '../../device/testing/fake-phone';
import { UpdateStatusBarColorService } from '../../device/update-status-bar-color-service';
import { waitFor } from '../../testing/wait-for';
import { Texts } from '../texts';
import { ModalViewService } from './modal-view-service';

/**
 * The template is only declared here, so its buttons exist once the modal draws it, still bound to
 * this instance.
 */
@Component({
  template: `<ng-template #list>
    <button (click)="chosen = 'Lobby'">{{ question }}</button>
    <button (click)="modals.closeModal()">Close</button>
  </ng-template>`,
})
class Screen {
  readonly list = viewChild.required<TemplateRef<unknown>>('list');
  readonly modals = inject(ModalViewService);
  question = 'Which venue?';
  chosen = '';
}

describe('ModalViewService', () => {
  const shown = () => document.querySelectorAll('ion-modal');
  const statusBar = { updateStatusBarColor: vi.fn() };

  it('shows a part of a screen over everything, and closes it once', async () => {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        { provide: Texts, useValue: new Texts({}) },
        new FakePhone('ios').providers,
        { provide: UpdateStatusBarColorService, useValue: statusBar },
      ],
    });
    const screen = TestBed.createComponent(Screen);
    screen.detectChanges();
    const { modals, list } = screen.componentInstance;
    // With nothing open this resolves without dismissing anything.
    await modals.closeModal();

    await modals.showModal(list(), 'VENUES_WITHOUT_NUMBERS');
    const [choice, close] = shown()[0]!.querySelectorAll('button');
    expect(choice!.textContent).toBe('Which venue?');
    choice!.click();
    expect(screen.componentInstance.chosen).toBe('Lobby');
    // The colour is set after the modal has been presented, and set back after it has gone, hence
    // the waiting.
    await waitFor(() => expect(statusBar.updateStatusBarColor).toHaveBeenLastCalledWith(true));

    close!.click();
    await waitFor(() => expect(shown()).toHaveLength(0));
    await waitFor(() => expect(statusBar.updateStatusBarColor).toHaveBeenLastCalledWith());
    // The first close has already cleared the stored modal, so the count stays at 2: one call for
    // opening, one for closing.
    await modals.closeModal();
    expect(statusBar.updateStatusBarColor).toHaveBeenCalledTimes(2);
  });

  it('closes a view that is still coming up', async () => {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        { provide: Texts, useValue: new Texts({}) },
        new FakePhone().providers,
      ],
    });
    const screen = TestBed.createComponent(Screen);
    screen.detectChanges();
    const { modals, list } = screen.componentInstance;
    // Deliberately not awaited: `showModal` stores its promise at once, so `closeModal` can wait
    // for that same opening and then dismiss it.
    void modals.showModal(list(), 'VENUES_WITHOUT_NUMBERS');
    await modals.closeModal();
    expect(shown()).toHaveLength(0);
  });
});
