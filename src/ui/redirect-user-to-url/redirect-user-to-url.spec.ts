/*
 * Follows what the redirect setting gives its host as a URL is typed and the toggle is turned. The
 * events of Ionic's field and toggle are made by hand, and each helper waits until the page is
 * stable. All steps run on one page, so each starts from what the one before has left.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Texts } from '../../messages/texts';
import { TransitionService } from '../../navigation/transition-service';
import { registerIcons } from '../icons';
import { RedirectUserToUrlController } from './redirect-user-to-url';

@Component({
  imports: [RedirectUserToUrlController],
  template: `<app-redirect-user-to-url [(toggleBtnModel)]="isOn" [(urlRedirectInputModel)]="url" />`,
})
class Host {
  isOn = true;
  /**
   * Optional, because the component hands out undefined while the text is no URL.
   */
  url?: string = 'http://www.example.com';
}

it('gives the host a URL, and none while guests aren’t redirected', async () => {
  registerIcons();
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      { provide: Texts, useValue: new Texts({}) },
      { provide: TransitionService, useValue: {} },
    ],
  });
  const page = TestBed.createComponent(Host);
  page.autoDetectChanges();
  await page.whenStable();
  const host = page.componentInstance;
  const element = page.nativeElement as HTMLElement;
  const field = element.querySelector('ion-input')!;
  const state = () => [host.isOn, host.url];
  const type = async (value: string) => {
    // The event leaves the element's own `value` alone, so what `field.value` shows later was put
    // there by the component.
    field.dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
    await page.whenStable();
  };
  const turn = async (checked: boolean) => {
    element.querySelector('ion-toggle')!.dispatchEvent(new CustomEvent('ionChange', { detail: { checked } }));
    await page.whenStable();
  };
  // Without its scheme the address is refused: the host gets undefined, while the field keeps the
  // text to be corrected.
  await type('www.example.com');
  expect(state()).toEqual([true, undefined]);
  expect(field.value).toBe('www.example.com');
  // Spaces around it are trimmed before the check, and the host gets the trimmed URL.
  await type(' https://www.example.com ');
  expect(state()).toEqual([true, 'https://www.example.com']);

  // Turning off takes an empty text, which is accepted as it is: the URL becomes '' and not
  // undefined.
  await turn(false);
  expect([...state(), field.value]).toEqual([false, '', '']);
  // The earlier URL doesn't come back.
  await turn(true);
  expect(state()).toEqual([true, '']);
});
