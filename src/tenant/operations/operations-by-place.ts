/*
 * Ties the operations declared in the neighbouring modules to places in the tenant tree, in two
 * forms. OperationNodes describes nodes as members that can be called on directly, and
 * OperationsByPlace lists operations by dotted path. The places in OperationNodes that have
 * operations are keys of OperationsByPlace too, so a change to one of them has to be made in both.
 */
import type { Node } from '../tree/tree-types';
import type { DelegationOperations, SupportOperations, TenantOperations } from './account-operations';
import type { AlarmOperations } from './alarm-operations';
import type {
  ApGroupListOperations,
  ApListOperations,
  ApOperations,
  InstallationPictureOperations,
  SupportLogOperations,
} from './ap-operations';
import type { ClientOperations } from './client-operations';
import type { DpskUserOperations } from './dpsk-operations';
import type { LoggingOperations } from './event-operations';
import type { GuestOperations } from './guest-operations';
import type { LogoOperations, TopImageListOperations, TopImageOperations } from './portal-picture-operations';
import type { ReportOperations } from './report-operations';
import type { FloorplanImageOperations, VenueOperations } from './venue-operations';

/** Nodes of the tenant that are there for their operations alone. */
export interface OperationNodes {
  alarm: Node & AlarmOperations;
  dpskUser: Node & DpskUserOperations;
  endUser: Node & GuestOperations;
  /**
   * The operations sit one level down, so their keys in OperationsByPlace are 'reports.analytics'
   * and 'reports.logging'.
   */
  reports: Node & { analytics: Node & ReportOperations; logging: Node & LoggingOperations };
  // No screen uses what follows yet.
  adminManagementActions: Node & DelegationOperations;
}

/** What the nodes of the tree can be asked to do, by their place; the empty text is the tenant itself. */
export interface OperationsByPlace {
  '': TenantOperations;
  alarm: AlarmOperations;
  accountAdministration: SupportOperations;
  /**
   * This is the list of APs of the whole tenant, which getApList asks for. A single AP has the key
   * 'venues.venue.*.aps.ap.*', and reboot belongs there.
   */
  aps: ApListOperations;
  clients: ClientOperations;
  endUser: GuestOperations;
  dpskUser: DpskUserOperations;
  'reports.logging': LoggingOperations;
  'reports.analytics': ReportOperations;
  'services.auxiliaryAccessServices.guestAccessPortalService.*.webpagePackage.logo': LogoOperations;
  'services.auxiliaryAccessServices.guestAccessPortalService.*.webpagePackage.topImage': TopImageListOperations;
  'services.auxiliaryAccessServices.guestAccessPortalService.*.webpagePackage.topImage.*': TopImageOperations;
  'venues.venue.*.floorplans.floorplan.*.image': FloorplanImageOperations;
  'venues.venue.*.aps.ap.*': ApOperations;
  // No screen uses what follows yet.
  adminManagementActions: DelegationOperations;
  apGroups: ApGroupListOperations;
  'venues.venue.*': VenueOperations;
  'venues.venue.*.aps.ap.*.installationPicture': InstallationPictureOperations;
  'venues.venue.*.aps.ap.*.troubleshootingActions': SupportLogOperations;
}
