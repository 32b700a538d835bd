import { HttpClient, provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Analytics } from '../analytics';
import { DataAccess, NcsREST } from '../data-access';
import { DataStore } from '../data-store';
import { MessageCenter } from '../message-center';
import { SessionOfTenant } from '../session-of-tenant';
import { isRecord } from '../tree/names';
import { SimulatedService } from './simulated-service';

export interface TenantSession {
  service: SimulatedService;
  store: DataStore;
  /** What a plain request to the tenant's server answers: to see what the service holds. */
  ask(path: string): Promise<unknown>;
}

/** Signs in to a simulator of its own and loads the tenant, as the app's own sign-in does. */
export async function openTenant(username: string, tenantId: string): Promise<TenantSession> {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      { provide: Analytics, useValue: { trackEvent: () => undefined } },
      { provide: MessageCenter, useClass: SilentMessages },
      {
        provide: SessionOfTenant,
        useValue: {
          getTenantURL: () => `api/running/tenants/tenant/${tenantId}?deep&operations=false&with-defaults`,
          isWhiteLabelError: (reply) => !isRecord(reply),
          getTPodUrl: () => `${service.address}/na`,
          getCurrentView: () => 'app.test',
        } satisfies SessionOfTenant,
      },
    ],
  });
  const service = await SimulatedService.start(TestBed.inject(HttpClient));
  await service.signIn(username);
  const dataAccess = TestBed.inject(DataAccess);
  dataAccess.setBaseUrlPath(`${service.address}/na/t/${tenantId}/`);
  // So a partner enters the tenant of a customer. Into one's own it changes nothing.
  await dataAccess.get(`zpx/redirect/${tenantId}`);
  const store = TestBed.inject(DataStore);
  await store.refreshData();
  return { service, store, ask: (path) => dataAccess.get(path, { Accept: 'application/vnd.yang.data+json' }) };
}

/** Changes what the service holds, as a second administrator does: the tenant in memory stays as it is. */
export async function sendElsewhere(
  method: 'delete' | 'patch' | 'post' | 'put',
  path: string,
  body?: object,
): Promise<void> {
  const headers = { Accept: NcsREST.data, ContentType: NcsREST.data };
  await TestBed.inject(DataAccess).makeRequest(method, path, body, headers);
}

/** As the app's own: shows nothing and passes failures on. */
class SilentMessages extends MessageCenter {
  spinnerDelayed(): void {}
  cancelDelayedSpinner(): void {}
  infoDialog(): void {}
  defaultErrorHandler(error: unknown): Promise<never> {
    return Promise.reject(error);
  }
  async loadingTenantError(): Promise<void> {}
}
