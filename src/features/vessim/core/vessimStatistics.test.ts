/*
 * Pins down the arithmetic of the reward cycle with tables of cases: where a cycle starts, how far
 * it has run, and what it will pay.
 */
import { DURATION_DAY as DAY } from '#/shared/time/duration';
import {
  vessimStatisticsCycle,
  vessimStatisticsCycleAnchor,
  vessimStatisticsNextRewardAmount,
} from './vessimStatistics';

// The inputs are in seconds and the expected anchors in milliseconds. Level 0 has no anchor even
// with both instants known.
test.each([
  [0, 10, 20, undefined],
  [2, null, null, undefined],
  [2, 10, null, 10_000],
  [2, 10, 20, 20_000],
  [2, 30, 20, 30_000],
])('level %s, held since %s, claimed at %s', (holdLevel, holdingSince, lastClaimedAt, anchor) => {
  const found = vessimStatisticsCycleAnchor({ holdingSince, holdLevel, lastClaimedAt });
  expect(found?.getTime()).toBe(anchor);
});

// The second case lies exactly half a step in and rounds up to 0.0001. One millisecond before the
// end, progress already reads 1 while the cycle still ends on day 30; at day 30 exactly a new one
// begins.
test.each([
  [-DAY, 0, 30],
  [(30 * DAY) / 20_000, 0.0001, 30],
  [20 * DAY, 0.6667, 30],
  [30 * DAY - 1, 1, 30],
  [30 * DAY, 0, 60],
  [45 * DAY, 0.5, 60],
])('after %s ms the cycle stands at %s and ends on day %s', (elapsed, progress, day) => {
  expect(vessimStatisticsCycle(new Date(5), elapsed)).toMatchObject({
    nextRewardAt: new Date(5 + day * DAY),
    progress,
  });
});

// The first case is (1000 + 10) × 1.5 / 100 = 15.15.
test.each([
  [1, '1000', '15.15'],
  [0, '1000', undefined],
  [2, '1000', undefined],
  [1, 'many', undefined],
])('level %s holding %s earns %s next', (holdLevel, holdAmount, reward) => {
  const detail = { claimableReward: '10', holdAmount, holdLevel };
  const overview = { rates: [{ level: 1, percentage: '1.5' }] };
  expect(vessimStatisticsNextRewardAmount(detail, overview)?.toFixed()).toBe(reward);
});
