/*
 * Checks `tradeFormOrderSubmit` at its two ends: what it hands to the confirmation, and what its
 * caller learns when the order fails. The modal and the placing of the ticket are mocked, so each
 * test decides how they end. The payload is read back from the modal's mock, and its fee part is
 * fed to the real estimate.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { ModalClosedError } from '#/shared/designSystem/core/modal/ModalClosedError';
import { modalPresent } from '#/shared/designSystem/store/modal/modalPresent';
import { Decimal } from '#/shared/other/decimal';
import type { TradeFormConfirmPayload } from '../../components/orderForm/TradeFormConfirmModal';
import { TradeFormOrderType } from '../../core/order/tradeOrderEnums';
import { TradeSideExtended } from '../../core/position/TradeSideExtended';
import { TradeFormLocation } from '../analytics/tradeCaptureSources';
import { tradeFormFeeEstimate } from './tradeFormFeeEstimate';
import { tradeFormOrderSubmit } from './tradeFormOrderSubmit';
import { tradeOrderTicketPlace } from './tradeOrderTicket';

jest.mock('#/shared/designSystem/store/modal/modalPresent');
jest.mock('../analytics/tradeCapture');
// Only the placing is replaced; the rest of the ticket module stays real.
jest.mock('./tradeOrderTicket', () => ({
  ...jest.requireActual('./tradeOrderTicket'),
  tradeOrderTicketPlace: jest.fn(),
}));

const market = { market: 'BTC_USDT', stockTicker: 'BTC', moneyTicker: 'USDT' } as MarketMeta;

test.each([
  [TradeSideExtended.Buy, '50000.1', '70123.4'],
  [TradeSideExtended.Sell, '70123.4', '49000.1'],
])('a pair to %s shows the value and the fee of its dearer order', async (side, price, other) => {
  jest.mocked(modalPresent).mockResolvedValue(undefined);
  // The dearer price is the stop-limit price in the first row and the limit price in the second.
  // Both give 0.0123 × 70123.4 = 862.51782, and a thousandth of that as the fee.
  const values = { activationPrice: '60000', amount: '0.0123', price, stopLimitPrice: other };
  const ticket = { market, mode: TradeMode.Futures, side, type: TradeFormOrderType.Oco, values };
  await tradeFormOrderSubmit(ticket, { location: TradeFormLocation.Form });
  const { data, fee } = jest.mocked(modalPresent).mock.lastCall![1] as TradeFormConfirmPayload;
  expect(data).toContainEqual({ label: 'Order value', value: '862.51782 USDT' });
  expect(tradeFormFeeEstimate(fee, { takerFee: '0.001' }).amount).toEqual(
    new Decimal('0.86251782'),
  );
});

test('how an order ends is told also when a link closes its confirmation meanwhile', async () => {
  const lost = new HttpError({ tag: 'fetch', error: new Error('No answer') });
  jest.mocked(tradeOrderTicketPlace).mockRejectedValue(lost);
  jest.mocked(modalPresent).mockImplementation(async (_modal, order) => {
    // The order is sent but not awaited, as the modal closes while it is under way. The empty
    // catch keeps this ignored promise from counting as an unhandled rejection.
    void (order as { onSubmit: () => Promise<unknown> }).onSubmit().catch(() => {});
    throw new ModalClosedError();
  });
  const ticket = {
    market,
    mode: TradeMode.Spot,
    side: TradeSideExtended.Buy,
    type: TradeFormOrderType.LimitSimple,
    values: { amount: '1', price: '100' },
  } as Parameters<typeof tradeFormOrderSubmit>[0];
  const submission = { location: TradeFormLocation.Form };
  // The very error of the placing has to come through, not the `ModalClosedError` that the modal
  // threw first.
  await expect(tradeFormOrderSubmit(ticket, submission)).rejects.toBe(lost);
});
