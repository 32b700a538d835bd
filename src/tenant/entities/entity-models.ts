import { NcsREST } from '../data-access';
import type { EntityModel } from './entity-model';

const data = { Accept: NcsREST.data, ContentType: NcsREST.data };

/** One row for each kind of entity that the app reads one by one, creates, changes or deletes. */
export const entityModels = {
  tenant: {
    path: 'tenants/tenant/{name}',
    ncsType: 'running',
    endingSegment: 'tenant',
    headerConf: data,
    attributes: ['name', 'networkProfiles', 'services'],
  },
  venue: {
    path: 'tenants/tenant/{name}/venues/venue/{name}',
    ncsType: 'running',
    endingSegment: 'venue',
    headerConf: data,
    attributes: [
      'name',
      'displayName',
      'streetAddress',
      'timezone',
      'description',
      'meshOptions',
      'apRadioCustomization',
      'apModels',
    ],
    ncsAttributes: [
      'name',
      'displayName',
      'streetAddress',
      'timezone',
      'description',
      'meshOptions',
      'geocodedAddress',
    ],
    patchAttributes: ['name'],
  },
  ap: {
    path: 'tenants/tenant/{name}/venues/venue/{name}/aps/ap/{serialNumber}',
    ncsType: 'running',
    endingSegment: 'ap',
    headerConf: data,
    forcePUT: true,
    attributes: ['serialNumber', 'venue', 'apGroup', 'provisioningData', 'metadata', 'tag', 'type'],
    ncsAttributes: ['serialNumber', 'provisioningData', 'metadata', 'tag', 'type'],
    patchAttributes: ['serialNumber'],
  },
  apGroup: {
    path: 'tenants/tenant/{name}/venues/venue/{name}/ap-groups/ap-group/{name}',
    ncsType: 'running',
    endingSegment: 'ap-group',
    headerConf: data,
    forcePUT: true,
    attributes: ['name', 'displayName', 'description', 'venue', 'apMembers'],
  },
} satisfies Record<string, EntityModel>;
