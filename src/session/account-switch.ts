import { inject, Injectable } from '@angular/core';
import { AppConstants } from '../reference/app-constants';
import { DataAccess } from '../tenant/data-access';
import { InflationConfigService } from './inflation-config-service';
import { PartnersService } from './partners-service';
import { PexaData } from './pexa-data';
import { storedUser } from './stored-user';

/** Moves the session of a partner between accounts. A move that fails leaves it where it was. */
@Injectable({ providedIn: 'root' })
export class AccountSwitch {
  private readonly dataAccess = inject(DataAccess);
  private readonly inflationConfig = inject(InflationConfigService);
  private readonly partners = inject(PartnersService);
  private readonly pexaData = inject(PexaData);

  /** From a customer's account back to the partner's own. */
  async returnToPartner(): Promise<void> {
    await this.moveTo(this.partners.varTenantId, this.pexaData.getBaseApiUrlFromUserConfig(storedUser()));
  }

  private async moveTo(tenantId: string, tenantBaseUrl: string): Promise<void> {
    const former = { tenantId: this.pexaData.tenantId, tenantBaseUrl: this.inflationConfig.tenantBaseUrl };
    this.turnTo(tenantId, tenantBaseUrl);
    try {
      await this.dataAccess.get(AppConstants.APIS.PARTNER_REDIRECT + tenantId);
      await this.pexaData.fetchData();
    } catch (error) {
      this.turnTo(former.tenantId, former.tenantBaseUrl);
      throw error;
    }
    this.pexaData.forgetLists();
  }

  private turnTo(tenantId: string, tenantBaseUrl: string): void {
    this.inflationConfig.setTenantBaseUrl(tenantBaseUrl);
    this.pexaData.tenantId = tenantId;
  }
}
