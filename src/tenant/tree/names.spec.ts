/*
 * Checks the conversion between the service's hyphenated names and the tree's camel case, first
 * for single names in both directions, then for whole documents. The single-name cases cover both
 * the exceptions table and the general rule.
 */
import { asCamelCase, asHyphen, toCamelCase, toHyphen } from './names';

describe('names of the service and of the tree', () => {
  it.each([
    ['serial-number', 'serialNumber'],
    ['radio-2.4G-params', 'radio2.4GParams'],
    ['channel-selection-mode-5G', 'channelSelectionMode5G'],
    ['bypassCP-using-macAddress-authentication', 'bypassCPUsingMacAddressAuthentication'],
    ['max-clients-onWlan-perRadio', 'maxClientsOnWlanPerRadio'],
    ['wep-key-104', 'wepKey104'],
    ['max-APs', 'maxAPs'],
    ['A1', 'A1'],
  ])('%s is %s, and back', (wireName, treeName) => {
    expect(asCamelCase(wireName)).toBe(treeName);
    // Only the first row goes back by the general rule; the others need their exception. Without
    // it, "radio2.4GParams" would become "radio-2.4-gparams".
    expect(asHyphen(treeName)).toBe(wireName);
  });

  it('keeps to the rule where a name has no way back', () => {
    // In "a--b" the first hyphen has no letter or digit after it, so it stays and only "-b" turns
    // into "B".
    expect(['a--b', 'x-1y'].map(asCamelCase)).toEqual(['a-B', 'x1y']);
    expect(['apMacAddress', 'a1b2', 'calibrationPoint3'].map(asHyphen)).toEqual([
      'ap-mac-address',
      'a-1b-2',
      'calibration-point-3',
    ]);
  });

  it('renames whole documents without touching them, and never sends bookkeeping or operations', () => {
    const sent = { 'ap-groups': [{ 'ap-group': 'g', radio: null }], mme_ip: 1 };
    expect(toCamelCase(sent)).toEqual({ apGroups: [{ apGroup: 'g', radio: null }], mme_ip: 1 });
    const edited = { displayName: 'x', _parent: {}, submit: () => undefined, tag: ['a-b'] };
    expect(toHyphen(edited)).toEqual({ 'display-name': 'x', tag: ['a-b'] });
    expect(edited.displayName).toBe('x');
  });
});
