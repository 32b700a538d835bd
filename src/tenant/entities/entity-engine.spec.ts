import { openTenant } from '../testing/tenant-session';

describe('changing entities', () => {
  it('renames a venue, and the tree follows', async () => {
    const { store, ask } = await openTenant('anna@example.com', 'heron');
    const edit = store.tenant.venues.venue.byId('Lakeside_v03')!.cloneForUpdate();
    edit.displayName = 'Lake "side" & more';
    await edit.submit();
    expect(store.tenant.venues.venue.byId('Lakeside_v03')!.displayName).toBe('Lake "side" & more');
    expect(await ask('api/running/tenants/tenant/heron/venues/venue/Lakeside_v03')).toMatchObject({
      'vantel-tnb:venue': { 'display-name': 'Lake "side" & more', timezone: 'Europe/Tallinn' },
    });
  });

  it('adds an AP through the list of all APs, renames and deletes it', async () => {
    const { store } = await openTenant('anna@example.com', 'heron');
    const venue = store.tenant.venues.venue.byId('Lakeside_v03')!;
    const ap = venue.aps.ap.create({ serialNumber: '501799000001', provisioningData: { name: 'New' }, type: 'wifi' });
    await ap.submit();
    const added = store.tenant.venues.venue.byId('Lakeside_v03')!.aps.ap.byId('501799000001')!;
    const edit = added.cloneForUpdate();
    edit.provisioningData = { name: 'Newer' };
    await edit.submit();
    const renamed = store.tenant.venues.venue.byId('Lakeside_v03')!.aps.ap.byId('501799000001')!;
    expect(renamed.provisioningData?.name).toBe('Newer');
    await renamed.delete();
    expect(store.tenant.venues.venue.byId('Lakeside_v03')!.aps.ap.byId('501799000001')).toBeUndefined();
  });
});
