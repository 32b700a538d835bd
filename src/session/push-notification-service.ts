import { HttpClient, HttpContext, HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { AppBadge } from '../device/app-badge';
import { DeviceInfo } from '../device/device-info';
import { PhoneBridge } from '../device/phone-bridge';
import { PushMessages } from '../device/push-messages';
import { MessageHandlingService } from '../messages/message-handling-service';
import { AppConstants } from '../reference/app-constants';
import { errorsIn, NcsREST, parsed } from '../tenant/data-access';
import { IS_OUTSIDE_SESSION } from '../tenant/request-context';
import { isRecord } from '../tenant/tree/names';
import { AnalyticsService } from './analytics-service';
import { InflationConfigService } from './inflation-config-service';
import { PexaData } from './pexa-data';

const { IS_PUSH_NOTIFICATIONS_ENABLED, REGISTERED_TENANTS, REGISTRATION_ID } = AppConstants.LOCAL_STORAGE_KEYS;
const { PUSH_NOTIFICATION_ENDPOINT } = AppConstants.APIS;
const { APPLICATION_NAME, PLATFORM_APNS, PLATFORM_GCM } = AppConstants.PUSH_NOTIFICATIONS;

/**
 * The cloud service's messages to this phone. The account holds an endpoint for each phone that wants them; local
 * storage says which accounts have one for this phone, and its token.
 */
@Injectable({ providedIn: 'root' })
export class PushNotificationService {
  /** Whether the user wants them. */
  isEnabled = localStorage.getItem(IS_PUSH_NOTIFICATIONS_ENABLED) !== 'false';
  /** Only while the service is asked for an endpoint: settles with the end of that. */
  registration?: Promise<void>;
  private readonly analytics = inject(AnalyticsService);
  private readonly badge = inject(AppBadge);
  private readonly deviceInfo = inject(DeviceInfo);
  private readonly http = inject(HttpClient);
  private readonly inflationConfig = inject(InflationConfigService);
  private readonly messages = inject(MessageHandlingService);
  private readonly pexaData = inject(PexaData);
  private readonly platform = inject(PhoneBridge).platform === 'ios' ? PLATFORM_APNS : PLATFORM_GCM;
  private readonly pushMessages = inject(PushMessages);
  private token?: string;
  /** For the registrations that are under way. */
  private givingUp = new AbortController();
  private isMessageShown = false;

  /** Whether those of the account reach this phone: wanting them isn't enough. */
  get isOn(): boolean {
    return this.isEnabled && this.isRegisteredAt(this.pexaData.tenantId);
  }

  /** Registers the phone, unless it is, and shows what arrives from now on. Rejects when the phone or the server refuses. */
  async init(): Promise<void> {
    this.pushMessages.onReceived((text) => void this.showMessage(text));
    const tenant = this.pexaData.tenantId;
    if (this.isRegisteredAt(tenant)) {
      this.token = localStorage.getItem(REGISTRATION_ID)!;
      this.changePushNotificationsStatus(true);
    } else {
      await this.register(tenant);
    }
  }

  /** For the user who wants no more of them. They stay on when the endpoint can't be removed. */
  async turnOff(): Promise<void> {
    const token = localStorage.getItem(REGISTRATION_ID);
    if (token) await this.removeEndpoint(token);
    this.giveUpRegistration();
    this.changePushNotificationsStatus(false);
    // Without an endpoint nothing is sent to the phone, whatever becomes of its token.
    await this.forgetToken().catch(() => undefined);
  }

  /**
   * For the end of a session: removes the phone's endpoint and turns the messages off, whatever fails; does nothing for a
   * phone without one. A registration that is still under way is given up. Completes when the phone has forgotten its token or,
   * when asked to wait, with the server's answer.
   */
  async unregisterForSns(shouldWaitForServer = false): Promise<void> {
    if (!this.giveUpRegistration()) return;
    const removal = this.token ? this.removeEndpoint(this.token) : undefined;
    const unregistration = this.forgetToken();
    this.changePushNotificationsStatus(false);
    // Only one of the two is waited for.
    for (const step of [removal, unregistration]) step?.catch(() => undefined);
    await (shouldWaitForServer && removal ? removal : unregistration);
  }

  /** For another user's sign-in: the former one's messages don't reach the phone any more, and `init` registers it anew. */
  async forgetFormerUser(): Promise<void> {
    if (this.giveUpRegistration()) await this.forgetToken();
  }

  changePushNotificationsStatus(isOn: boolean): void {
    this.isEnabled = isOn;
    localStorage.setItem(IS_PUSH_NOTIFICATIONS_ENABLED, String(isOn));
  }

  clearBadgeNumber(): void {
    this.badge.clear();
  }

  private isRegisteredAt(tenant: string): boolean {
    return localStorage.getItem(REGISTRATION_ID) !== null && registeredTenants().includes(tenant);
  }

  private async register(tenant: string): Promise<void> {
    // The user may step into another account, or log out, while the phone still asks for permission.
    const endpoints = this.endpointsOf(tenant);
    const { signal } = this.givingUp;
    const token = await this.pushMessages.register();
    signal.throwIfAborted();
    const registration = (this.registration = this.createEndpoint(token, endpoints, tenant));
    try {
      await registration;
    } finally {
      if (this.registration === registration) this.registration = undefined;
    }
  }

  /** Gives up a registration that is under way. Tells whether the service may know the phone. */
  private giveUpRegistration(): boolean {
    const mayBeKnown = Boolean(localStorage.getItem(REGISTRATION_ID)) || this.registration !== undefined;
    this.registration = undefined;
    this.givingUp.abort(new Error('The phone has been told to forget the token'));
    this.givingUp = new AbortController();
    return mayBeKnown;
  }

  private forgetToken(): Promise<void> {
    localStorage.removeItem(REGISTRATION_ID);
    localStorage.removeItem(REGISTERED_TENANTS);
    this.token = undefined;
    return this.pushMessages.unregister();
  }

  private async createEndpoint(token: string, endpoints: string, tenant: string): Promise<void> {
    this.token = token;
    const { signal } = this.givingUp;
    const endpoint = {
      'mobile-push': {
        'device-token': token,
        'application-name': APPLICATION_NAME,
        platform: this.platform,
        'device-id': await this.deviceInfo.getId(),
        activated: true,
        enable: true,
      },
    };
    this.analytics.trackEvent('APIs', `[POST] ${PUSH_NOTIFICATION_ENDPOINT}`, tenant);
    await this.change('POST', endpoints, await this.endpointIn(endpoints, token), endpoint);
    signal.throwIfAborted();
    // The phone may have been given a new token meanwhile: other accounts know the former one.
    const others = localStorage.getItem(REGISTRATION_ID) === token ? registeredTenants() : [];
    localStorage.setItem(REGISTERED_TENANTS, JSON.stringify([...others, tenant]));
    localStorage.setItem(REGISTRATION_ID, token);
    this.changePushNotificationsStatus(true);
  }

  private async removeEndpoint(token: string): Promise<void> {
    const tenant = this.pexaData.tenantId;
    const address = await this.endpointIn(this.endpointsOf(tenant), token);
    this.analytics.trackEvent('APIs', `[DELETE] ${PUSH_NOTIFICATION_ENDPOINT}`, tenant);
    await this.change('DELETE', address, address);
  }

  /**
   * What the service has afterwards counts, not its answer: that may get lost, or come from somewhere else. Where the service
   * doesn't tell, the answer has to do.
   */
  private async change(method: 'POST' | 'DELETE', address: string, endpoint: string, body?: unknown): Promise<void> {
    const [answer] = await Promise.allSettled([this.send(method, address, body)]);
    const isThere = await this.hasEndpoint(endpoint);
    const isDone = isThere === undefined ? answer.status === 'fulfilled' : isThere === (method === 'POST');
    if (isDone) return;
    throw answer.status === 'rejected' ? answer.reason : new HttpErrorResponse({ status: 200, url: address });
  }

  /** Gives nothing where the service doesn't tell. */
  private async hasEndpoint(address: string): Promise<boolean | undefined> {
    try {
      return isRecord(await this.send('GET', address)) || undefined;
    } catch (error) {
      const isMissing = error instanceof HttpErrorResponse && String(error.error).includes('does not exist');
      return isMissing ? false : undefined;
    }
  }

  private async endpointIn(endpoints: string, token: string): Promise<string> {
    const keys = [token, APPLICATION_NAME, this.platform, await this.deviceInfo.getId()];
    return `${endpoints}/mobile-push/${keys.join(',')}`;
  }

  private endpointsOf(tenant: string): string {
    return this.inflationConfig.tenantBaseUrl + PUSH_NOTIFICATION_ENDPOINT.replace('{tenantId}', tenant);
  }

  private async send(method: string, address: string, body?: unknown): Promise<unknown> {
    const headers = { 'Content-Type': NcsREST.data, Accept: NcsREST.collection };
    // A refused endpoint is no reason to sign the user out.
    const context = new HttpContext().set(IS_OUTSIDE_SESSION, true);
    const options = { body, context, headers, responseType: 'text', withCredentials: true } as const;
    const reply = await firstValueFrom(this.http.request(method, address, options));
    const answer = parsed(reply);
    // The service may refuse under a status of success, too, and a network's sign-in page may stand in its place.
    if (errorsIn(answer) || typeof answer === 'string') {
      throw new HttpErrorResponse({ status: 200, url: address, error: reply });
    }
    return answer;
  }

  private async showMessage(text: string): Promise<void> {
    // A popup that is kept away never completes.
    if (this.isMessageShown || !this.messages.shouldShowPopups) return;
    this.isMessageShown = true;
    try {
      await this.messages.showPopup({ body: { plain: text }, title: 'NOTIFICATION' });
    } finally {
      this.isMessageShown = false;
    }
  }
}

function registeredTenants(): string[] {
  return JSON.parse(localStorage.getItem(REGISTERED_TENANTS) ?? '[]') as string[];
}
