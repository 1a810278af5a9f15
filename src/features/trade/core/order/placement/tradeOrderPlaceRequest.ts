import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { type TradeMode, tradeModeIntoApi } from '../../TradeMode';

/**
 * Sends an order to the exchange, once: whoever gets no answer can't tell whether it was placed.
 * The new order comes back on the user's order stream.
 */
export async function tradeOrderPlaceRequest<Body extends object>(
  kind: 'limit' | 'market' | 'oco' | 'stock_market' | 'stop_limit' | 'stop_market',
  { mode, ...body }: Body & { mode: TradeMode },
): Promise<void> {
  await httpExecute({
    method: 'POST',
    url: { path: `/v2/trade/${tradeModeIntoApi(mode)}/${kind}` },
    body,
  });
}
