/*
 * Checks the form of each time zone entry; position alone splits the list here, the first 160
 * being for countries and the other 73 for profiles.
 */
import { TimeZoneList } from './time-zone-list';

it('lists the time zones of countries before those of profiles', () => {
  const countries = TimeZoneList.slice(0, 160);
  const profiles = TimeZoneList.slice(160);
  expect(profiles).toHaveLength(73);

  const offset = /^[+-]\d\d:\d\d$/;
  for (const zone of countries) {
    expect(zone).toMatchObject({ cc: expect.stringMatching(/^[A-Z]{2}$/), filter: 'timeZone' });
    expect([zone.utcOffset, zone.utcDstOffset]).toEqual([expect.stringMatching(offset), expect.stringMatching(offset)]);
  }
  for (const zone of profiles) {
    // Profiles have empty texts here, not missing fields.
    expect(zone).toMatchObject({ cc: '', utcDstOffset: '', filter: 'profile' });
    expect(zone.utcOffset).toMatch(offset);
  }
});
