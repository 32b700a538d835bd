import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '../../../messages/translate-pipe';
import type { RadiusServer } from '../../../models/radius-servers';
import { isIpAddress } from '../../../reference/ip-address';
import type { TypedRadiusService } from '../../../rules/add-network/aaa-servers';
import { RadiusServerFieldsController } from '../../../ui/radius-server-fields/radius-server-fields';
import { RadiusCheck } from '../radius-check';

/** The servers of one RADIUS service: the primary one, and a secondary one if the user wants it. */
@Component({
  selector: 'app-radius-service-fields',
  imports: [RadiusServerFieldsController, TranslatePipe],
  templateUrl: './radius-service-fields.html',
  styles: `
    :host {
      padding: 0 var(--vc-pad) var(--vc-pad);
    }

    .link {
      margin-bottom: -8px;
    }
  `,
  host: { class: 'fields', '(focusout)': 'checkReservedPorts()' },
})
export class RadiusServiceFields {
  readonly service = input.required<TypedRadiusService>();
  /** The same as it was: its ports may stay. */
  readonly untouched = input.required<TypedRadiusService>();
  private readonly radiusCheck = inject(RadiusCheck);

  /** A port that can't become one is told at once. */
  protected portNumberCallback(server: RadiusServer): void {
    const problem = this.service().takeBackPort(server);
    if (problem) this.radiusCheck.tellInvalidPort(problem);
  }

  /** One that belongs to the other kind of service may become another while it is typed. */
  protected checkReservedPorts(): void {
    if (this.service().takeBackReservedPorts(this.untouched())) {
      this.radiusCheck.tellInvalidPort('PLEASE_USE_A_PORT_NUMBER_THAT_IS_NOT_RESERVED');
    }
  }

  protected isAddressWrong({ ipAddress }: RadiusServer): boolean {
    return Boolean(ipAddress) && !isIpAddress(ipAddress);
  }
}
