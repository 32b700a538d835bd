/*
 * Checks the lookups against the service's real tables; the one instance can be shared because no
 * lookup changes it.
 */
import { APStatusService } from './ap-status-service';

describe('APStatusService', () => {
  const service = new APStatusService();

  it('finds a status by its code, as text or number', () => {
    expect(service.getStatus('2001')).toEqual({
      message: 'AP Operational - applying firmware',
      mark: 'green',
      statusMsg: 'Operational',
      statusMsgList: 'Operational - applying firmware',
    });
    expect(service.getStatus(3004)).toMatchObject({ statusMsg: 'Critical', statusMsgList: 'Disconnected from cloud' });
  });

  it('tells an AP without a code from one with a code that it does not know', () => {
    expect(service.getStatus()).toEqual({
      message: 'Unknown',
      mark: 'grey',
      statusMsg: 'Offline',
      statusMsgList: 'Unknown',
    });
    // Unlike a missing code, an unknown one gets no `statusMsgList`.
    expect(service.getStatus(9999)).toEqual({
      message: 'STATUS UNKNOWN: 9999',
      mark: 'grey',
      statusMsg: 'Error',
    });
  });

  it('has a general state and a mark for every code of its table', () => {
    // The codes come from `statuses` itself, in the order of insertion. A code added there but not
    // to the general states would read "undefined" here, and the fixed list makes any addition
    // show up.
    const looks = [...service.statuses].map(([code, { mark }]) => `${code} ${service.getGeneralState(code)} ${mark}`);
    expect(looks).toEqual([
      '1001 offline grey',
      '1007 offline grey',
      '2000 connected green',
      '2001 connected green',
      '2002 connected green',
      '3002 error red',
      '3003 error red',
      '3004 error red',
      '4001 warning yellow',
    ]);
  });
});
