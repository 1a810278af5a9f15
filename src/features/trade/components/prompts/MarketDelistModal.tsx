/*
 * Presents the announcement that a market will be delisted, with its date, name and icon. The
 * presenting function first looks at a flag in the general store, and the modal's "don't show
 * again" action sets that same flag, so one choice silences the announcement for all markets.
 */
import { MarketIcon } from '#/features/markets/components/market/MarketIcon';
import type { MarketDelistMeta } from '#/features/markets/core/market/marketDelistMeta';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { DelistModal } from '#/shared/currency/delist/DelistModal';
import { type ModalProps, modalPresent } from '#/shared/designSystem';
import { formatMarket } from '#/shared/localization/formatMarket';
import { t } from '#/shared/localization/t';
import { generalStore, generalStoreActions } from '#/shared/other/store/generalStore';
import { dateFormat } from '#/shared/time/dateFormat';
import { TimeUnit } from '#/shared/time/TimeUnit';

/** Unless the user chose not to see such announcements again. */
export async function marketDelistModalPresentIfNeeded(delist: MarketDelistMeta): Promise<void> {
  // Returning here settles the promise without a modal, so a queue that waits for it can go on.
  if (generalStore.getState().isMarketDelistingShown) return;
  await modalPresent(MarketDelistModal, delist);
}

/** Announces the delisting of a market. */
export function MarketDelistModal({
  onResolve,
  payload: { date, market },
}: ModalProps<MarketDelistMeta>) {
  // The icon can't wait for the record, so until it arrives a market guessed from the name stands
  // in.
  const { data: meta } = useMarketMeta(market);
  return (
    <DelistModal
      description={t('trade.marketDelistingModal.description', {
        date: dateFormat(date, { unit: TimeUnit.Minute }),
        market: formatMarket(market),
      })}
      icon={<MarketIcon market={meta ?? marketMetaGuess(market)} size={64} />}
      onClose={() => onResolve()}
      onDontShowAgain={() => generalStoreActions().setIsMarketDelistingShown(true)}
      testID="MarketDelistModal"
    />
  );
}
