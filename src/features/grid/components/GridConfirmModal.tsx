/*
 * Asks for a last confirmation of a grid and sends it off. The form's values are turned into
 * parameters, and these same parameters feed the table, the fee, the outlook, the order itself and
 * the preview, so what is shown is what is sent. Placing resolves the modal, while a failure
 * rejects it with the error. The preview hands its orders to the opener first and then rejects
 * with a reason of its own, by which the opener can tell it from a cancellation.
 */
import { useState } from 'react';
import { tradeMarketFeeQuery } from '#/features/markets/core/market/api/tradeMarketFeeQuery';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketPairNameText } from '#/features/markets/core/market/marketNames';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { useTradeFormFeeOffers } from '#/features/trade/components/orderForm/TradeFormConfirmFee';
import { formatMarketValue } from '#/features/trade/core/openOrder/formatMarketValue';
import { tradeOffersTake } from '#/features/trade/core/orderBook/tradeOffers';
import { useTradeOffersNow } from '#/features/trade/core/orderBook/useTradeOffers';
import {
  type TradeSideExtended,
  tradeSideExtendedIsBuy,
} from '#/features/trade/core/position/TradeSideExtended';
import { Side, tradeSideFlip } from '#/features/trade/core/Side';
import { tradeFormFeeEstimateFormat } from '#/features/trade/utils/orderForm/tradeFormFeeEstimateFormat';
import { tradeFormSideName } from '#/features/trade/utils/orderForm/tradeFormSideName';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonBuy,
  ButtonSecondary,
  ButtonSell,
  ButtonSimple,
  Modal,
  type ModalProps,
  Text,
  VTable,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { gridPlaceMutation, gridPreviewAsk } from '../core/gridApi';
import {
  type GridFormValues,
  type GridParams,
  type GridPreviewOrder,
  getGridParamsFromState,
} from '../core/gridModel';
import { type GridFeeOrder, gridFeeEstimate } from '../utils/gridFeeEstimate';
import { GridTable } from './GridTable';

/** The reason with which the confirmation is left for the preview, to be shown again after it. */
export const REJECT_REOPEN = 'reject_reason_reopen';

type GridConfirmPayload = {
  form: GridFormValues;
  market: MarketMeta;
  mode: TradeMode;
  /** Takes the planned orders before the confirmation is left for them. */
  onPreview: (orders: GridPreviewOrder[]) => void;
  side: TradeSideExtended;
};

/** Shows a grid once more, and places it. It stays until the exchange has answered. */
export function GridConfirmModal({
  onReject,
  onResolve,
  payload: { form, market, mode, onPreview, side },
}: ModalProps<GridConfirmPayload>) {
  // One state for both requests, so they can't be marked as running together. It isn't set back,
  // because each outcome of either request ends in `onResolve` or `onReject`.
  const [pending, setPending] = useState<'place' | 'preview'>();
  const params = getGridParamsFromState({ market: market.market, mode, side, state: form });

  const place = async () => {
    setPending('place');
    // The two-argument `then` sends only a failure of the request to `onReject`, not an error
    // thrown by `onResolve`. The arrow drops the answer, so the modal resolves without a value.
    await mutationExecute(gridPlaceMutation(market), params).then(() => onResolve(), onReject);
  };
  const handleGridSize = async () => {
    setPending('preview');
    // A failed preview rejects with the error itself and not with REJECT_REOPEN, so the opener
    // isn't asked to come back to the confirmation.
    await gridPreviewAsk(params).then((orders) => {
      // Must come before the rejection: the opener needs the orders in hand when it learns that
      // the modal was left for them.
      onPreview(orders);
      onReject(REJECT_REOPEN);
    }, onReject);
  };

  // While a request runs, the modal can't be closed, the pressed button shows the progress and the
  // other one is disabled. So a grid can't be placed while its preview is being fetched. Closing
  // by hand rejects without a reason.
  return (
    <Modal
      allowToClose={!pending}
      isConfirmation
      onClose={() => onReject()}
      testID="GridConfirmModal"
    >
      <Modal.Content>
        <Modal.Title>{tradeFormSideName(side, mode, market.stockTicker)}</Modal.Title>
        <Text>
          {[marketPairNameText(market), t(`global.tradeMode.${mode}`), t('grid.title')].join(' · ')}
        </Text>
        <GridTable color="bgLayer2" grid={params} market={market} style={{ marginVertical: 12 }}>
          <GridFee order={{ grid: params, market, mode, side }} />
        </GridTable>
        <GridOutlook grid={params} market={market} />
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          Button={tradeSideExtendedIsBuy(side) ? ButtonBuy : ButtonSell}
          disabled={pending === 'preview'}
          loading={pending === 'place'}
          onPress={place}
          testID="GridConfirm"
          text={t('grid.confirm.action')}
        />
        <ButtonSimple
          Button={ButtonSecondary}
          disabled={pending === 'place'}
          loading={pending === 'preview'}
          onPress={handleGridSize}
          testID="GridConfirmPreview"
          text={t('grid.confirm.preview')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/** What the grid costs when each of its orders is filled once. */
function GridFee({ order }: { order: GridFeeOrder }) {
  const { grid, market } = order;
  const { data: rates } = useQuery(tradeMarketFeeQuery(market.market));
  // The offers of the opposite side, as a buying grid is filled by those who sell. They and the
  // rates may still be missing, and are passed to the estimate as they are.
  const offers = useTradeFormFeeOffers(market, tradeSideFlip(grid.side));
  return (
    <VTable.TextRow
      label={t('trade.form.estimatedFee')}
      value={tradeFormFeeEstimateFormat(gridFeeEstimate(order, rates, offers))}
    />
  );
}

/** Whether the orders will wait: those that meet an offer don't, and can't be taken back. */
function GridOutlook({ grid, market }: { grid: GridParams; market: MarketMeta }) {
  const { amount, postOnly, side } = grid;
  const isBuy = side === Side.Buy;
  const { offers } = useTradeOffersNow(market, tradeSideFlip(side));
  // Without offers neither text could be vouched for, so nothing is said yet.
  if (!offers) return null;
  // The end of the range that meets the other side first. For a buying grid from 90 to 110 that is
  // 110: a sell offer at 105 is within reach, one at 120 isn't. For a selling grid it is the
  // lowest price.
  const price = isBuy ? grid.upperPrice : grid.lowerPrice;
  // Post-only orders don't take offers, so the book needn't be consulted for them. Otherwise the
  // grid's amount is tried at that price, and taking nothing means that the orders will wait.
  if (postOnly || tradeOffersTake(offers, { amount, price, side }).amount.isZero()) {
    return <Text variant="body-s">{t('grid.confirm.description')}</Text>;
  }
  // The price named is that of the first offer. The assertion relies on the check above: something
  // was taken, so there is at least one offer.
  return (
    <Text color="accentOrange" testID="GridConfirmAtOnce" variant="body-s">
      {t(isBuy ? 'grid.confirm.atOnce.buy' : 'grid.confirm.atOnce.sell', {
        price: formatMarketValue(offers[0]![0], { market, side: 'money', withTicker: true }),
      })}
    </Text>
  );
}
