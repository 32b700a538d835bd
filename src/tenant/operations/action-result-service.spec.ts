/*
 * Pins down how replies of remote operations become records, lists and dates. The first tests call
 * compileResult and getValue directly, the later ones go through readAnswer, which chooses a way
 * of reading by the form of the reply. One instance serves them all, as the service keeps no state
 * between calls.
 */
import { ActionResultService } from './action-result-service';

describe('reading answers', () => {
  const results = new ActionResultService();

  it('builds records and lists from names and values', () => {
    const pairs = [
      { name: 'number-of-alarms', value: 2 },
      { name: 'alarm/alarm-id', value: 'a1' },
      { name: 'alarm/status-change/event-time', value: '2018-03-12T21:59:00+00:00' },
      { name: 'alarm/status-change/event-time', value: 'null' },
      { name: 'alarm/source/ap-name', value: 'Lobby' },
      { name: 'alarm/alarm-id', value: 'a2' },
      { name: 'alarm/alarm-id/text', value: 'stands below a plain value' },
    ];
    // The second event-time and the second alarm-id repeat a member of the current row, so each
    // opens a new one. The last pair is dropped, because alarmId already holds the text a2.
    const result = results.compileResult(pairs, { alarm: 'alarmId', 'alarm/statusChange': '' });
    expect(result).toEqual({
      numberOfAlarms: 2,
      alarm: [
        {
          id: 'a1',
          alarmId: 'a1',
          statusChange: [{ eventTime: new Date('2018-03-12T21:59:00Z') }, { eventTime: undefined }],
          source: { apName: 'Lobby' },
        },
        { id: 'a2', alarmId: 'a2' },
      ],
    });
  });

  // The texts have 28, 24, 25 and 25 characters. The second stays text by its length, the third
  // because month 13 gives no valid date, the fourth by the pattern.
  it.each([
    ['2018-03-12T21:59:00.000+0000', new Date('2018-03-12T21:59:00Z')],
    ['2018-03-12T21:59:00.000Z', '2018-03-12T21:59:00.000Z'],
    ['2018-13-12T21:59:00+00:00', '2018-13-12T21:59:00+00:00'],
    ['The AP restarted 12 times', 'The AP restarted 12 times'],
    [0, 0],
  ])('takes %j for %j', (sent, value) => expect(results.getValue(sent)).toEqual(value));

  it.each<[string, unknown]>([
    ['under "output"', { output: { event: [{ 'connected-ap-name': null }] } }],
    ['as names and values', [{ name: 'event/connected-ap-name', value: null }]],
    ['as it is', { event: [{ 'connected-ap-name': null }] }],
  ])('takes null for no value where the answer comes %s', (_form, reply) => {
    const { event } = results.readAnswer(reply, { event: '' }) as { event: { connectedApName?: string }[] };
    // The default fills in for undefined alone, so a null left in place would show here.
    expect(event.map(({ connectedApName = 'none' }) => connectedApName)).toEqual(['none']);
  });

  it('takes a page of records for their list, and converts dates in "output" at every depth', () => {
    const sent = { 'page-records': [{ 'first-name': 'Eva' }], 'total-records': 0 };
    const page = Object.assign([{ firstName: 'Eva' }], { totalRecords: 0 });
    expect([results.readAnswer(sent), results.readAnswer({ output: sent })]).toEqual([page, page]);
    const date = '2018-03-12T21:59:00+00:00';
    expect(results.readAnswer({ output: { 'client-data': [{ 'last-seen': date }] } })).toEqual({
      clientData: [{ lastSeen: new Date(date) }],
    });
    // Without "output" only null is replaced, so the date stays text.
    expect(results.readAnswer([{ 'creation-date': date }])).toEqual([{ creationDate: date }]);
  });
});
