import { Injectable } from '@angular/core';
import { RadiusServicesModel } from './radius-services-model';

/** The RADIUS servers that record who was connected, and for how long. */
@Injectable({ providedIn: 'root' })
export class AccountingServicesModel extends RadiusServicesModel {
  protected readonly list = 'connectorToAccountingService';
}
