import { modalPresent } from '#/shared/designSystem';
import { generalStore } from '#/shared/other/store/generalStore';
import type { MarketDelistMeta } from '../../core/market/marketDelistMeta';
import { MarketDelistModal } from './MarketDelistModal';

/** Unless the user chose not to see such announcements again. */
export async function marketDelistModalPresentIfNeeded(delist: MarketDelistMeta): Promise<void> {
  if (generalStore.getState().isMarketDelistingShown) return;
  await modalPresent(MarketDelistModal, delist);
}
