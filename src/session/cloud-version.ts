import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { InflationConfigService } from './inflation-config-service';

/** What the tenant's server says of itself. */
interface VersionInfo {
  /** The branch that it was built from, such as "release/18.02". */
  'pexa-repo'?: string;
  'pexa-build'?: number;
}

/** Which version the tenant's server runs. */
@Injectable({ providedIn: 'root' })
export class CloudVersion {
  private readonly http = inject(HttpClient);
  private readonly inflationConfig = inject(InflationConfigService);

  /** Gives undefined where the server doesn't tell it. */
  async read(): Promise<{ version: string; build: number } | undefined> {
    const url = `${this.inflationConfig.tenantBaseUrl}system-services/version-info`;
    const info = await firstValueFrom(this.http.get<VersionInfo | null>(url, { withCredentials: true }));
    const { 'pexa-repo': branch, 'pexa-build': build } = info ?? {};
    return branch && build ? { version: branch.replace(/^release\//i, ''), build } : undefined;
  }
}
