/*
 * Builds choices from mappings, edits them as a user would, and compares what `onGroups`,
 * `onAllAps`, `onTopOf` and `isChange` then return. No service is involved: plain mappings go in
 * and come out. The edits work on the `groups` map, directly or through `check`, and the order of
 * what is sent comes from the list given to `onGroups`.
 */
import { ApChoice } from './ap-choice';
import {
  type AllApGroups,
  type ApGroupsMapping,
  APS_NOT_ASSIGNED_TO_ANY_GROUP as IN_NO_GROUP,
  type SelectedApGroups,
} from './ap-groups-service';

/**
 * `cellar` is not in this list, so a row that begins with it shows a chosen group being dropped.
 */
const VENUE = [IN_NO_GROUP, 'lobby', 'offices'];
const onOffices: SelectedApGroups = { notAssignedAps: false, apGroups: [{ apGroup: 'offices', vlan: 20, radio: '5' }] };
const onAll: AllApGroups = { allAps: true, allApsRadio: '2.4' };

/**
 * Spells out the defaults because `check` fills them in for a group without options, and the
 * results carry them.
 */
const on = (...groups: string[]): SelectedApGroups => ({
  notAssignedAps: false,
  apGroups: groups.map((apGroup) => ({ apGroup, vlan: 1, radio: 'both' })),
});

it.each<[string, ConstructorParameters<typeof ApChoice>[0], (choice: ApChoice) => void, object]>([
  ['as it was', onOffices, () => undefined, onOffices],
  [
    'in the order of the venue, new groups with the defaults',
    onOffices,
    (choice) => choice.check('lobby'),
    { notAssignedAps: false, apGroups: [{ apGroup: 'lobby', vlan: 1, radio: 'both' }, ...onOffices.apGroups] },
  ],
  [
    'the defaults again for a group that was unchecked meanwhile',
    onOffices,
    (choice) => {
      // Deleting the group loses its VLAN 20 and radio 5, so checking it again gives VLAN 1 and
      // both radios.
      choice.groups.delete('offices');
      choice.check('offices');
    },
    { notAssignedAps: false, apGroups: [{ apGroup: 'offices', vlan: 1, radio: 'both' }] },
  ],
  [
    'APs in no group alone',
    { notAssignedAps: true, notAssignedApsRadio: '5', apGroups: [] },
    (choice) => (choice.groups.get(IN_NO_GROUP)!.vlan = 10),
    { notAssignedAps: true, notAssignedApsRadio: '5', notAssignedApsVlan: 10, apGroups: [] },
  ],
  [
    'without groups that the venue has lost',
    { notAssignedAps: false, apGroups: [{ apGroup: 'cellar' }] },
    (choice) => choice.check('lobby'),
    { notAssignedAps: false, apGroups: [{ apGroup: 'lobby', vlan: 1, radio: 'both' }] },
  ],
])('for AP groups the service is sent: %s', (_what, mapping, change, sent) => {
  const choice = new ApChoice(mapping);
  change(choice);
  expect(choice.onGroups(VENUE)).toEqual(sent);
});

it('for all APs it is sent the radio', () => {
  const choice = new ApChoice(onAll);
  expect(choice.selection).toBe('ALL_APS');
  expect(choice.onAllAps()).toEqual(onAll);
});

// The columns run before, wanted, present, while `onTopOf` takes present first. With offices and
// lobby before and offices wanted, lobby counts as taken out: from a present lobby and cellar,
// cellar is left. From lobby alone nothing would be left, so the wanted mapping wins.
it.each<
  [string, before: ApGroupsMapping, wanted: ApGroupsMapping, present: ApGroupsMapping, expected: ApGroupsMapping]
>([
  ['stays where the user has changed nothing', onAll, onAll, on('lobby'), on('lobby')],
  [
    'has the groups of both',
    on('offices'),
    on('offices', 'lobby'),
    on('offices', 'cellar'),
    on('offices', 'lobby', 'cellar'),
  ],
  ['has no group that one has taken out', on('offices', 'lobby'), on('offices'), on('lobby', 'cellar'), on('cellar')],
  ['is that of the user where nothing else is left', on('offices', 'lobby'), on('offices'), on('lobby'), on('offices')],
  ['is that of the user in place of all APs', on('offices'), on('offices', 'lobby'), onAll, on('offices', 'lobby')],
  ['is for chosen groups alone in place of all APs', onAll, on('offices'), on('lobby'), on('offices')],
])('a choice on top of another %s', (_, before, wanted, present, expected) => {
  // The `true` matters: for a network that was off, `onTopOf` returns the wanted mapping at once.
  expect(new ApChoice(before, true).onTopOf(present, wanted)).toEqual(expected);
});

it('is no change where the groups only stand in another order', () => {
  const groups = ['Lobby', 'Offices'].map((apGroup) => ({ apGroup, vlan: 1, radio: 'both' as const }));
  const choice = new ApChoice({ notAssignedAps: false, apGroups: groups }, true);
  // `isChange` collects into a copy of the sent groups, so this call leaves nothing behind for the
  // next one.
  expect(choice.isChange(choice.onGroups(['Offices', 'Lobby']))).toBe(false);
  expect(choice.isChange(choice.onGroups(['Offices']))).toBe(true);
});
