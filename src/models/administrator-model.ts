import { inject, Injectable } from '@angular/core';
import { DataStore } from '../tenant/data-store';
import { LoggedInUserService } from '../tenant/logged-in-user-service';
import { Logger } from '../tenant/logger';
import type { Administrator } from '../tenant/tree/tenant-tree';

export type UserInfo = Partial<
  Pick<Administrator, 'username' | 'firstname' | 'lastname' | 'region' | 'detailLevel' | 'dateFormat'>
>;

/**
 * Who the signed-in user is in the tenant, and what that lets them do. Screens ask while they are drawn: every answer is
 * worked out from the current tree, and has to be cheap.
 */
@Injectable({ providedIn: 'root' })
export class AdministratorModel {
  private readonly store = inject(DataStore);
  private readonly user = inject(LoggedInUserService);
  private readonly logger = inject(Logger);

  /** Hides or disables whatever changes something. */
  isReadOnlyMode(): boolean {
    return this.getRole() === 'read-only' || this.isTenantInMaintenanceMode();
  }

  isTenantInMaintenanceMode(): boolean {
    return this.store.tenant.accountControl?.maintenance === true;
  }

  /** Who has no role in the tenant may look. */
  getRole(): string {
    const administrator = this.administrator();
    const { id } = this.store.tenant;
    const roles = administrator ? (administrator.roles.tenant?.roles ?? []) : this.user.getRoles()?.[id];
    if (!roles) {
      this.logger.error(
        `Cant get role for user since tenant ID (${id}) does not exist in roles given for this user! (as reported in response from zpx/user). Degraded user to read-only role.`,
      );
    }
    return roles?.[0] ?? 'read-only';
  }

  isLoggedInUserPrimeAdmin(): boolean {
    return this.getRole() === 'primary-admin';
  }

  isLoggedInUserAdmin(): boolean {
    return this.getRole() === 'admin';
  }

  isLoggedInUserHasUserRole(): boolean {
    return this.getRole() === 'user';
  }

  /** The user is a partner with customers. */
  isVarUser(): boolean {
    return this.user.getIsVar() === true;
  }

  /** The tenant is a partner's own. */
  isVarTenant(): boolean {
    return this.store.tenant.accountInformation.isAVar === true;
  }

  /** The user as the tenant knows them. Of a partner at work in a customer's tenant only the user record tells. */
  getUserInfo(): UserInfo {
    return (
      this.administrator() ?? {
        username: this.user.getUsername(),
        firstname: this.user.getFirstName(),
        lastname: this.user.getLastName(),
        region: this.user.getRegion(),
        detailLevel: this.user.getDetailLevel(),
      }
    );
  }

  /** Which events the user gets to see. */
  getDetailLevel(): string | undefined {
    return this.getUserInfo().detailLevel;
  }

  /** A pattern for date and time. */
  getUserDateFormat(): string {
    return `${this.getUserInfo().dateFormat ?? 'MM/DD/YYYY'} HH:mm`;
  }

  /** Opens the Wi-Fi network by which an AP can be recovered. */
  getRecoverMePassphrase(): string | undefined {
    return this.store.tenant.services.recoveryService.recoveryWlanPsk;
  }

  /** The same in clear text, as the service has it now; without a passphrase there is nothing to ask for. */
  async fetchRecoverMePassphrase(): Promise<string | undefined> {
    await this.store.tenant.services.recoveryService.recoveryWlanPskClear?.refresh({ forceRefresh: true });
    return this.getRecoverMePassphrase();
  }

  private administrator(): Administrator | undefined {
    const administrator = this.store.tenant.accountInformation.admin.byId(this.user.getUsername() ?? '');
    return administrator?.adminStatus === 'deleted' ? undefined : administrator;
  }

  // No screen uses what follows yet.

  isLoggedInUserGuestManager(): boolean {
    return this.getRole() === 'office-admin';
  }

  isLoggedInUserInSupportRole(): boolean {
    return this.getRole() === 'support';
  }

  /** Without those who were removed. */
  getAll(): Administrator[] {
    return this.store.tenant.accountInformation.admin.filter(({ adminStatus }) => adminStatus !== 'deleted');
  }

  /** Nothing is sent before it is submitted. */
  create() {
    return this.store.tenant.accountInformation.admin.create();
  }

  /** Everybody who may sign in to the account. */
  getTenantUsers(): Promise<unknown> {
    return this.store.tenant.findAccountUsers({ accountId: this.store.tenant.name });
  }

  /** Lets the administrators into another tenant: those who may change things here as its administrators, the rest to look. */
  promoteToAdmin(tenantId: string): Promise<unknown[]> {
    const created = '2015-12-22T08:00:00';
    return Promise.all(
      this.getAll().map(({ roles }) => {
        const isAdmin = roles.tenant?.roles.some((role) => ['primary-admin', 'admin', 'user'].includes(role));
        const role = { name: tenantId, roles: isAdmin ? 'admin' : 'read-only' } as const;
        const edit = Object.assign(roles.delegated.create(role), {
          created,
          lastModified: created,
          isAuthorized: true,
        });
        return edit.submit({ shallRefreshData: false });
      }),
    );
  }
}
