/*
 * Checks that series with different times are brought onto one axis and into one unit.
 */
import { miningPoolChartData } from './miningPoolChartOption';

const seriesOf = (miner: string, points: Record<number, string>) => ({
  miner,
  performance: Object.entries(points).map(([time, hashrate]) => ({ hashrate, time: Number(time) })),
});

test('all series share one time axis, and one unit that also fits the alert', () => {
  // The series with the later start comes first, so the times come out right only if they are
  // sorted.
  const all = [seriesOf('late', { 600: '5000' }), seriesOf('early', { 300: '7', 600: '8' })];
  expect(miningPoolChartData(all)).toEqual({
    series: [
      { hashrates: ['0', '5000'], miner: 'late' },
      { hashrates: ['7', '8'], miner: 'early' },
    ],
    times: [300, 600],
    unit: 'kh',
  });
  // An alert of 2 MH/s outweighs the highest point of 5 kH/s.
  expect(miningPoolChartData(all, '2000000').unit).toBe('mh');
});
