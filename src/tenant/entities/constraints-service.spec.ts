/*
 * Checks which members ConstraintsService removes from a record, first with the rules for access
 * points, then with single conditions, and last through a real submit. The first tests work on
 * plain records, which are changed in place, and read the result from the keys that remain.
 */
import { TestBed } from '@angular/core/testing';
import { openTenant } from '../testing/tenant-session';
import { ConstraintsService, type ConstraintSet } from './constraints-service';

/**
 * Changes the record itself and returns that same object, so a caller can look at either.
 */
function constrain(record: Record<string, unknown>, constraints: ConstraintSet): Record<string, unknown> {
  TestBed.inject(ConstraintsService).applyConstraints(record, constraints);
  return record;
}

// A rule removes a member only where a value contradicts it. The empty type contradicts nothing,
// and "LTE" equals neither "lte" nor "wifi" because case counts, so both keep everything.
it.each([
  ['lte', ['lteCustomization']],
  ['wifi', ['apRadioCustomization', 'bonjourPolicyRules']],
  ['', ['apRadioCustomization', 'bonjourPolicyRules', 'lteCustomization']],
  ['LTE', ['apRadioCustomization', 'bonjourPolicyRules', 'lteCustomization']],
])('an AP of the type "%s" may have %s', (type, names) => {
  const ap = { type, apRadioCustomization: {}, bonjourPolicyRules: [], lteCustomization: {} };
  expect(Object.keys(constrain(ap, ConstraintsService.getApConstraints()))).toEqual(['type', ...names]);
});

// Values are compared as text: true becomes "true", which is not "false", so both channel modes
// go.
it.each([
  [true, ['enabledRadios']],
  ['false', ['channelSelectionMode2.4G', 'channelSelectionMode5G', 'enabledRadios']],
  [undefined, ['channelSelectionMode2.4G', 'channelSelectionMode5G', 'enabledRadios']],
])('with channels that are assigned by hand: %s, an AP sends %s', (manualChannelAssignment, names) => {
  const apRadioCustomization = { 'channelSelectionMode2.4G': {}, channelSelectionMode5G: {}, enabledRadios: '' };
  constrain(
    { apRadioCustomization: Object.assign(apRadioCustomization, { manualChannelAssignment }) },
    ConstraintsService.getApConstraints(),
  );
  expect(Object.keys(apRadioCustomization)).toEqual([...names, 'manualChannelAssignment']);
});

// The member sits in radio, so no "../" or one means radio, two mean the record, and three lead
// above it, where nothing can contradict. An empty "or" fails, an empty "and" holds, and a
// condition without an operator keeps the member.
it.each<[boolean, NonNullable<ConstraintSet['when']>[number]['condition']]>([
  [true, "mode = 'auto'"],
  [false, "../mode != 'auto'"],
  [true, "../../ap-type = 'wifi'"],
  [false, "../../ap-type = 'lte'"],
  [true, "../../../ap-type = 'lte'"],
  [false, { or: [] }],
  [true, { and: [] }],
  [true, { or: ["mode = 'none'", { and: ["mode = 'auto'", "../../ap-type = 'wifi'"] }] }],
  [false, { and: ["mode = 'auto'", "../../ap-type = 'lte'"] }],
  [true, 'mode'],
])('a member stays: %s, on the condition %j', (stays, condition) => {
  const record = { apType: 'wifi', radio: { mode: 'auto', txPower: 1 } };
  constrain(record, { when: [{ attributeName: 'radio txPower', condition }] });
  expect('txPower' in record.radio).toBe(stays);
});

it('only the copy that is sent loses members', async () => {
  const { store, service } = await openTenant('anna@example.com', 'heron');
  const ap = store.tenant.aps.ap.create();
  Object.assign(ap, { serialNumber: '501799000001', type: 'wifi', venue: { name: 'Main_Hall_v01' } });
  await ap.submit({ shallRefreshData: false });
  expect(ap.lteCustomization).toBeDefined();
  const { requests } = await service.control<{ requests: { body: Record<string, object> }[] }>(
    'GET',
    'requests?method=POST&path=/aps$',
  );
  // Exactly one POST, and its body lacks the member that the entity in the store still has.
  expect(requests.map(({ body }) => 'lte-customization' in body['ap']!)).toEqual([false]);
});
