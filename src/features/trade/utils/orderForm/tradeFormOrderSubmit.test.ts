import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { ModalClosedError } from '#/shared/designSystem/core/modal/ModalClosedError';
import { modalPresent } from '#/shared/designSystem/store/modal/modalPresent';
import { TradeFormOrderType } from '../../core/order/tradeOrderEnums';
import { TradeSideExtended } from '../../core/position/TradeSideExtended';
import { TradeFormLocation } from '../analytics/tradeCaptureSources';
import { tradeFormOrderSubmit } from './tradeFormOrderSubmit';
import { tradeOrderTicketPlace } from './tradeOrderTicket';

jest.mock('#/shared/designSystem/store/modal/modalPresent');
jest.mock('../analytics/tradeCapture');
jest.mock('./tradeOrderTicket', () => ({
  ...jest.requireActual('./tradeOrderTicket'),
  tradeOrderTicketPlace: jest.fn(),
}));

test('how an order ends is told also when a link closes its confirmation meanwhile', async () => {
  const lost = new HttpError({ tag: 'fetch', error: new Error('No answer') });
  jest.mocked(tradeOrderTicketPlace).mockRejectedValue(lost);
  jest.mocked(modalPresent).mockImplementation(async (_modal, order) => {
    void (order as { onSubmit: () => Promise<unknown> }).onSubmit().catch(() => {});
    throw new ModalClosedError();
  });
  const ticket = {
    market: { market: 'BTC_USDT', stockTicker: 'BTC', moneyTicker: 'USDT' } as MarketMeta,
    mode: TradeMode.Spot,
    side: TradeSideExtended.Buy,
    type: TradeFormOrderType.LimitSimple,
    values: { amount: '1', price: '100' },
  } as Parameters<typeof tradeFormOrderSubmit>[0];
  const submission = { location: TradeFormLocation.Form };
  await expect(tradeFormOrderSubmit(ticket, submission)).rejects.toBe(lost);
});
