/*
 * Table-driven checks of the functions that turn a strategy, an order or a signal into shown
 * figures, and of the enumeration reading and picture sharing beside them. Strategy cases lay a
 * few changes over one shared fixture, so each row holds only what decides its result. Titles are
 * compared by the last part of their translation key, which keeps the cases free of any language.
 */
import type { Translator } from '#/shared/localization/t';
import type { CognaraStrategyState } from './api/cognaraEnums';
import { cognaraEnumsRead } from './api/cognaraRequest';
import type { CognaraOrder, CognaraSignal, CognaraStrategy } from './api/cognaraStrategies';
import { cognaraShareImageBody, cognaraShareLink } from './cognaraShare';
import {
  cognaraCapitalFigure,
  cognaraOrderPrice,
  cognaraOrderProtection,
  cognaraPnlFigures,
  cognaraSignalPrice,
  cognaraStrategyView,
} from './cognaraStrategy';

/**
 * Gives back the end of the key: 'cognara.strategy.pnl' becomes 'pnl'.
 */
const t = ((key: string) => key.split('.').at(-1)) as Translator;
/**
 * The total of 7 and the realised 5 differ on purpose, so an amount alone tells which of the two
 * was picked.
 */
const strategy = {
  activatedAt: 1,
  leverage: 2,
  markets: ['BTC_PERP'],
  name: ' … ',
  pnlAmount: '7',
  realizedPnlAmount: '5',
  state: 'active',
  stoppedAt: null,
} as CognaraStrategy;

/**
 * A state that the app has no entry for; the cast is what lets it past the type.
 */
const unknownState = 'paused' as CognaraStrategyState;

// Row three shows that an end outranks a degraded flag, and row four that a missing total gives
// way to the realised amount. An unknown state counts as live until stoppedAt is set.
test.each<[Partial<CognaraStrategy>, string, string, string]>([
  [{}, '7', 'pnl', 'position'],
  [{ degraded: true }, '5', 'realisedPnl', 'degraded'],
  [{ degraded: true, state: 'stopped' }, '7', 'realisedPnl', 'stopped'],
  [{ pnlAmount: null, state: 'failed' }, '5', 'realisedPnl', 'stopped'],
  [{ state: unknownState }, '7', 'pnl', 'position'],
  [{ state: unknownState, stoppedAt: 2 }, '7', 'realisedPnl', 'stopped'],
])(
  'a strategy %j with a position shows %s as %s, in the view %s',
  (changes, amount, title, view) => {
    expect(cognaraPnlFigures({ ...strategy, ...changes }, t)).toMatchObject({ amount, title });
    expect(cognaraStrategyView({ ...strategy, ...changes }, true)).toBe(view);
  },
);

// A live strategy may show 0, but an ended one with no invested amount and 0 left shows nothing.
test.each([
  [{ allocatedCapital: '5', investedAmount: '3' }, '5', '3'],
  [{ allocatedCapital: '5' }, '5', '5'],
  [{ allocatedCapital: '0' }, '0', undefined],
])('of %j a strategy has %s, and had %s when it has ended', (told, has, had) => {
  expect(cognaraCapitalFigure({ ...strategy, ...told }, t).amount).toBe(has);
  expect(cognaraCapitalFigure({ ...strategy, ...told, state: 'stopped' }, t).amount).toBe(had);
});

test('an enumeration is read in whichever spelling, and a text stays as it is', () => {
  const rows = [{ content: 'Buy BTC', role: 'ASSISTANT' }, { verdict: 'EntryNear' }];
  expect(cognaraEnumsRead({ data: rows })).toEqual({
    data: [{ content: 'Buy BTC', role: 'assistant' }, { verdict: 'entry_near' }],
  });
});

// In the second row 200 / 2 = 100 replaces the trigger price of 90; with nothing dealt the trigger
// price stays. The order's own price of 1 must not appear, as each order has an activation.
test.each([
  ['buy', 'lte', '0', 'takeProfit', '90'],
  ['buy', 'gte', '2', 'stopLoss', '100'],
  ['sell', 'gte', '0', 'takeProfit', '90'],
  ['sell', 'unknown', '0', undefined, '90'],
])('a %s order on %s with %s dealt is a %s at %s', (side, condition, dealStock, kind, price) => {
  const order = {
    activation: { condition, price: '90' },
    dealMoney: '200',
    dealStock,
    price: '1',
    side,
  } as CognaraOrder;
  expect([cognaraOrderProtection(order), cognaraOrderPrice(order)]).toEqual([kind, price]);
});

// The skipped signal ignores its 2 dealt, and its price of 0 counts as no price.
test.each([
  ['executed', '2', '90', '100'],
  ['executed', '0', '90', '90'],
  ['skipped', '2', '0', undefined],
])('a signal %s with %s dealt and the price %s shows %s', (outcome, dealStock, price, shown) => {
  expect(
    cognaraSignalPrice({
      orderRefs: { dealMoney: '200', dealStock },
      outcome,
      price,
    } as CognaraSignal),
  ).toBe(shown);
});

// The strict comparison also fails on a pnl key that is present but undefined. The fixture's name
// has nothing but an ellipsis and spaces, and the market takes its place.
test('a shared picture names the amount only on request, and needs a result to show', () => {
  const url = cognaraShareLink('https://a', 'x &y');
  const options = { isPnlShown: false, orientation: 'square', pnl: { amount: '7', pct: '1' }, url };
  expect(cognaraShareImageBody(strategy, options)).toStrictEqual({
    endDate: '0',
    leverage: '2',
    market: 'BTC_PERP',
    name: 'BTC_PERP',
    orientation: 'square',
    percent: '1',
    startDate: '1',
    url: 'https://a/cognara/templates?referral=x%20%26y',
  });
  expect(cognaraShareImageBody(strategy, { ...options, isPnlShown: true })?.pnl).toBe('7');
  for (const state of ['activating', 'failed', 'stopped'] as const) {
    expect(cognaraShareImageBody({ ...strategy, state }, options)).toBeUndefined();
  }
});
