/*
 * Runs a table of orders through `tradeFormNeed` to check what each takes from the balance: the
 * amount itself, the amount times the highest price, or the cost by the order book.
 */
import { TradeFormSide } from '../../core/order/TradeFormSide';
import { TradeFormBboType, TradeFormOrderType } from '../../core/order/tradeOrderEnums';
import { tradeFormNeed } from './tradeFormFunds';

const { Buy, Sell } = TradeFormSide;
const { LimitSimple, Market, Oco } = TradeFormOrderType;
/**
 * The price of 7 must be ignored once a best price is chosen, or nine would need 63 rather than
 * "more".
 */
const best = (amount: string) => ({ amount, bboType: TradeFormBboType.Queue, price: '7' });

test.each([
  ['a sale takes the coin', Sell, LimitSimple, true, { amount: '2', price: '50' }, '2'],
  ['a limit buy takes its price', Buy, LimitSimple, true, { amount: '0.1', price: '0.3' }, '0.03'],
  [
    'a pair takes the higher',
    Buy,
    Oco,
    true,
    { amount: '2', price: '3', stopLimitPrice: '4' },
    '8',
  ],
  ['money is spent as typed', Buy, Market, false, { amount: '9' }, '9'],
  ['the order book says what an amount costs', Buy, Market, true, { amount: '9' }, '70'],
  ['nobody knows the price of more than there is', Buy, LimitSimple, true, best('9'), 'more'],
  ['nobody knows the price of less', Buy, LimitSimple, true, best('1'), undefined],
  ['nothing typed', Buy, LimitSimple, true, { amount: '', price: '50' }, undefined],
])('%s', (_, side, type, isStock, values, need) => {
  // Every row shares a maximum of 5, which matters just for the best prices: 9 is above it, 1
  // isn't.
  expect(tradeFormNeed({ depthCost: '70', isStock, max: '5', side, type, values })).toBe(need);
});
