/*
 * Puts the RADIUS fields into a small host that binds address, port and secret both ways, and
 * types into the inputs as they are drawn. `open` returns only once the stored secret has reached
 * its input, so a test starts from a settled page. Results are read from the host's `server`, from
 * its callback and from the inputs themselves.
 */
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
  /**
   * The port starts as a number and becomes text once it is typed, so the host has to take both.
   */
  server = { ipAddress: '10.0.0.1', port: 1812 as string | number, sharedSecret: 'a secret of old' };
  readonly tellPort = vi.fn();
}

async function open() {
  registerSignInIcons();
  TestBed.configureTestingModule({ providers: [provideIonicAngular(), { provide: Texts, useValue: new Texts({}) }] });
  const page = TestBed.createComponent(Host);
  page.autoDetectChanges();
  // The inputs may be drawn later than the first change detection: address, port and secret, in
  // this order.
  const fields = await waitFor(() => {
    const found = (page.nativeElement as HTMLElement).querySelectorAll('input');
    expect(found).toHaveLength(3);
    return found;
  });
  const type = (field: HTMLInputElement, text: string) => {
    // Setting `value` from a script raises no event, so one is sent after it. It bubbles to reach
    // listeners on elements around the input, too.
    field.value = text;
    field.dispatchEvent(new Event('input', { bubbles: true }));
  };
  const [, port, secret] = fields;
  // An input can be there before its value is.
  await waitFor(() => expect(secret!.value).toBe('a secret of old'));
  return { host: page.componentInstance, port: port!, secret: secret!, type };
}

it('keeps spaces out of a typed secret, and a stored one as it is', async () => {
  const { host, port, secret, type } = await open();
  const { server, tellPort } = host;
  type(port, '18x13');
  // The callback waits for the next render. The letter is gone from '18x13', and comparing the
  // whole list shows that it was called just once.
  await waitFor(() => expect(tellPort.mock.calls).toEqual([['1813']]));
  // The stored secret keeps its spaces, as nobody typed into its field.
  expect(server).toEqual({ ipAddress: '10.0.0.1', port: '1813', sharedSecret: 'a secret of old' });

  type(secret, ' a new one ');
  expect([secret.value, server.sharedSecret]).toEqual(['anewone', 'anewone']);
});

it('shows the port again that its host puts back in place of a typed one', async () => {
  const { host, port, type } = await open();
  // The host answers from within the callback. '0' has been drawn by then, so 1812 counts as a
  // change and is written into the input again.
  host.tellPort.mockImplementation(() => (host.server.port = 1812));
  type(port, '0');
  await waitFor(() => expect(host.tellPort).toHaveBeenCalled());
  await waitFor(() => expect(port.value).toBe('1812'));
});
