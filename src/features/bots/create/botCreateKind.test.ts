/*
 * Checks the rules of the two kinds of bot and the choice of reinvesting without rendering
 * anything. Form values go through the schema, the preview parameters, the order with its
 * confirmation rows and the chart lines, and each result is compared with plain data. The tests
 * share one query client, filled with a balance of 100 USDT beforehand and cleared at the end. A
 * test that changes this balance has to put it back for those after it.
 */
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { themeLight } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { BotSpotDcaAiStrategy } from '../core/api/botSpotDca';
import type { BotSpotGridAiStrategy } from '../core/api/botSpotGrid';
import type { BotConfirmRow } from '../form/botConfirmRows';
import type { BotFormValues } from '../form/botForm';
import { reinvestChosen } from '../form/botReinvest';
import { SPOT_DCA_CREATE as DCA } from './spotDcaCreate';
import { SPOT_GRID_CREATE as GRID } from './spotGridCreate';

const market = marketMetaGuess('BTC_USDT');
/**
 * The smallest manual form, which RANGE and ORDERS extend to a complete grid and a complete DCA
 * form. Each case then changes only the fields it is about.
 */
const MANUAL = { market: 'BTC_USDT', reinvestType: 'off', strategyType: 'manual' } as const;
/**
 * The amount equals the whole balance on purpose: 100 of 100 still passes, so the case just above
 * it tests the exact limit.
 */
const RANGE = { ...MANUAL, amount: '100', maxPrice: '200', minPrice: '100', ordersQuantity: '10' };
const ORDERS = { ...MANUAL, initialOrder: '10', takeProfit: '1' };

/**
 * Leaves out the hidden rows. Comparing the result with toEqual thus also proves that no further
 * row is visible.
 */
const shown = (rows: BotConfirmRow[]) =>
  Object.fromEntries(rows.filter(({ visible }) => visible).map(({ key, text }) => [key, text]));

beforeAll(() => queryClient.setQueryData(balanceMainQuery().queryKey, { USDT: { amount: '100' } }));
afterAll(() => queryClient.clear());

// An upper price of 100.0 equals the lower price of 100 although the texts differ, so prices have
// to be compared as numbers. The amount of 100.000000000000001 would round to 100 as a JavaScript
// number, so that case needs exact decimals. An AI grid passes with little more than an amount, as
// range and orders come from the proposal. DCA needs a safety order amount once safety orders are
// asked for.
test.each<[typeof GRID | typeof DCA, BotFormValues, Record<string, string>]>([
  [GRID, RANGE, {}],
  [GRID, { ...RANGE, maxPrice: '100.0' }, { maxPrice: 'validation.invalidPriceRange' }],
  [GRID, { ...RANGE, ordersQuantity: '2.5' }, { ordersQuantity: 'bots.validation.mustBeNumber' }],
  [
    GRID,
    { ...RANGE, ordersQuantity: '0' },
    { ordersQuantity: 'bots.validation.cannotBeEmptyOrZero' },
  ],
  [GRID, { ...RANGE, amount: '100.000000000000001' }, { amount: 'validation.notEnoughBalance' }],
  [GRID, { amount: '5', market: 'BTC_USDT', strategyType: 'ai' }, {}],
  [DCA, ORDERS, {}],
  [
    DCA,
    { ...ORDERS, maxSafetyOrders: '3', priceSteps: '1' },
    { safetyOrder: 'bots.validation.cannotBeEmptyOrZero' },
  ],
])('faults of a form, case %#', (kind, values, faults) => {
  // A valid form has no error and gives an empty list. The pairs are compared as a list, so an
  // additional fault would fail the case too.
  const issues = kind.schemaMake(true).safeParse(values).error?.issues ?? [];
  expect(issues.map(({ message, path }) => [path[0], message])).toEqual(
    Object.entries(faults).map(([field, key]) => [field, t(key)]),
  );
});

test('as long as the balance isn’t known, no amount is above it', () => {
  // The balance is kept aside and written back at the end, because the other tests read it from
  // the same client.
  const balances = queryClient.getQueryData(balanceMainQuery().queryKey);
  queryClient.clear();
  expect(GRID.schemaMake(true).safeParse(RANGE).success).toBe(true);
  queryClient.setQueryData(balanceMainQuery().queryKey, balances);
});

