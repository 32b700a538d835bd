/*
 * Checks the hint below the passphrase field when a network is edited whose stored passphrase has
 * 63 characters. The page is built with a hand-made wizard, then fed input events one after
 * another, and the hint is read after each.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Texts } from '../../../messages/texts';
import { View } from '../../../navigation/view';
import { NetworkDraft } from '../../../rules/add-network/network-draft';
import { registerIcons } from '../../../ui/icons';
import { AddNetworkController } from '../add-network';
import { AddNetworkPresharedTypeController } from './preshared-type';

it('tells what a passphrase takes only once a longer one that is stored is changed', () => {
  registerIcons();
  const [draft, untouched] = [new NetworkDraft(), new NetworkDraft()];
  draft.preSharedKey.selectedPassphrase = untouched.preSharedKey.selectedPassphrase = 'x'.repeat(63);
  const params = { isEditMode: true, id: undefined, type: undefined };
  // Edit mode matters here: otherwise the page's constructor would overwrite the 63 characters in
  // the draft with a new PreSharedKey.
  const wizard: Partial<AddNetworkController> = { draft, untouched, isEditMode: true };
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      { provide: AddNetworkController, useValue: wizard },
      { provide: Texts, useValue: new Texts({}) },
      { provide: View, useValue: new View('app.add-network.preshared-type', params) },
    ],
  });
  const page = TestBed.createComponent(AddNetworkPresharedTypeController);
  page.autoDetectChanges();
  const element = page.nativeElement as HTMLElement;
  const hintFor = (passphrase: string) => {
    const typed = new CustomEvent('ionInput', { detail: { value: passphrase } });
    element.querySelector('ion-input')!.dispatchEvent(typed);
    page.detectChanges();
    return element.querySelector('.field-hint')!.textContent.trim();
  };
  // One page takes all four inputs in order. The stored value gives no hint, 62 characters and the
  // 12 of green-gate-7 give different ones, and typing the stored value again clears it.
  expect(['x'.repeat(63), 'x'.repeat(62), 'green-gate-7', 'x'.repeat(63)].map(hintFor)).toEqual([
    '',
    'NETWORK_PASSPHRASE_WPA_HINT',
    'NETWORK_PASSPHRASE_WPA_LENGTH',
    '',
  ]);
});
