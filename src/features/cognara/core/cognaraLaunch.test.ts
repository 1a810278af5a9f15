/*
 * Checks the path from a card to a launch: the leverage and budget it starts with, the problems of
 * a typed budget, and the estimate shown for them. The cases share one card, config and settings,
 * and change single fields of these, so an expected value follows from the fixtures unless its row
 * overrides them.
 */
import type { CognaraCard, CognaraEstimate } from './api/cognaraCards';
import type { CognaraConfig, CognaraSettings } from './api/cognaraSettings';
import {
  type CognaraLaunchEdit,
  cognaraBudgetProblem,
  cognaraEstimateMake,
  cognaraLaunchLimitsMake,
  cognaraLaunchValuesMake,
  cognaraRecommendedLeverage,
} from './cognaraLaunch';

const card = {
  id: 'a',
  leverage: 2,
  minCapital: '100',
  recommendedCapital: '150.0',
} as CognaraCard;
/**
 * The leverages are out of order on purpose of the sorting, and the limit of 5 leaves 2 and 5 to
 * choose from.
 */
const config = {
  allowedLeverages: [10, 2, 5],
  minAllocatedCapital: '50',
  riskMaxLeverage: { medium: 5 },
} as CognaraConfig;
const settings = { maxAllocatedCapital: '1000' } as CognaraSettings;

// Below the lowest allowed leverage the result is that lowest one, and with an empty list the
// card's own leverage stays. `effectiveMaxLeverage` takes precedence over the medium limit of 5.
test.each([
  [1, {}, 2],
  [4, {}, 2],
  [20, {}, 5],
  [20, { effectiveMaxLeverage: 10 }, 10],
  [20, { allowedLeverages: [] }, 20],
])('a card’s leverage %d with %j launches at %d', (leverage, changes, expected) => {
  expect(cognaraRecommendedLeverage({ ...config, ...changes }, { ...card, leverage })).toBe(
    expected,
  );
});

// "150" and "150.0" are the same amount, so that edit isn't custom. The last row's edit belongs to
// card b and is ignored as a whole.
test.each<[Partial<CognaraCard>, Partial<CognaraLaunchEdit>, object]>([
  [{}, {}, { budget: '150.0', isCustom: false }],
  [{ recommendedCapital: '50' }, {}, { budget: '100' }],
  [{ recommendedCapital: null }, {}, { budget: '1000' }],
  [{}, { budget: '150' }, { isCustom: false }],
  [{}, { isReinvest: true }, { isCustom: true }],
  [{}, { leverage: 10 }, { isCustom: true, leverage: 5 }],
  [
    {},
    { budget: '900', cardId: 'b', leverage: 5 },
    { budget: '150.0', isCustom: false, leverage: 2 },
  ],
])('a card %j with the edit %j gives %j', (changes, edit, expected) => {
  expect(
    cognaraLaunchValuesMake({ ...card, ...changes }, config, settings, { cardId: 'a', ...edit }),
  ).toMatchObject(expected);
});

// The floor is 100, the higher of the config's 50 and the card's 100, and both bounds are
// themselves allowed. An unknown balance raises no problem.
test.each([
  ['', '5000', 'belowFloor'],
  ['99.99', '5000', 'belowFloor'],
  ['100', '5000', undefined],
  ['1000', undefined, undefined],
  ['1000.01', '5000', 'aboveLimit'],
  ['1000', '999', 'balanceShort'],
])('the typed budget "%s" with a balance of %s has the problem %s', (budget, balance, problem) => {
  const edit = { budget, budgetInput: budget, cardId: 'a', isEditing: true };
  const values = cognaraLaunchValuesMake(card, config, settings, edit);
  expect(
    cognaraBudgetProblem(values, cognaraLaunchLimitsMake(card, config, settings, budget), balance),
  ).toBe(problem);
});

// An adverse move of 45 at leverage 2 reaches 90 but doesn't count, because 2 is the card's own
// leverage. A move of 30 at leverage 3 reaches 90 too, and does count.
test.each<[Partial<CognaraCard>, number, object]>([
  [{}, 2, { isLiquidationRisk: false, maxDrawdownPct: '-20', pnl: { value: '10' } }],
  [{ estimatedRoiPct: '-50' }, 2, { isLiquidationRisk: true, winRatePct: undefined }],
  [{ estimatedMaxDrawdownPct: '-50' }, 2, { isLiquidationRisk: true, maxDrawdownPct: '-90' }],
  [{ riskContext: { maxAdverseMovePct: '45' } }, 2, { isLiquidationRisk: false }],
  [{ riskContext: { maxAdverseMovePct: '30' } }, 3, { isLiquidationRisk: true }],
])('without a backtest, %j at leverage %d gives %j', (changes, leverage, expected) => {
  const figures = {
    ...card,
    estimatedMaxDrawdownPct: '10',
    estimatedRoiPct: '5',
    winRatePct: '60',
    ...changes,
  };
  expect(cognaraEstimateMake(figures, null, '100', leverage)).toMatchObject(expected);
});

test('a backtest is scaled to the budget, and promises no gain at a risk of liquidation', () => {
  const curve = [{ date: 1, value: '10110' }];
  const estimate = {
    curve,
    maxDrawdownPct: '3',
    pnlPct: '1.1',
    winRatePct: '60',
  } as CognaraEstimate;
  // The scale is 300.3 / 10000 = 0.03003, which turns 10110 into 303.6033. The gain is 1.1% of
  // 300.3.
  expect(cognaraEstimateMake(card, estimate, '300.3', 2)).toMatchObject({
    absolutePnl: '3.3033',
    curve: [{ value: '303.6033' }],
    maxDrawdownPct: '-3',
  });
  // `toBe` asks for the very same array, not for an equal copy.
  expect(cognaraEstimateMake(card, estimate, '', 2).curve).toBe(curve);
  const risky = cognaraEstimateMake(card, { ...estimate, liquidationRisk: true }, '100', 2);
  expect([risky.absolutePnl, risky.pnl.value, risky.winRatePct]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
});
