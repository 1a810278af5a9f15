import { modalPresent } from '#/shared/designSystem';
import { type TradeMoreAction, TradeMoreModal, type TradeMorePayload } from './TradeMoreModal';

/** The screen beneath goes on: its strip of favourites shows what the star changes. */
export function tradeMoreModalPresent(payload: TradeMorePayload): Promise<TradeMoreAction> {
  return modalPresent(TradeMoreModal, payload, { disableFreeze: true });
}
