/*
 * Checks how a ticket is fitted to a position before it is confirmed: the amount that will be
 * sent, whether guards stay, and which note the user sees. The closable amount is 4 in each row,
 * and the entered amount and side vary.
 */
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { Decimal } from '#/shared/other/decimal';
import { TradeFormOrderType } from '../../core/order/tradeOrderEnums';
import type { TradeSideExtended } from '../../core/position/TradeSideExtended';
import type { TradeFormValues } from './TradeFormValues';
import { tradeOrderTicketFit } from './tradeOrderTicketFit';

/**
 * A stop-loss above the take-profit suits a short position, which a sell leads to only once it
 * exceeds the 4 held.
 */
const guarded = { stopLoss: '110', takeProfit: '90' };

// Beside a position of which 4 can be closed.
test.each<[string, TradeSideExtended, TradeFormValues, TradeFormValues, RegExp | undefined]>([
  ['reduces', 'sell', { amount: '9', reduceOnly: true }, { amount: '4' }, /whole/],
  ['closes', 'closeLong', { amount: '4' }, { amount: '4' }, /whole/],
  ['closes a part', 'closeLong', { amount: '3' }, { amount: '3' }, undefined],
  ['sells less', 'sell', { amount: '3', ...guarded }, guarded, /only if/],
  ['turns the position', 'sell', { amount: '9', ...guarded }, { amount: '9', ...guarded }, /5 LTC/],
])('an order that %s is shown and sent as it will be traded', (_name, side, values, sent, note) => {
  const market = { market: 'LTC_PERP', stockTicker: 'LTC' };
  const ticket = { market, mode: TradeMode.Futures, side, type: TradeFormOrderType.Market, values };
  // Selling 9 closes 4 and opens the other way with 9 − 4 = 5, the number expected in the last
  // note.
  const fitted = tradeOrderTicketFit(ticket, new Decimal(4));
  // Compares only the keys that a row names.
  expect(fitted.ticket.values).toMatchObject(sent);
  if (note) expect(fitted.positionNote).toMatch(note);
  else expect(fitted.positionNote).toBeUndefined();
});
