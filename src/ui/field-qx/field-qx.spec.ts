/*
 * Checks that a field row turns into a button only if its `callback` has a listener, and that the
 * help button beside it reports on its own. The host component holds one row of each kind and
 * records what it is told.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Texts } from '../../messages/texts';
import { registerIcons } from '../icons';
import { FieldQxController } from './field-qx';

@Component({
  imports: [FieldQxController],
  template: `
    <app-field-qx title="VLAN_ID" value="NOT_AVAILABLE" />
    <app-field-qx title="REGION" showHelpIcon (callback)="told('row')" (helpCallback)="told('help')" />
  `,
})
class Host {
  told = vi.fn();
}

it('is a button when somebody listens, and its help is one of its own', () => {
  registerIcons();
  TestBed.configureTestingModule({
    providers: [provideIonicAngular(), { provide: Texts, useValue: new Texts({}) }],
  });
  const page = TestBed.createComponent(Host);
  page.detectChanges();
  const [plain, tappable] = (page.nativeElement as HTMLElement).querySelectorAll('app-field-qx');
  expect(plain!.querySelector('button')).toBeNull();
  const [row, help] = tappable!.querySelectorAll('button');
  help!.click();
  row!.click();
  // Exactly one call for each click: a help click that also reached the row would add a second
  // "row".
  expect(page.componentInstance.told.mock.calls).toEqual([['help'], ['row']]);
});
