/*
 * Checks how LiveState changes with time, on the demo world and with a clock that moves only when
 * a test advances it. Every test sets up its demo through startDemo and reads states through the
 * same methods as the simulator, so due changes are worked out at the moment of reading. The
 * expected totals come from the demo data: 57 connected clients, five of them on the first lobby
 * AP. A change to that layout therefore changes the numbers here.
 */
import { describe, expect, it } from 'vitest';

import { callDemo } from '../testing/demo-caller';

const LOBBY_AP_1 = '501700001001';
const RECEPTION_PC = '02:C1:00:00:00:02';

function startDemo() {
  const { live, world } = callDemo();
  return {
    live,
    // In seconds, whereas LiveState reckons in milliseconds.
    wait: (seconds: number) => world.clock.advance(seconds),
    status: (serial: string) => live.apStatus(live.aps.get(serial)!),
    connected: () => live.connectedClients().length,
    isConnected: (mac: string) => live.connectedClients().some((client) => client.mac === mac),
  };
}

describe('LiveState', () => {
  it('lets a new AP and a rebooted one become operational by the clock alone', () => {
    const { live, wait, status } = startDemo();
    live.addAp('501700001046', 'Main_Hall_v01');
    live.rebootAp(LOBBY_AP_1);
    expect([status('501700001046'), status(LOBBY_AP_1)]).toEqual(['1001', '4001']);
    // Set-up takes 5 seconds and a reboot 10, so after 6 only the new AP is up; the 5 seconds
    // below bring the total to 11.
    wait(6);
    expect([status('501700001046'), status(LOBBY_AP_1)]).toEqual(['2000', '4001']);
    wait(5);
    expect(status(LOBBY_AP_1)).toBe('2000');
  });

  it('takes the clients of a rebooting AP off, and brings back those who were there', () => {
    const { live, wait, connected } = startDemo();
    live.rebootAp(LOBBY_AP_1);
    expect(connected()).toBe(52);
    // The clients return 4 seconds after the AP, 14 seconds after the reboot began.
    wait(15);
    expect(connected()).toBe(57);
  });

  it('disconnects a client for the set time, or for good', () => {
    const { live, wait, isConnected } = startDemo();
    // Lower case on purpose: the lookup turns the address into capitals before it compares.
    live.disconnectClient(RECEPTION_PC.toLowerCase());
    expect(isConnected(RECEPTION_PC)).toBe(false);
    // Exactly the default of returnAfter, so this also pins down that the client is back at that
    // very moment.
    wait(4);
    expect(isConnected(RECEPTION_PC)).toBe(true);

    // With null no return is planned, so even an hour changes nothing until the client is
    // connected explicitly.
    live.returnAfter = null;
    live.disconnectClient(RECEPTION_PC);
    wait(3600);
    expect(isConnected(RECEPTION_PC)).toBe(false);
    expect(live.setClientConnected(RECEPTION_PC, true)).toBe(true);
    expect(isConnected(RECEPTION_PC)).toBe(true);
  });

  it('never brings a former client back by disconnecting it', () => {
    const { live, wait, connected } = startDemo();
    // Only a connected client is sent away with a time of return, so this call must leave a former
    // one untouched.
    live.disconnectClient('02:C2:00:00:00:01');
    wait(10);
    expect(connected()).toBe(57);
  });

  it('raises the alarm of a failing AP once, and again after it was cleared', () => {
    const { live, connected } = startDemo();
    // The filter on severity matters, because the demo already holds a minor alarm for this AP.
    const alarmsOf = (serial: string) =>
      live.alarms.filter(({ ap, severity }) => ap === serial && severity === 'critical');
    live.setApStatus(LOBBY_AP_1, '3004');
    // The second call finds an alarm with the same AP and text, and adds none.
    live.setApStatus(LOBBY_AP_1, '3004');
    expect(alarmsOf(LOBBY_AP_1)).toHaveLength(1);
    expect(connected()).toBe(52);

    live.clearAlarms(alarmsOf(LOBBY_AP_1).map(({ id }) => id));
    expect(alarmsOf(LOBBY_AP_1)).toHaveLength(0);
    live.setApStatus(LOBBY_AP_1, '3004');
    expect(alarmsOf(LOBBY_AP_1)).toHaveLength(1);
  });

  it('forgets a removed AP with its clients and alarms', () => {
    const { live, connected } = startDemo();
    live.removeAp(LOBBY_AP_1, 'Lobby-AP-1');
    expect(connected()).toBe(52);
    // The demo starts with seven alarms, one of them about this AP.
    expect(live.alarms).toHaveLength(6);
    expect(live.setApStatus(LOBBY_AP_1, '2000')).toBe(false);
  });

  it('ends the access of customer support after a week', () => {
    const { live, wait } = startDemo();
    expect(live.isSupportInvited).toBe(false);
    live.inviteSupport();
    wait(6 * 86_400);
    expect(live.isSupportInvited).toBe(true);
    // Completes seven days to the second; the permission holds only before that moment.
    wait(86_400);
    expect(live.isSupportInvited).toBe(false);
  });
});
