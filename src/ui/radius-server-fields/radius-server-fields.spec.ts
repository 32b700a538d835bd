import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Texts } from '../../messages/texts';
import { waitFor } from '../../testing/wait-for';
import { registerSignInIcons } from '../sign-in-icons';
import { RadiusServerFieldsController } from './radius-server-fields';

@Component({
  imports: [RadiusServerFieldsController],
  template: `
    <app-radius-server-fields
      title="PRIMARY_SERVER"
      [(ipAddress)]="server.ipAddress"
      [(port)]="server.port"
      [(sharedSecret)]="server.sharedSecret"
      (portNumberCallback)="tellPort($event)"
    />
  `,
})
class Host {
  server = { ipAddress: '10.0.0.1', port: 1812 as string | number, sharedSecret: 'a secret of old' };
  readonly tellPort = vi.fn();
}

it('keeps spaces out of a typed secret, and a stored one as it is', async () => {
  registerSignInIcons();
  TestBed.configureTestingModule({ providers: [provideIonicAngular(), { provide: Texts, useValue: new Texts({}) }] });
  const page = TestBed.createComponent(Host);
  page.autoDetectChanges();
  const { server, tellPort } = page.componentInstance;
  const fields = await waitFor(() => {
    const found = (page.nativeElement as HTMLElement).querySelectorAll('input');
    expect(found).toHaveLength(3);
    return found;
  });
  const type = (field: HTMLInputElement, text: string) => {
    field.value = text;
    field.dispatchEvent(new Event('input', { bubbles: true }));
  };
  const [, port, secret] = fields;
  await waitFor(() => expect(secret!.value).toBe('a secret of old'));
  type(port!, '18x13');
  expect(tellPort.mock.calls).toEqual([['1813']]);
  expect(server).toEqual({ ipAddress: '10.0.0.1', port: '1813', sharedSecret: 'a secret of old' });

  type(secret!, ' a new one ');
  expect([secret!.value, server.sharedSecret]).toEqual(['anewone', 'anewone']);
});
