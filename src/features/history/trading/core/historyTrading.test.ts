/*
 * Checks two calculations of the trading history: how a price change is worked out and when an
 * unusable base price is reported, and which days conversions cover by default. The default range
 * is compared both with expected dates and with the bounds that dateRangeBounds gives for 30 days,
 * in a zone with daylight saving, so the two have to agree where a day isn't 24 hours long.
 */
import { runInThisContext } from 'node:vm';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { dateAlignToEndOf } from '#/shared/time/dateAlign';
import { dateRangeBounds } from '#/shared/time/dateRangeBounds';
import { DURATION_DAY, DURATION_HOUR } from '#/shared/time/duration';
import { TimeUnit } from '#/shared/time/TimeUnit';
import { historyConvertDateRangeDefault } from './historyConvertDateRangeDefault';
import { historyPositionPriceDelta } from './historyPositionPriceDelta';

// Automocked, so captureException just records its calls and the table below can count them.
jest.mock('#/shared/capture/core/captureRuntime');

// Without this the count of reports would add up from row to row.
afterEach(() => jest.clearAllMocks());

// From 100 to 90 is -10, which is -10 % of 100. A base of 0 can't be divided by, so both results
// are 0 and one report is expected.
test.each([
  ['100', '90', '-10', '-10', 0],
  ['0', '90', '0', '0', 1],
  ['', '90', '0', '0', 1],
])('from %p to %p the price changes by %p, %p %%', (basePrice, price, value, percent, reports) => {
  const delta = historyPositionPriceDelta({ basePrice, price });
  expect([delta.value.toFixed(), delta.percent.toFixed()]).toEqual([value, percent]);
  expect(captureException).toHaveBeenCalledTimes(reports);
});

describe('where the clocks change', () => {
  // May be undefined; zoneSet then falls back to UTC when the zone is put back.
  const zone = process.env.TZ;
  // The tests' own `process` is a copy, which the clock doesn't follow.
  const zoneSet = (name = 'UTC') => runInThisContext(`process.env.TZ = '${name}'`);
  beforeAll(() => zoneSet('Europe/Kyiv'));
  afterAll(() => zoneSet(zone));

  test.each([
    ['2027-03-08', '2027-04-06'],
    ['2027-06-01', '2027-06-30'],
    ['2027-10-12', '2027-11-10'],
    ['2027-10-02', '2027-10-31'],
  ])('conversions are listed, and can be chosen, for 30 days: %s to %s', (from, to) => {
    const [first, last] = [new Date(`${from}T00:00`), new Date(`${to}T00:00`)];
    // Thirteen hours after midnight stays well inside the last day, even if the clock moves by an
    // hour that night.
    jest.useFakeTimers({ now: last.getTime() + 13 * DURATION_HOUR });
    const range = historyConvertDateRangeDefault();
    const endOf = (date: Date) => dateAlignToEndOf(new Date(date), TimeUnit.Day);
    expect(range).toEqual({ from: first, to: endOf(last) });

    const max = 30 * DURATION_DAY;
    // Both ends count towards the 30 days: 1 June allows up to 30 June and, on the next line, 30
    // June allows back to 1 June.
    expect(dateRangeBounds({ from: first, to: endOf(first) }, max, {}).dateMax).toEqual(range.to);
    expect(dateRangeBounds({ from: last, to: endOf(last) }, max, {}).dateMin).toEqual(first);
  });
});
