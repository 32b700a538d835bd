/*
 * Builds the messages shown while a change is under way. A caller first turns the member that
 * holds an entity into a noun with getTypeName, then passes that noun to translate, which puts it
 * into the text of the action: "ap" becomes "access point", and "createType" then gives "Creating
 * access point...". Both lookups share one table per language and one fallback.
 */
import { inject, Injectable } from '@angular/core';
import { Logger } from '../logger';

/** By language. The names of types are found by the member that holds the entities. */
const TEXTS: Readonly<Record<string, Readonly<Record<string, string>>>> = {
  en: {
    loadingStatusMessage: 'Loading...',
    createType: 'Creating {0}...',
    updateType: 'Updating {0}...',
    getType: 'Fetching {0}...',
    deleteType: 'Deleting {0}...',
    deleteWlan: 'Deleting network and its references...',
    moveType: 'Moving {0}...',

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
  },
};

/** Words for the progress of changes. */
@Injectable({ providedIn: 'root' })
export class DataStoreConstants {
  private readonly logger = inject(Logger);

  /** "{0}" in the text stands for the first value. */
  translate(key: string, values: readonly string[] = [], language = 'en'): string {
    // A key without a text serves as its own template, so "moved {0}" with "up" still becomes
    // "moved up".
    const text = this.find('key', key, language);
    // The replacement is a function because replaceAll would read signs such as "$&" in a plain
    // string as patterns. Places without a value stay as they are: without values, "Creating
    // {0}..." keeps its "{0}".
    return values.reduce((filled, value, index) => filled.replaceAll(`{${index}}`, () => value), text);
  }

  /**
   * May return an empty text, as for recoveryService, where the table has one on purpose of no
   * warning.
   */
  getTypeName(name: string, language = 'en'): string {
    return this.find('type', name, language);
  }

  /** What has no text is called by its key. */
  private find(sort: 'key' | 'type', key: string, language: string): string {
    // An unknown language yields undefined here instead of throwing, and so ends in the same
    // fallback as an unknown key.
    const text = TEXTS[language]?.[key];
    if (text === undefined) this.logger.warn(`Unable to find name for ${sort}: ${key} in language: ${language}`);
    // Uses ?? and not ||, so that an empty text is kept and not replaced by the key.
    return text ?? key;
  }
}
