/*
 * Checks that a value set from outside reaches the inner `ion-checkbox` without a word to the
 * host, whereas a change made in the box itself is told once and kept in `isCheck`.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Texts } from '../../messages/texts';
import { CheckboxQxController } from './checkbox-qx';

it('tells of the user’s changes, not of the host’s', async () => {
  TestBed.configureTestingModule({
    providers: [provideIonicAngular(), { provide: Texts, useValue: new Texts({}) }],
  });
  const box = TestBed.createComponent(CheckboxQxController);
  const told = vi.fn();
  box.componentInstance.checkboxChangedCallback.subscribe(told);
  box.componentRef.setInput('title', 'ALL');
  box.detectChanges();
  const element = (box.nativeElement as HTMLElement).querySelector('ion-checkbox')!;
  expect(element.checked).toBe(false);

  box.componentRef.setInput('isCheck', true);
  box.detectChanges();
  expect(element.checked).toBe(true);
  expect(told).not.toHaveBeenCalled();

  // Stands in for the user's tap. `checkboxChanged` sets the model before it emits, so both hold
  // `false` by now.
  element.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: false } }));
  expect(told).toHaveBeenCalledExactlyOnceWith(false);
  expect(box.componentInstance.isCheck()).toBe(false);
});
