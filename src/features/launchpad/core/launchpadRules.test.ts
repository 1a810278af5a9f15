/*
 * Checks the launchpad rules on votes, allocations and vesting with small tables of cases. The
 * amounts sit on or just past a limit, so a changed comparison or order of rules fails a named
 * case.
 */
import { Decimal } from '#/shared/other/decimal';
import type { LaunchpadProjectStatus } from './launchpadEnums';
import {
  launchpadAllocation,
  launchpadTakesVotes,
  sbtAdvantageApplies,
  vestingInfoOf,
  voteMax,
  voteProblem,
} from './launchpadRules';

/**
 * The limits differ so that each rule can be hit alone: 400.01 is under the maximum of 550 but
 * over the 400 left, and 300.56 is under both but over the balance.
 */
const LIMITS = {
  balance: '300.559',
  decimal: 2,
  maxAmount: new Decimal(550),
  minAmount: '10',
  realAllocation: new Decimal(400),
};

// Amounts equal to a limit pass, as 10 and 400 show. The number 0 is falsy and skips the step
// rule; the text "0" is truthy and gives a step of 1, which 10.5 breaks.
test.each([
  ['10', {}, undefined],
  ['', {}, 'min 10'],
  ['550.00000000000000001', {}, 'max 550'],
  ['400.01', {}, 'left 400'],
  ['400', { balance: '400' }, undefined],
  ['300.56', {}, 'balance 300.559'],
  ['10.255', {}, 'step 0.01'],
  ['10.5', { decimal: 0 }, undefined],
  ['10.5', { decimal: '0' }, 'step 1'],
  ['20', { realAllocation: new Decimal(0) }, 'exhausted 550'],
])('a vote of "%s" with %j: %s', (amount, limits, expected) => {
  // An allowed amount gives undefined, which `&&` passes on to match the expected undefined.
  const problem = voteProblem(amount, { ...LIMITS, ...limits });
  expect(problem && `${problem.rule} ${problem.limit}`).toBe(expected);
});

test('votes are taken while a project is active, and in a status that the app doesn’t know', () => {
  // "extended" isn't among the known statuses, hence the cast.
  const statuses = [
    'published',
    'active',
    'extended',
    'voted',
    'failed',
  ] as LaunchpadProjectStatus[];
  const taking = statuses.filter((status) => launchpadTakesVotes({ status }));
  expect(taking).toEqual(['active', 'extended']);
});

test('the largest vote keeps to the step', () => {
  // The balance of 300.559 is less than the 400 left, and it is cut, not rounded up: 300.56 would
  // exceed the balance.
  expect(voteMax(LIMITS).toFixed()).toBe('300.55');
});

test.each([
  ['5', '10', '550', false],
  ['10', '5', '550', true],
  ['7', '7', '535', true],
  [undefined, undefined, '500', false],
])('SBT %s and promotion %s allow %s', (sbt, promotionPercent, total, isSbt) => {
  // With 7 percent, 500 grows to 535 and a vote of 520 leaves 15. Without extra, 500 − 520 is
  // negative, so 0 is left.
  const own = { additionalAllocationPercent: sbt, promotionPercent, voteAmount: '520' };
  const allocation = launchpadAllocation({ allocation: '500', hold: '50', level: 1 }, own);
  expect(allocation.total.toFixed()).toBe(total);
  expect(allocation.left.toNumber()).toBe(Math.max(0, Number(total) - 520));
  expect(sbtAdvantageApplies(own)).toBe(isSbt);
});

test.each([
  [172_799, 'day'],
  [172_800, 'month'],
])('releases %d seconds apart come by the %s', (gap, vestingInterval) => {
  // The releases fall at 0, `gap` and twice `gap`. The later ones must sum to exactly "0.3", which
  // plain floating-point addition of 0.1 and 0.2 would miss.
  const vesting = ['99.7', '0.1', '0.2'].map((value, index) => ({ date: index * gap, value }));
  expect(vestingInfoOf(vesting)).toEqual({
    initialPercentage: '99.7',
    subsequentPercentage: '0.3',
    vestingCount: 2,
    vestingInterval,
    vestingStartDate: gap,
  });
});
