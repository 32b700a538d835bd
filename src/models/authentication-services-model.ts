import { Injectable } from '@angular/core';
import { RadiusServicesModel } from './radius-services-model';

/** The RADIUS servers at which users of enterprise networks sign in. */
@Injectable({ providedIn: 'root' })
export class AuthenticationServicesModel extends RadiusServicesModel {
  protected readonly list = 'connectorToAuthenticationService';
}
