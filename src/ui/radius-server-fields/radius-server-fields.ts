import { afterNextRender, booleanAttribute, Component, inject, Injector, input, model, output } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '../../messages/translate-pipe';
import type { RadiusServer } from '../../models/radius-servers';
import type { Phrase } from '../../reference/text-key';
import { FieldLabel } from '../field-label/field-label';
import { IntegerInputController } from '../integer-input/integer-input';
import { SecretField } from '../secret-field/secret-field';
import { WithoutSpaces } from '../without-spaces/without-spaces';

/** Address, port and shared secret of a RADIUS server. What is put into it stands below the address. */
@Component({
  selector: 'app-radius-server-fields',
  imports: [FieldLabel, IntegerInputController, IonInput, SecretField, TranslatePipe, WithoutSpaces],
  templateUrl: './radius-server-fields.html',
  styleUrl: './radius-server-fields.css',
  host: { class: 'fields', '[attr.title]': 'null' },
})
export class RadiusServerFieldsController {
  readonly title = input.required<Phrase>();
  readonly shouldShowTitle = input(true);
  readonly isRequired = input(false, { transform: booleanAttribute });
  readonly ipAddress = model.required<RadiusServer['ipAddress']>();
  readonly port = model.required<RadiusServer['port']>();
  readonly sharedSecret = model.required<RadiusServer['sharedSecret']>();
  /** Tells of what the user types alone. */
  readonly portNumberCallback = output<string>();

  private readonly injector = inject(Injector);

  protected typePort(port: string): void {
    this.port.set(port);
    // Only a port that was drawn can be taken back: the page takes the old one for unchanged otherwise.
    afterNextRender(() => this.portNumberCallback.emit(port), { injector: this.injector });
  }
}
