/*
 * Checks that periods start at midnight UTC and count today as their first day.
 */
import {
  type AnalyticsTimePeriod,
  analyticsTimePeriodToDateRange,
  analyticsTotalPnlQueryFrom,
} from './analyticsPeriods';

/**
 * The last second of a UTC day: in time zones east of UTC the next day has begun, so counting in
 * local time would show.
 */
const NOW = new Date('2025-12-31T23:59:59Z');

afterEach(() => jest.useRealTimers());

test.each<[AnalyticsTimePeriod, string]>([
  ['Today', '2025-12-31'],
  ['Week', '2025-12-25'],
  ['Month', '2025-12-02'],
  ['Year', '2025-01-01'],
])('%s begins on %s at midnight UTC and has no end', (timePeriod, day) => {
  jest.useFakeTimers({ now: NOW });
  // Must be ignored, as none of these periods is the custom one.
  const dateRange = { from: NOW, to: NOW };
  expect(analyticsTimePeriodToDateRange({ timePeriod, dateRange })).toEqual({
    from: new Date(day),
  });
});

test('the standard periods include today', () => {
  // For 1, 7, 30, 90, 180 and 365 days.
  const days = ['12-31', '12-25', '12-02', '10-03', '07-05', '01-01'];
  expect(analyticsTotalPnlQueryFrom(NOW)).toEqual(
    days.map((day) => Date.parse(`2025-${day}`) / 1000),
  );
});