test('a proposed grid ignores the typed range, keeps the guards and grows at both ends', () => {
  const strategy = {
    maxPrice: '300',
    maxProfit: '0.029',
    minPrice: '250',
    minProfit: '0.007',
    ordersQuantity: 7,
  } as BotSpotGridAiStrategy;
  // The typed range of 100 to 200 and the direction "up" both conflict with what is expected
  // below, which shows that neither reaches the order.
  const values: BotFormValues = {
    ...RANGE,
    directionType: 'up',
    reinvestType: 'expand_range',
    stopLoss: '90',
    strategyType: 'ai',
    takeProfit: '',
  };
  // In the AI tab there is nothing to preview before a proposal exists.
  expect(GRID.previewParams(values, true)).toBeUndefined();
  const request = GRID.previewParams(values, true, strategy)!;
  const { body, rows } = GRID.orderMake({ market, preview: {}, request, strategy, values });
  // The strict comparison also fails on keys that are present but undefined. The empty take profit
  // must therefore be absent from the body, while the stop loss of 90 stays.
  expect(body).toStrictEqual({
    amount: '100',
    creationType: 'ai',
    market: 'BTC_USDT',
    maxPrice: '300',
    minPrice: '250',
    ordersQuantity: 7,
    reinvest: { direction: 'both', mode: 'expand_range' },
    stopLoss: '90',
    type: 'spot_grid',
  });
  // Profits arrive as fractions and are shown in percent: 0.007 and 0.029 become 0.7-2.9%.
  expect(shown(rows)).toEqual({
    assets: 'BTC/USDT',
    direction: t('bots.spotGrid.increasingModal.both.title'),
    gridQuantity: '7',
    investedAmount: '100 USDT',
    priceRange: '250-300',
    profitPerGrid: '0.7-2.9%',
    reinvestMode: t('bots.spotGrid.reinvestModal.expand_range.title'),
    stopLoss: '90 USDT',
  });
});

test('a proposed DCA bot goes out in percent and whole numbers, for the preview’s investment', () => {
  const strategy = {
    amountMultiplier: '1.5',
    initialOrderAmount: '20',
    market: 'BTC_USDT',
    orderMultiplier: '1',
    priceStep: '0.07',
    safetyOrderAmount: '30',
    safetyOrders: 2,
    takeProfit: '0.029',
  } as BotSpotDcaAiStrategy;
  // The typed first order of 10 gives way to the proposed 20, whereas both stop fields are the
  // user's and remain. The amount of 99 is there to show that it isn't used.
  const values: BotFormValues = { ...ORDERS, amount: '99', stopExecution: '3', stopLoss: '20' };
  // Two safety orders with an amount of 0 can't make a request, so there are no parameters.
  expect(DCA.previewParams(values, true, { ...strategy, safetyOrderAmount: '0' })).toBeUndefined();
  const request = DCA.previewParams(values, true, strategy)!;
  const preview = { investmentAmount: '95' };
  const { body, rows } = DCA.orderMake({ market, preview, request, strategy, values });
  // Fractions turn into percent, 0.07 into 7 and 0.029 into 2.9, and the typed "3" goes out as a
  // number. Only the listed fields are compared.
  expect(body).toMatchObject({
    initialOrder: '20',
    maxSafetyOrders: 2,
    priceSteps: '7',
    reinvest: null,
    stopExecution: 3,
    stopLoss: '20',
    takeProfit: '2.9',
  });
  expect(shown(rows)).toMatchObject({
    investedAmount: '95 USDT',
    stopLoss: '-20%',
    takeProfit: '2.9%',
  });
});

// With no choice made, the proposal's mode applies. An "off" from the user wins over it, but an
// "off" marked as proposed doesn't count as the user's and yields to the new proposal.
test.each<[BotFormValues, object]>([
  [{}, { direction: 'proportional', mode: 'reinvest_profit' }],
  [{ reinvestType: 'off' }, { mode: 'off' }],
  [
    { isReinvestProposed: true, reinvestType: 'off' },
    { direction: 'proportional', mode: 'reinvest_profit' },
  ],
])('a proposal decides on the profit until the user does: %j', (values, reinvest) => {
  const proposal = { reinvestMode: 'reinvest_profit' } as const;
  expect(reinvestChosen(values, 'spot_dca', proposal)).toEqual(reinvest);
  // If the proposal names no mode, each of the three cases ends in "off".
  expect(reinvestChosen(values, 'spot_dca', {})).toEqual({ mode: 'off' });
});

test('a grid’s lines take their colour from the side, but for its guards and its start', () => {
  const order = (type: 'grid' | 'initial' | 'sl' | 'tp') => ({ amount: '0.001', price: '5', type });
  const preview = {
    ask: [order('grid'), order('tp')],
    bid: [order('grid'), order('sl'), order('initial')],
  };
  // The lines come in the order of the asks and then the bids. Grid orders are red or green by
  // side, but the take profit among the asks has the buy colour, the stop loss among the bids the
  // sell colour, and the initial order is blue.
  const lines = GRID.previewLines(preview, 'BTC', themeLight);
  const { accentBlue, candleBuy, candleSell } = themeLight.color;
  const colors = [candleSell, candleBuy, candleBuy, candleSell, accentBlue];
  expect(lines.map(({ lineColor }) => lineColor)).toEqual(colors);
  // All five orders share one price and amount, and two of them the type as well, so an id has to
  // take in more than these to be unique.
  expect(new Set(lines.map(({ id }) => id)).size).toBe(lines.length);
  expect(lines[0]?.text).toMatch(/0\.001 BTC$/);
});
