/*
 * Describes for each kind of account entity where it lives at the service and which members it
 * has. The code that handles entities reads these rows: attributes and defaultValues make up a new
 * entity, formatSouthbound changes what is sent, and ncsAttributes then narrows it to the members
 * named there. The satisfies at the end checks the rows against EntityRows but keeps their exact
 * types.
 */
import type * as Wire from '../../../simulator/wire/tenant-document';
import type { Plain } from '../tree/tree-types';
import { type DefaultsOf, inDatastore } from './entity-model';
import type { EntityRows } from './entity-records';
import { withLowerCase } from './format-southbound';

const TENANT = 'tenants/tenant/{name}';
/**
 * The braces without a dollar sign are literal text that stays in the path as a place for a key:
 * this one reads "tenants/tenant/{name}/account-information".
 */
const ACCOUNT = `${TENANT}/account-information`;
const DELEGATED_ROLES = `${ACCOUNT}/support-account/delegated-roles`;

/**
 * Shared by email and SMS endpoints, so a change here reaches both. Note the types: enable is a
 * boolean, activated the text "true". A new entity gets a clone, so entities don't share this
 * object.
 */
const endpointDefaults = { enable: true, activated: 'true' } satisfies DefaultsOf<Plain<Wire.EmailEndpoint>>;

/** Administrators, delegations to and from other accounts, and whom the service notifies. */
export const accountModels = {
  _administratorModel: {
    path: `${ACCOUNT}/admin/{username}`,
    attributes: [
      'username',
      'swuId',
      'roles',
      'localRoles',
      'passwordSaltedHash',
      'firstname',
      'lastname',
      'detailLevel',
      'timezone',
      'dateFormat',
      'region',
    ],
    formatSouthbound: withLowerCase('username'),
  },
  /** What an administrator may do in another account. */
  _PartnerDelegatedModel: {
    path: `${ACCOUNT}/admin/{username}/roles/delegated/{name}`,
    attributes: ['name', 'roles'],
  },
  /** A delegation to a partner. */
  _PartnerModel: {
    path: `${DELEGATED_ROLES}/delegated-to/{accountId}`,
    attributes: ['accountId', 'accountName', 'tenantUniqueName', 'created', 'lastModified', 'invitationStatus'],
    defaultValues: {
      created: '2015-12-20T07:15:00',
      lastModified: '2015-12-20T07:15:00',
      invitationStatus: 'invited',
    },
  },
  /** A delegation that a partner got from a customer. */
  _PartnerDelegatedFromModel: {
    path: `${DELEGATED_ROLES}/delegated-from/{accountId}`,
    attributes: ['accountId', 'accountName', 'invitationStatus'],
  },
  _accountAdministrationModel: {
    ...inDatastore(`${TENANT}/account-administration`),
    endingSegment: undefined,
    attributes: ['delegatedToCustomerSupport'],
    ncsAttributes: ['delegatedToCustomerSupportTimestamp'],
  },
  _emailNotificationModel: {
    ...inDatastore(`${ACCOUNT}/notification-endpoints/email/{address}`),
    attributes: ['address', 'enable', 'activated'],
    defaultValues: endpointDefaults,
    ncsAttributes: ['address', 'enable', 'activated'],
    formatSouthbound: withLowerCase('address'),
  },
  _smsNotificationModel: {
    path: `${ACCOUNT}/notification-endpoints/sms/{mobilePhoneNumber}`,
    attributes: ['mobilePhoneNumber', 'enable', 'activated'],
    defaultValues: endpointDefaults,
  },
} satisfies Partial<EntityRows>;
