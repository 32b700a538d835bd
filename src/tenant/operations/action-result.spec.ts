/*
 * Checks the functions that turn a reply into what callers read: compileResult for names and
 * values, getValue for a single value, readAnswer for a whole reply. They are called directly,
 * without an instance or any set-up.
 */
import { compileResult, getValue, readAnswer } from './action-result';

describe('reading answers', () => {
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
    // The keys are camel-case paths of lists. Rows of alarm also get their alarmId as id, while
    // the empty text leaves the rows of statusChange without one. A path not named here, such as
    // alarm/source, becomes a single record.
    const result = compileResult(pairs, { alarm: 'alarmId', 'alarm/statusChange': '' });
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

  // Only the first text becomes a Date. The last one has 25 characters, as a date may have, but
  // does not read as one.
  it.each([
    ['2018-03-12T21:59:00.000+0000', new Date('2018-03-12T21:59:00Z')],
    ['2018-03-12T21:59:00.000Z', '2018-03-12T21:59:00.000Z'],
    ['2018-13-12T21:59:00+00:00', '2018-13-12T21:59:00+00:00'],
    ['The AP restarted 12 times', 'The AP restarted 12 times'],
    [0, 0],
  ])('takes %j for %j', (sent, value) => expect(getValue(sent)).toEqual(value));

  it('takes a page of records for their list, and converts dates in "output" at every depth', () => {
    const page = readAnswer({ 'page-records': [{ 'first-name': 'Eva' }], 'total-records': 0 });
    expect(page).toEqual(Object.assign([{ firstName: 'Eva' }], { totalRecords: 0 }));
    const date = '2018-03-12T21:59:00+00:00';
    expect(readAnswer({ output: { 'client-data': [{ 'last-seen': date }] } })).toEqual({
      clientData: [{ lastSeen: new Date(date) }],
    });
    // A bare list keeps its date as text, unlike the same date under "output" above.
    expect(readAnswer([{ 'creation-date': date }])).toEqual([{ creationDate: date }]);
  });
});
