/*
 * Checks the rules for single values of the wizard: passphrases, names, addresses and RADIUS
 * servers. Most tests run a table of texts through one check, or change a value step by step and
 * ask for its validity in between. Several pass a second object as the stored state, because a
 * value equal to the stored one is accepted even where it breaks the rule for new entries.
 */
import { isIpAddress } from '../../reference/ip-address';
import { AaaServers } from './aaa-servers';
import { isMme, isPlmnId, isSecurityGateway } from './lte-values';
import { NetworkNames } from './network-names';
import { PreSharedKey } from './pre-shared-key';

/**
 * Builds a table of the actual answers and compares it as a whole, so a failure shows all the
 * texts that were judged differently.
 */
const accepts = (isGood: (text: string) => boolean, texts: Record<string, boolean>) =>
  expect(Object.fromEntries(Object.keys(texts).map((text) => [text, isGood(text)]))).toEqual(texts);

it('a passphrase has 8 to 32 characters, a WEP key 26 digits', () => {
  // Takes the protocol first and returns the check for a passphrase, in the form accepts needs.
  // Each text gets a new PreSharedKey.
  const isGood = (selectedProtocolType: PreSharedKey['selectedProtocolType']) => (selectedPassphrase: string) =>
    Object.assign(new PreSharedKey(), { selectedPassphrase, selectedProtocolType }).isPassphraseValid();
  const key = '0123456789ABCDEFabcdef0123';
  accepts(isGood('WPA2-Personal'), {
    '1234567': false,
    '12345678': true,
    [' '.repeat(8)]: true,
    ['x'.repeat(32)]: true,
    ['x'.repeat(33)]: false,
    abcdefgé: true,
    abcdéfgh: false,
  });
  // The key has 26 digits. The others have 25, 27, and 26 with a g, which isn't hexadecimal.
  accepts(isGood('WEP'), { [key]: true, [key.slice(1)]: false, [`${key}0`]: false, [`${key.slice(1)}g`]: false });
  const generated = new PreSharedKey();
  generated.generateHexKey();
  expect(generated.selectedPassphrase).toMatch(/^[0-9a-f]{26}$/);
});

it('what is stored needs no check, until it is changed', () => {
  // 40 characters are more than the 32 allowed, so this passes only for being the same as the
  // stored one.
  const long = { selectedPassphrase: 'x'.repeat(40) };
  const [stored, typed] = [Object.assign(new PreSharedKey(), long), Object.assign(new PreSharedKey(), long)];
  expect(typed.isPassphraseValid(stored)).toBe(true);
  // The passphrase is unchanged, but with another protocol it no longer counts as stored and is
  // checked again.
  typed.selectedProtocolType = 'WEP';
  expect(typed.isPassphraseValid(stored)).toBe(false);

  const [old, names] = [new NetworkNames(), new NetworkNames()];
  old.selectedNetworkName = names.selectedNetworkName = 'A';
  expect(names.isSelectedNetworkNameValid(old)).toBe(true);
  names.setNetworkSsidHandler();
  // Compared with the old SSID, which is 'A' because it follows the name. 'B' differs, so it is
  // checked and refused.
  names.selectedNetworkSsid = 'B';
  expect(names.isSelectedNetworkNameValid(old)).toBe(false);
});

it('an SSID of its own begins as the name, and then goes its own way', () => {
  const names = new NetworkNames();
  names.selectedNetworkName = 'Garden';
  names.setNetworkSsidHandler();
  // The SSID was copied when it was separated, so renaming the network leaves it at Garden.
  names.selectedNetworkName = 'Roses';
  expect(names.selectedNetworkSsid).toBe('Garden');
  // A second call joins the two again, and the SSID follows the name.
  names.setNetworkSsidHandler();
  expect(names.selectedNetworkSsid).toBe('Roses');
});

it('knows addresses and numbers', () => {
  // Leading zeros are allowed, and the whole text has to be an address.
  accepts(isIpAddress, { '10.0.0.1': true, '010.001.1.1': true, '192.168.1.256': false, 'gw 10.0.0.1': false });
  accepts((value) => isMme({ value }), {
    'mme-1.core.lab': true,
    '10.0.0.1': true,
    'Mme.core.lab': false,
    'mme.core.l': false,
    'a.b.c.lab': false,
    '10.0.0.256': false,
  });
  accepts((value) => isSecurityGateway({ value }), { '10.0.0.1': true, 'gw 10.0.0.1': false, 'gw.core.lab': false });
  // Five or six digits.
  accepts(isPlmnId, { '3100': false, '31001': true, '310011': true, '3100111': false, '3100a': false });
});

describe('RADIUS servers', () => {
  // A new set with one complete server, at the default port 1812. Also used as the stored state
  // below.
  const typed = () => {
    const servers = new AaaServers();
    const { authRadiusServerConfig: service } = servers;
    Object.assign(service.priRadiusServer, { ipAddress: '10.0.0.1', sharedSecret: 'oak' });
    return { servers, service };
  };

  it('are complete, and two different ones', () => {
    const { servers, service } = typed();
    expect(servers.isValid()).toBe(true);
    service.addSecondaryServer();
    expect(servers.isValid()).toBe(false);
    // The same address and port as the first. That one port is text and the other a number makes
    // no difference.
    Object.assign(service.secRadiusServer, { ipAddress: '10.0.0.1', port: '1812', sharedSecret: 'elm' });
    expect(servers.isValid()).toBe(false);
    // The same address at another port counts as a different server.
    service.secRadiusServer.port = '1814';
    expect(servers.isValid()).toBe(true);
    service.priRadiusServer.sharedSecret = 'o ak';
    expect(servers.isValid()).toBe(false);
  });

  it('have accounting that begins anew when it is turned on again', () => {
    const { servers } = typed();
    servers.isAccountingServerEnabled = true;
    // The stored set has no accounting, so the empty server gets no exemption.
    expect(servers.isValid(typed().servers)).toBe(false);
    Object.assign(servers.accRadiusServerConfig.priRadiusServer, { ipAddress: '10.0.0.3', port: 9 });
    servers.turnAccountingOff();
    expect(servers.isValid()).toBe(true);
    expect(servers.accRadiusServerConfig.servers.primary).toEqual({ ipAddress: '', port: 1813, sharedSecret: '' });
  });

  it('have ports from 1 to 65534, but for that of the other service', () => {
    const { service } = typed();
    const server = service.priRadiusServer;
    // Returns the message and the port as it is after the call. An empty field is left alone; a
    // bad port goes back to 1812.
    const type = (port: string) => {
      server.port = port;
      return [service.takeBackPort(server), server.port];
    };
    expect(['', '0', '-', '1', '65534', '65535', '1813'].map(type)).toEqual([
      [undefined, ''],
      ['VALUE_SHOULD_BE_AT_LEAST_ONE', 1812],
      ['VALUE_SHOULD_BE_AT_LEAST_ONE', 1812],
      [undefined, '1'],
      [undefined, '65534'],
      ['VALUE_SHOULD_NOT_EXCEED', 1812],
      [undefined, '1813'],
    ]);
    const stored = typed().service;
    stored.priRadiusServer.port = 1813;
    // The port is still '1813' from the last entry above. It may stay where it is stored like
    // that, and goes back to 1812 otherwise.
    expect([service.takeBackReservedPorts(stored), server.port]).toEqual([false, '1813']);
    expect([service.takeBackReservedPorts(), server.port]).toEqual([true, 1812]);
  });
});
