/*
 * Fills a new instance of each query class named in the table with some fields and compares the
 * whole record that toActionArgument makes of it, so a field sent by mistake fails as well as one
 * left out.
 */
import * as queries from './report-queries';

/**
 * The times are absent because they are left unset, while recordsPerPage and page are expected
 * even at 0.
 */
const BASIC = { recordsPerPage: 0, page: 0, granularity: 'fifteen_minute', reportType: 'full' };
const COMMON = { ...BASIC, radio: 'All' };

it.each<[keyof typeof queries, object, object]>([
  ['CommonQuery', {}, COMMON],
  ['CommonQuery', { venues: ['hall', 'shop'], wlans: ['staff'] }, { ...COMMON, venues: 'hall shop', wlans: 'staff' }],
  [
    'CommonQuery',
    { radio: queries.RadioEnum._2_4G, granularity: 3 },
    { ...COMMON, radio: '2.4G', granularity: 'hour' },
  ],
  ['CommonQuery', { granularity: 'minute' }, { ...COMMON, granularity: 'minute' }],
  ['CommonPieQuery', { reportType: queries.ReportTypeFullEnum.pieChart }, { ...COMMON, reportType: 'pie-chart' }],
  ['SessionInventoryQuery', { macAddress: '02:C1', criteriaValue: '' }, { ...COMMON, clientMacAddress: '02:C1' }],
  ['TopClientsQuery', { percent: 0 }, COMMON],
  ['TopClientsQuery', { percent: 20 }, { ...COMMON, percentFrom: 20 }],
  ['SessionDurationQuery', { minDuration: 5, maxDuration: 9 }, { ...COMMON, minDuration: 5, maxDuration: 9 }],
  ['SessionBytesTransferredQuery', { trafficVolumeThreshold: 500 }, { ...COMMON, minDuration: 500 }],
  ['NumberOfUniqueClientsQuery', { sessionType: 1 }, { ...BASIC, sessionType: 'authenticated' }],
  ['ApRebootQuery', { venues: ['hall'], topAps: 3 }, { ...BASIC, venues: 'hall', topAps: 3 }],
  ['TopApTopologyChangeQuery', { topologyChangeEvents: [] }, BASIC],
  ['AvcQuery', { metric: 'traffic', topBy: 'clients' }, { ...BASIC, metric: 'traffic', topBy: 'clients' }],
  ['ClientFingerprintQuery', { metric: 'traffic', topBy: 'clients' }, COMMON],
])('%s with %j is sent as the service knows it', (name, fields, argument) => {
  // The module exports enums too, so the cast tells the compiler that the name stands for a class
  // without constructor arguments.
  const query = new (queries[name] as typeof queries.BasicQuery)();
  expect(Object.assign(query, fields).toActionArgument()).toEqual(argument);
});
