/*
 * Checks when a level counts as met and how a fee discount is worked out. The metrics pass through
 * the feature filter first, as in the app, so the status of futures affects the result.
 */
import type { VipMembership } from './api/vipMembership';
import {
  getFeeDiscount,
  VipMembershipMetric,
  vipLevelIsMet,
  vipMembershipAvailableMetrics,
} from './vipMetrics';

const trading = (minVolumeTarget: string) => ({ makerFee: '0', minVolumeTarget, takerFee: '0' });
const level: VipMembership = {
  tier: 1,
  balanceTarget: '100',
  cryptoLendingTarget: null,
  futures: trading('50'),
  spot: trading('10'),
};

// A disabled futures feature still counts, a hidden one doesn't: with spot at 0 of 10, only the
// futures volume can meet the level.
test.each([
  ['100', '10', '0', 'enabled', true],
  ['99.99', '10', '50', 'enabled', false],
  ['100', '9', '49', 'enabled', false],
  ['100', '0', '50', 'disabled', true],
  ['100', '0', '50', 'hidden', false],
] as const)(
  'balance %s, spot %s, futures %s (%s) meets the level: %s',
  (balance, spot, futures, status, isMet) => {
    const metrics = vipMembershipAvailableMetrics(Object.values(VipMembershipMetric), {
      earn: 'enabled',
      futures: status,
    });
    // The large lending total must not help, since the level has no lending target.
    const info = {
      balance,
      cryptoLendingTotal: '999',
      futures: { volume: futures },
      spot: { volume: spot },
      volume: '0',
    };
    expect(vipLevelIsMet(metrics, info, level)).toBe(isMet);
  },
);

test.each([
  ['0.08', '0.1', '20'],
  ['0.12', '0.1', '-20'],
  ['0.1', '0.00', '0'],
])('a fee of %s against %s saves %s %%', (fee, base, percent) => {
  expect(getFeeDiscount(fee, base)).toBe(percent);
});
