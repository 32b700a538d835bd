import { inject, Injectable } from '@angular/core';
import { Logger } from '../logger';

const TEXTS: Readonly<Record<string, string>> = {
  loadingStatusMessage: 'Loading...',
  createType: 'Creating {0}...',
  updateType: 'Updating {0}...',
  getType: 'Fetching {0}...',
  deleteType: 'Deleting {0}...',
  deleteWlan: 'Deleting network and its references...',
  moveType: 'Moving {0}...',
};

/** By the name of the member that holds the entities. */
const TYPE_NAMES: Readonly<Record<string, string>> = {
  'asp-ref': 'Network to venue relation',
  'access-service-profile-ref': 'Network to venue relation',
  'access-service-profile-ref-array': 'Network to venue relation',
  ap: 'access point',
  apGroup: 'access point group',
  accessService: 'access service',
  accessServiceCustom: 'access service',
  scheduleService: 'network schedule',
  accessServiceProfileRef: 'access service profile',
  tenantServicesRefs: 'tenant services',
  venue: 'venue',
  wlanServiceToLocalNetworkingConnector: 'Network to local network connection',
  passwordDeliveryMethodChoice: 'password delivery method',
  webpagePackage: 'webpage package',
  defaultWebpagePackage: 'webpage package',
  guestAccessPortalService: 'guest access portal',
  tenant: 'tenant',
  admin: 'admin',
  email: 'email notification',
  sms: 'SMS notification',
  mobilePush: 'mobile push notification',
  delegatedTo: 'partner invitation',
  delegatedFrom: 'tenant management',
  delegated: 'partner',
  connectorToIdentityDatabase: 'identity database',
  connectorToAuthenticationService: 'authentication service',
  connectorToAccountingService: 'accounting service',
  subscriberAccessPortalService: 'subscriber portal',
  accessNetworkProfile: 'Network configuration',
  wlanService: 'Network',
  bonjourPolicyRules: 'Bonjour Service',
  apRadioCustomization: 'custom radio settings',
  floorplan: 'floor plan',
  recoveryService: '',
  aps: 'APs',
};

/** Words for the progress of changes. */
@Injectable({ providedIn: 'root' })
export class DataStoreConstants {
  private readonly logger = inject(Logger);

  /** "{0}" in the text stands for the first value. */
  translate(key: string, values: readonly string[] = []): string {
    const text = TEXTS[key] ?? this.missing('key', key);
    return values.reduce((filled, value, index) => filled.replaceAll(`{${index}}`, () => value), text);
  }

  getTypeName(name: string): string {
    return TYPE_NAMES[name] ?? this.missing('type', name);
  }

  private missing(sort: 'key' | 'type', name: string): string {
    this.logger.warn(`Unable to find name for ${sort}: ${name} in language: en`);
    return name;
  }
}
