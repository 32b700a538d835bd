import type * as Wire from '../../../simulator/wire/tenant-document';
import type { LiveAp, LiveVenue } from '../live/live-values';
import type { AccessServiceProfileRefData, ApData, ApGroupData, Link, NetworkDocument } from '../tree/tenant-tree';
import type { Plain } from '../tree/tree-types';
import type { EntityModelOf, NameIn } from './entity-model';
import type { entityModels } from './entity-models';

/** The record of each kind of entity, by the name of its row in the table of entity models. */
export interface EntityRecords {
  _tenantModel: NetworkDocument;

  _venueModel: Plain<Wire.Venue>;
  _venueRadioCustomizationModel: Plain<Wire.VenueRadioCustomization> & { venue?: Link };
  _apGroupModel: ApGroupData;
  _apModel: ApData;
  _apRadioCustomizationModel: Plain<Wire.ApRadioCustomization>;
  _venueApModel: { ap: ApData[] };
  _bonjourserviceModel: Plain<Wire.BonjourPolicyRule>;
  _floorplanModel: Plain<Wire.Floorplan>;
  _accessServiceProfileRefModel: AccessServiceProfileRefData;
  _wlanApGroupsMappingModel: Plain<Wire.WlanApGroupsMapping>;
  _scheduleServiceModel: Plain<Wire.ScheduleService>;
  _lteNetworkProfileRefModel: { name: string };

  _wlanModel: Plain<Wire.WlanService>;
  _trafficPolicyModel: Plain<Wire.UserTrafficPolicy>;
  _lteModel: Plain<Wire.LteService>;
  _accessNetworkProfileModel: Plain<Wire.AccessNetworkProfile>;
  _lteNetworkProfileModel: Plain<Wire.LteNetworkProfile>;
  accessServiceToLocalNetworkingConnectorModel: Plain<Wire.LocalNetworkingConnector>;
  _connectorToAuthServiceModel: Plain<Wire.RadiusConnector>;
  _connectorToAccountingServiceModel: Plain<Wire.RadiusConnector>;
  _connectorToSubscriberPortalModel: Plain<Wire.SubscriberPortalConnector>;
  _guestAccessServiceModel: Plain<Wire.GuestAccessPortalService>;
  _webpagePackage: Plain<Wire.WebpagePackage>;
  _dpskWlanServiceModel: Plain<Wire.DpskWlanService>;
  _recoveryServiceModel: Plain<NonNullable<Wire.Services['recovery-service']>>;

  _administratorModel: Plain<Wire.Administrator>;
  _PartnerDelegatedModel: Plain<Wire.DelegatedRole>;
  _PartnerModel: Plain<Wire.DelegatedTo>;
  _PartnerDelegatedFromModel: Plain<Wire.DelegatedFrom>;
  _accountAdministrationModel: Plain<NonNullable<Wire.TenantDocument['account-administration']>> & {
    delegatedToCustomerSupport?: boolean;
  };
  _emailNotificationModel: Plain<Wire.EmailEndpoint>;
  _smsNotificationModel: Plain<Wire.SmsEndpoint>;
}

/** What the tree's entities have besides, where some of it outlasts a change. */
interface LiveValues {
  _venueModel: LiveVenue;
  _apModel: LiveAp;
}

export type EntityKind = keyof EntityRecords;

/** The form of the table: each row names members of its record alone. */
export type EntityRows = {
  [Kind in EntityKind]: EntityModelOf<EntityRecords[Kind], Kind extends keyof LiveValues ? LiveValues[Kind] : unknown>;
};

type Row<Kind extends EntityKind> = (typeof entityModels)[Kind];
type Attribute<Kind extends EntityKind> = Row<Kind>['attributes'][number];
type StoredAttribute<Kind extends EntityKind> =
  Row<Kind> extends { storedAttributes: readonly (infer Name)[] } ? Name : never;
/** Without a template everything travels. */
type SentName<Kind extends EntityKind> =
  Row<Kind> extends { ncsAttributes: readonly (infer Entry)[] }
    ? Entry extends string
      ? Entry
      : keyof Entry
    : NameIn<EntityRecords[Kind]>;

/** What a new entity takes over of another. */
export type Attributes<Kind extends EntityKind> = Pick<
  EntityRecords[Kind],
  Attribute<Kind> & keyof EntityRecords[Kind]
>;

/** What an edit copy holds, and what else it may be given to be sent. */
export type Edited<Kind extends EntityKind> = Pick<
  EntityRecords[Kind],
  (Attribute<Kind> | StoredAttribute<Kind>) & keyof EntityRecords[Kind]
> &
  Partial<Pick<EntityRecords[Kind], SentName<Kind> & keyof EntityRecords[Kind]>>;
