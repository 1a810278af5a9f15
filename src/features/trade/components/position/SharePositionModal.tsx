/*
 * Makes a picture of a position's result and shows it in a modal for sharing. pictureFields turns
 * the payload into finished texts, the modal adds the nickname, and canvasFetch gets both along
 * with the orientation. Switching the amount on or off rebuilds the fields and with them the fetch
 * function, which leads to another picture.
 */
import { useCallback, useMemo, useState } from 'react';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { canvasFetch } from '#/shared/api/core/http/canvasFetch';
import { useUser } from '#/shared/api/core/session/useUser';
import type { ModalProps } from '#/shared/designSystem';
import { formatLeverage } from '#/shared/localization/formatLeverage';
import { formatMarket } from '#/shared/localization/formatMarket';
import { t } from '#/shared/localization/t';
import type { ModalShareOrientation } from '#/shared/other/components/modal/modalShareOrientation';
import { SharePictureModal } from '#/shared/other/components/modal/SharePictureModal';
import { useModalShare } from '#/shared/other/components/modal/useModalShare';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { humanizeSide } from '../../core/position/humanizeSide';
import {
  tradePositionAverageFormat,
  tradePositionMoneyFormat,
} from '../../core/position/tradePositionFigures';
import type { Side } from '../../core/Side';

/** The figures of an open or a closed position. Prices and money are decimal texts. */
type SharePositionPayload = {
  market: MarketMeta;
  /** Buy for a long position. */
  side: Side;
  leverage?: number;
  entryPrice: string;
  /** The last price, or the one at which it was closed. */
  price?: string;
  isClosed?: boolean;
  pnl: string;
  /** The return in percent. */
  roe: number | null;
};

/**
 * The percentage is part of the picture whether or not the amount is shown; only pnl depends on
 * showsAmount.
 */
function pictureFields(figures: SharePositionPayload, showsAmount: boolean) {
  const { entryPrice, isClosed, leverage, market, pnl, price, roe, side } = figures;
  // Drops empty parts together with their separator: without a leverage, the name is just the
  // market and the side.
  const join = (...parts: (string | undefined)[]) => parts.filter(Boolean).join(' · ');
  // A missing value stays empty instead of leaving a lone label, so join can drop it and details
  // shows the entry price only.
  const priceText = (key: string, value: string | undefined) =>
    value && `${t(key)} ${tradePositionAverageFormat(value, market)}`;
  return {
    name: join(
      formatMarket(market.market),
      t(`trade.openPositions.chip.side.${humanizeSide(side)}`),
      leverage ? formatLeverage(leverage) : undefined,
    ),
    percent: convertDecimal(roe)?.toFixed(2),
    pnl: showsAmount ? tradePositionMoneyFormat(pnl, market, { sign: true }) : undefined,
    details: join(
      priceText('trade.openPositions.field.entryPrice', entryPrice),
      priceText(
        isClosed ? 'modal.sharePosition.exitPrice' : 'trade.openPositions.field.lastPrice',
        price,
      ),
    ),
  };
}

/** A picture of how a position went. */
export function SharePositionModal({ onResolve, payload }: ModalProps<SharePositionPayload>) {
  const nickname = useUser().data?.nickname;
  // The amount of money stays out of the picture until the user switches it on.
  const [isShown, setIsShown] = useState(false);
  // Rebuilt only when one of the three changes. A payload that was a new object at each render
  // would give new fields each time, and so a new fetch function.
  const fields = useMemo(
    () => ({ ...pictureFields(payload, isShown), nickname }),
    [isShown, nickname, payload],
  );
  // Another function would mean another picture.
  const pictureFetch = useCallback(
    (orientation: ModalShareOrientation) => canvasFetch('position', { ...fields, orientation }),
    [fields],
  );
  // Closing resolves rather than rejects, since there is no choice here to refuse. The cacheKey
  // tells the picture with the amount from the one without it.
  return (
    <SharePictureModal
      amount={{ isShown, onToggle: setIsShown }}
      fileName="position.png"
      onClose={onResolve}
      picture={useModalShare(pictureFetch, { cacheKey: isShown })}
      testID="SharePositionModal"
      title={t('modal.sharePosition.title')}
    />
  );
}
