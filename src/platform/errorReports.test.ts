/** @jest-environment node */
import { testExchangeStart } from '../../exchange/testExchange';
import { errorReportsMake } from './errorReports';

const AT = { function: 'pay', filename: 'https://x.test/app.js', lineno: 12, colno: 34 };

test.each([
  [
    'Chrome',
    'TypeError: No\n    at pay (https://x.test/app.js:12:34)\n    at https://x.test/?code=7:1:2',
  ],
  ['Safari', 'pay@https://x.test/app.js:12:34\nforEach@[native code]\nhttps://x.test/?code=7:1:2'],
])('the service takes a report from %s, without what an address says', async (_, stack) => {
  const { control, url } = await testExchangeStart();
  // The path splits at its last slash into `/error-reports` and project `1`, which gives the
  // envelope path awaited below.
  const reports = errorReportsMake({
    dsn: `${url.replace('//', '//development@')}/error-reports/1`,
    release: '1.2.3',
  });
  reports.userSet('u1');
  const extra: Record<string, unknown> = { routeName: 'Home' };
  // The event becomes text before `report` returns, so the loop put into `extra` afterwards
  // affects the second report only.
  const id = reports.report(Object.assign(new TypeError('No'), { stack }), extra);
  // What JSON can't write doesn't keep the error itself from being told.
  extra.self = extra;
  reports.report('No', extra);

  const path = '/error-reports/api/1/envelope/';
  const sent = async () => control('requests', { path });
  // `report` doesn't wait for its request, so the exchange is asked until both have arrived.
  while ((await sent()).length < 2) await new Promise((resolve) => setTimeout(resolve, 20));
  expect((await sent()).map(({ status }) => status)).toEqual([200, 200]);
  const event = JSON.parse(String((await sent())[0]!.body).split('\n')[2]!);
  expect(event).toMatchObject({
    event_id: id,
    release: '1.2.3',
    user: { id: 'u1' },
    extra: { routeName: 'Home' },
  });
  const [error] = event.exception.values;
  expect(error).toMatchObject({ type: 'TypeError', value: 'No' });
  expect(error.stacktrace.frames).toEqual([
    { function: '?', filename: 'https://x.test/', lineno: 1, colno: 2 },
    AT,
  ]);
});
