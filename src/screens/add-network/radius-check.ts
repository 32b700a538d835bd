/*
 * Decides whether a network can go on with the RADIUS servers typed for it. Reserved ports are
 * dealt with first, before anything is compared. Then the authentication service and, if there is
 * one, the accounting service are each compared with what exists, and the user is told of a
 * conflict or asked before secrets are overridden. The first refusal or failure ends the whole
 * check with false.
 */
import { inject, Injectable } from '@angular/core';
import { MessageHandlingService } from '../../messages/message-handling-service';
import type { TextKey } from '../../reference/text-key';
import type { AaaServers, TypedRadiusService } from '../../rules/add-network/aaa-servers';
import type { RadiusServiceChoice } from '../../rules/add-network/radius-service-choice';
import type { SubmitChain } from '../../rules/add-network/submit-chain';

const title = 'AAA_SERVER_CONFIGURATION';

/** Settles which RADIUS services a network uses. The user decides where that touches other networks. */
@Injectable({ providedIn: 'root' })
export class RadiusCheck {
  private readonly messages = inject(MessageHandlingService);

  /** Whether the network can go on with its servers. Where it can't, the user knows why. */
  async checkServerSettings(chain: SubmitChain, typed: AaaServers, stored?: AaaServers): Promise<boolean> {
    const services = [
      {
        choice: chain.authentication,
        updating: 'UPDATING_AUTHENTICATION_SERVICE',
        typed: typed.authRadiusServerConfig,
        stored: stored?.authRadiusServerConfig,
      },
      {
        choice: chain.accounting,
        updating: 'UPDATING_ACCOUNTING_SERVICE',
        typed: typed.accounting,
        stored: stored?.accounting,
      },
    ] as const;
    // Each reserved port is put back, not only the first.
    if (services.filter((service) => service.typed?.takeBackReservedPorts(service.stored)).length > 0) {
      this.tellInvalidPort('PLEASE_USE_A_PORT_NUMBER_THAT_IS_NOT_RESERVED');
      return false;
    }
    // One after the other, so that popups don't overlap and accounting isn't compared once
    // authentication has been refused. A service that isn't typed, such as accounting when it is
    // off, is skipped.
    for (const { choice, stored, typed, updating } of services) {
      if (typed && !(await this.check(choice, updating, typed, stored))) return false;
    }
    return true;
  }

  /** Said of a port that was put back. */
  tellInvalidPort(reason: TextKey): void {
    void this.messages.showPopup({ title: 'INVALID_PORT', body: reason });
  }

  /**
   * Compares one service and settles the outcome with the user. It may call itself again after an
   * override.
   */
  private async check(
    choice: RadiusServiceChoice,
    updating: TextKey,
    typed: TypedRadiusService,
    stored?: TypedRadiusService,
  ): Promise<boolean> {
    const match = (await this.messages.attempt('CHECKING', () => choice.compare(typed, stored)))?.result;
    if (match?.is === 'conflict') {
      await this.messages.showPopup({ title, body: 'AAA_EXISTING_SECONDARY_SERVER_IP_ERR' });
      return false;
    }
    // Without a match, because the attempt yielded nothing, the answer is false. Apart from the
    // conflict handled above and differing secrets, every outcome lets the network go on.
    if (match?.is !== 'otherSecrets') return match !== undefined;
    const isWanted = await this.messages.isConfirmed(
      { title, body: 'AAA_PASSPHRASE_FIELD_CHANGED_NOTIFY' },
      'CONTINUE',
    );
    const overriding = isWanted && (await this.messages.attempt(updating, () => choice.override(match.name, typed)));
    // Reached when the user declines and also when the attempt to override yields nothing.
    if (!overriding) return false;
    // A falsy result means the override didn't settle it, so the comparison starts over and the
    // user may be asked again.
    return overriding.result || this.check(choice, updating, typed, stored);
  }
}
