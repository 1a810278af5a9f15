import { useCallback, useMemo, useState } from 'react';
import { networkFetch } from '#/platform/networkFetch';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  BinaryControlSimple,
  Checkbox,
  LoadFailed,
  Modal,
  type ModalProps,
  SPACE,
  Styles,
} from '#/shared/designSystem';
import { envServer } from '#/shared/env/utils/envServer';
import { formatLeverage } from '#/shared/localization/formatLeverage';
import { formatMarket } from '#/shared/localization/formatMarket';
import type { Translator } from '#/shared/localization/t';
import { useTranslation } from '#/shared/localization/useTranslation';
import { ModalShare } from '#/shared/other/components/modal/ModalShare';
import type { ModalShareOrientation } from '#/shared/other/components/modal/modalShareOrientation';
import { useModalShare } from '#/shared/other/components/modal/useModalShare';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import type { MarketMeta } from '../../core/market/MarketMeta';
import { humanizeSide } from '../../core/position/humanizeSide';
import {
  tradePositionMoneyFormat,
  tradePositionPriceFormat,
} from '../../core/position/tradePositionFigures';
import type { Side } from '../../core/Side';

/** The figures of an open or a closed position. Prices and money are decimal texts. */
export type SharePositionPayload = {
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

function pictureFields(figures: SharePositionPayload, showsAmount: boolean, t: Translator) {
  const { entryPrice, isClosed, leverage, market, pnl, price, roe, side } = figures;
  const join = (...parts: (string | undefined)[]) => parts.filter(Boolean).join(' · ');
  const priceText = (key: string, value: string | undefined) =>
    value && `${t(key)} ${tradePositionPriceFormat(value, market)}`;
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

/** A picture of how a position went. It names money only if the user wants that. */
export function SharePositionModal({ onResolve, payload }: ModalProps<SharePositionPayload>) {
  const { t } = useTranslation();
  const nickname = useUser().data?.nickname;
  const [showsAmount, setShowsAmount] = useState(false);
  const [attempt, setAttempt] = useState(0);
  const [failed, setFailed] = useState<string>();

  const fields = useMemo(
    () => ({ ...pictureFields(payload, showsAmount, t), nickname }),
    [nickname, payload, showsAmount, t],
  );
  const cacheKey = `${attempt} ${showsAmount}`;
  // Another function would mean another picture.
  const pictureFetch = useCallback(
    async (shape: ModalShareOrientation) => {
      const response = await networkFetch(`${envServer().bff}/v1/canvas/position`, {
        method: 'POST',
        headers: { 'content-type': 'application/json' },
        body: JSON.stringify({ ...fields, orientation: shape }),
      }).catch(() => null);
      if (!response?.ok) setFailed(`${shape} ${cacheKey}`);
      return response;
    },
    [cacheKey, fields],
  );
  const { orientation, setOrientation, source } = useModalShare(pictureFetch, { cacheKey });

  return (
    <ModalShare onClose={onResolve} testID="SharePositionModal">
      <Modal.Content contentContainerStyle={styles.content}>
        <Modal.Title>{t('modal.sharePosition.title')}</Modal.Title>
        <ModalShare.OrientationFilter onValueChange={setOrientation} selectedValue={orientation} />
        {!source && failed === `${orientation} ${cacheKey}` ? (
          <LoadFailed
            onRetry={() => setAttempt(attempt + 1)}
            title={t('modal.sharePosition.failed')}
          />
        ) : (
          <ModalShare.Image orientation={orientation} source={source} />
        )}
        <BinaryControlSimple
          Control={Checkbox}
          onValueChange={setShowsAmount}
          size="l"
          testID="SharePosition/amount"
          text={t('modal.sharePosition.amount')}
          value={showsAmount}
        />
      </Modal.Content>
      <ModalShare.Buttons fileName="position.png" onDidShare={onResolve} source={source} />
    </ModalShare>
  );
}

const styles = Styles.create({ content: { gap: SPACE.l } });
