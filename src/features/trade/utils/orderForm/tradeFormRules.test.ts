/*
 * Checks `tradeFormFaults` for limit, market, stop-market and OCO orders: each row pairs entered
 * values with the faults expected by field, or with undefined when nothing is wrong.
 */
import type { TradeFormValues } from './TradeFormValues';
import { type TradeFormKind, tradeFormFaults } from './tradeFormRules';

/**
 * Has no fault by itself, so a row that overrides one field tests that field alone.
 */
const limit = { amount: '1', amountPercent: 0, price: '2', total: '2' };

test.each<[TradeFormKind, TradeFormValues, Record<string, string> | undefined]>([
  ['limit', { ...limit, stopLoss: '', takeProfit: '3' }, undefined],
  ['limit', { amountPercent: 0, price: ' ' }, { amount: 'r', price: 'r', total: 'r' }],
  ['limit', { ...limit, price: '1,5x' }, { price: 'validation.numeric' }],
  ['limit', { ...limit, stopLoss: '0' }, { stopLoss: 'validation.aboveZero' }],
  ['market', { amount: '1', amountPercent: 0 }, undefined],
  // What "Max." gives when there is nothing to trade.
  ['market', { amount: '0', amountPercent: 100 }, { amount: 'validation.aboveZero' }],
  ['stop_market', { amount: '1', amountPercent: 0 }, { activationPrice: 'r' }],
  ['oco', limit, { activationPrice: 'r', stopLimitPrice: 'r' }],
])('an order of the kind %s with %j', (type, values, faults) => {
  // Rows are shorthand: `{ price: 'r' }` stands for `{ price: ['validation.required'] }`, as the
  // function returns a list for each field.
  const expected =
    faults &&
    Object.fromEntries(
      Object.entries(faults).map(([name, text]) => [
        name,
        [text === 'r' ? 'validation.required' : text],
      ]),
    );
  expect(tradeFormFaults(type, values)).toEqual(expected);
});
