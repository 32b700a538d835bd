import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Texts } from '../../messages/texts';
import { CheckboxQxController } from './checkbox-qx';

it.each([false, true])('tells of the user’s changes, not of the host’s; reversed: %s', async (isReversed) => {
  TestBed.configureTestingModule({
    providers: [provideIonicAngular(), { provide: Texts, useValue: new Texts({}) }],
  });
  const box = TestBed.createComponent(CheckboxQxController);
  const told = vi.fn();
  box.componentInstance.checkboxChangedCallback.subscribe(told);
  box.componentRef.setInput('title', 'ALL');
  box.componentRef.setInput('checkboxId', 'all');
  box.componentRef.setInput('reverseCheckboxBool', isReversed);
  box.componentRef.setInput('isCheck', isReversed);
  box.detectChanges();
  const element = (box.nativeElement as HTMLElement).querySelector('ion-checkbox')!;
  expect(element.checked).toBe(false);

  box.componentRef.setInput('isCheck', !isReversed);
  box.detectChanges();
  expect(element.checked).toBe(true);
  expect(told).not.toHaveBeenCalled();

  element.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: false } }));
  expect(told).toHaveBeenCalledWith({ checkboxId: 'ALL', isCheck: isReversed, checkboxKey: 'all' });
  expect(box.componentInstance.isCheck()).toBe(isReversed);
});
