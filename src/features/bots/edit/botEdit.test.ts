/*
 * Checks the rules and request builders of the bot edit forms without rendering a screen. DCA
 * cases start from a partial bot turned into form values by the same default-value function the
 * forms use, then go through schema or builder. The grid increase case also writes to the shared
 * balance query, because its schema looks at the balance.
 */
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { t } from '#/shared/localization/t';
import type { BotSpotDcaDetails } from '../core/bot';
import { botSpotDcaDefaultValues, botSpotDcaParamsFromForm } from '../form/botForm';
import {
  botEditSpotDcaSchema,
  botSpotDcaEditParams,
  botSpotGridIncreaseInvestmentSchema,
  botSpotGridShouldWarnAboutReset,
} from './botEdit';

/**
 * The safety settings come last, so a case can override the base parameters. The cast allows a bot
 * with just the market and parameters that the default values need.
 */
function dcaValues(safety: Partial<BotSpotDcaDetails['parameters']>) {
  const parameters = { initialOrder: '10', orderMultiplier: '1', takeProfit: '2', ...safety };
  return botSpotDcaDefaultValues({ market: 'BTC_USDT', parameters } as BotSpotDcaDetails);
}

// The first case changes the text but not the number, as "100.0" equals "100", and its takeProfit
// is not among the compared fields. The other two change a bound and the count.
test.each([
  [{ minPrice: '100.0', takeProfit: '300' }, false],
  [{ minPrice: '101' }, true],
  [{ ordersQuantity: '11' }, true],
])('changing %j of a grid warns: %s', (change, warns) => {
  // The count is a number here and a string in the form values, so the comparison has to bridge
  // both types.
  const parameters = { maxPrice: '200', minPrice: '100', ordersQuantity: 10 };
  const values = { ...parameters, ordersQuantity: '10', ...change };
  expect(botSpotGridShouldWarnAboutReset(parameters, values)).toBe(warns);
});

// The strict comparison also proves what is absent: safetyOrder and amountMultiplier feed the
// preview parameters but must not appear in the edit request. The count arrives as the number 7.
test('a DCA edit previews with the bot’s multiplier, and sends what is empty as null', () => {
  const safety = {
    amountMultiplier: '1.5',
    maxSafetyOrders: 7,
    priceSteps: '1',
    safetyOrder: '20',
  };
  const values = dcaValues(safety);
  expect(botSpotDcaParamsFromForm(values)).toMatchObject(safety);
  expect(botSpotDcaEditParams('b', { ...values, orderMultiplier: '' })).toStrictEqual({
    id: 'b',
    maxSafetyOrders: 7,
    orderMultiplier: null,
    priceSteps: '1',
    reinvest: null,
    stopExecution: null,
    stopLoss: null,
    takeProfit: '2',
  });
});

// The string "0" is truthy, so the schema skips the step and count checks only because the default
// values turn a zero safety order into something falsy.
test('a DCA bot without safety orders can be edited', () => {
  const values = dcaValues({ maxSafetyOrders: 0, priceSteps: '0', safetyOrder: '0' });
  expect(botEditSpotDcaSchema.safeParse(values).success).toBe(true);
  expect(botSpotDcaEditParams('b', values)).not.toHaveProperty('maxSafetyOrders');
});

// One case for each check, in the schema's order. 0 fails as not positive, 5 is below 10, and 10
// is not below 10, so it gets as far as the balance.
test.each([
  ['0', undefined, 'bots.validation.cannotBeEmptyOrZero'],
  ['5', '10', 'bots.validation.amount.min'],
  ['10', '10', 'validation.notEnoughBalance'],
])('adding %s to a grid whose least is %s, without any money', (amount, minInvestAmount, key) => {
  // Empties the balances, so the last case fails for lack of USDT. In the earlier cases the single
  // expected issue shows that the first fault hides the balance one.
  queryUpdate(balanceMainQuery(), {});
  const values = { amount, minInvestAmount, ticker: 'USDT' };
  expect(botSpotGridIncreaseInvestmentSchema.safeParse(values).error?.issues).toMatchObject([
    { message: t(key, { value: '10 USDT' }) },
  ]);
});
