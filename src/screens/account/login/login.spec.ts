import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { MessageHandlingService } from '../../../messages/message-handling-service';
import { Texts } from '../../../messages/texts';
import { Settings } from '../../../reference/settings';
import { LoginController } from './login';

it('offers to sign in only while both fields are filled, also to the keyboard', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      { provide: Texts, useValue: new Texts({}) },
      { provide: Settings, useValue: { links: {} } },
    ],
  });
  const showPopup = vi.spyOn(TestBed.inject(MessageHandlingService), 'showPopup').mockResolvedValue(undefined);
  const page = TestBed.createComponent(LoginController);
  page.autoDetectChanges();
  await page.whenStable();
  const element = page.nativeElement as HTMLElement;
  const button = element.querySelector('ion-button')!;
  const submit = () => element.querySelector('form')!.dispatchEvent(new Event('submit'));
  const type = async (field: string, value: string) => {
    const input = element.querySelector<HTMLIonInputElement>(`ion-input[name=${field}]`)!;
    input.value = value;
    input.dispatchEvent(new CustomEvent('ionInput'));
    await page.whenStable();
  };

  await type('username', 'marta');
  expect(button.disabled).toBe(true);
  submit();
  expect(showPopup).not.toHaveBeenCalled();

  await type('password', 'secret');
  expect(button.disabled).toBe(false);
  submit();
  expect(showPopup).toHaveBeenCalledOnce();
});
