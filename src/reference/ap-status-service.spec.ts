import { APStatusService } from './ap-status-service';

describe('APStatusService', () => {
  const service = new APStatusService();

  it('finds a status by its code, as text or number', () => {
    expect(service.getStatus('2001')).toEqual({
      message: 'AP Operational - applying firmware',
      color: 'qx-icon-severity-cleared',
      icon: 'icon-ok',
      APStatusColor: 'green',
      statusMsg: 'Operational',
      statusMsgTab: 'Operational',
      statusMsgList: 'Operational - applying firmware',
    });
    expect(service.getStatus(3004)).toMatchObject({ statusMsg: 'Critical', statusMsgTab: 'Disconnected' });
  });

  it('tells an AP without a code from one with a code that it does not know', () => {
    expect(service.getStatus()).toEqual({
      message: 'Unknown',
      color: 'qx-icon-severity-attention',
      icon: 'icon-help',
      statusMsg: 'Offline',
      statusMsgTab: 'Unknown',
      statusMsgList: 'Unknown',
    });
    expect(service.getStatus(9999)).toEqual({
      message: 'STATUS UNKNOWN: 9999',
      color: 'qx-icon-severity-critical',
      icon: 'icon-error',
      statusMsg: 'Error',
    });
  });

  it('has a general state for every code of its table', () => {
    expect([...service.statuses.keys()].map((code) => service.getGeneralState(code))).toEqual([
      'offline',
      'offline',
      'connected',
      'connected',
      'connected',
      'error',
      'error',
      'error',
      'warning',
    ]);
  });
});
