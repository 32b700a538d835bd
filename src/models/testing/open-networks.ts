export { openTenant as openNetworks } from '../../tenant/testing/tenant-session';
