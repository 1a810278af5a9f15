/*
 * Shows the details of an order and places it on confirmation. The payload decides which rows
 * appear and which query has to be current before the user may agree: the pre-match for a market
 * order, the order book for a best-priced one, or none. While that query renews, the confirm
 * button is disabled; once pressed, the modal can't be closed until onSubmit settles, and its
 * outcome becomes the outcome of the modal.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketPairNameText } from '#/features/markets/core/market/marketNames';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQueryCurrent } from '#/shared/api/core/query/useQueryCurrent';
import {
  ButtonBuy,
  ButtonSell,
  ButtonSimple,
  Modal,
  type ModalProps,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatAbout } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import { tradeOrderMarketPreMatchQuery } from '../../core/collateral/tradeOrderMarketPreMatchQuery';
import type { TradeFormLimitFlag, TradeOrderType } from '../../core/order/tradeOrderEnums';
import { tradeDepthNowQuery } from '../../core/orderBook/tradeDepthNowQuery';
import { useTradeOffersNow } from '../../core/orderBook/useTradeOffers';
import {
  type TradeSideExtended,
  tradeSideExtendedIsBuy,
} from '../../core/position/TradeSideExtended';
import type { Side } from '../../core/Side';
import type { TradeFormConfirmRow } from '../../utils/orderForm/tradeFormConfirmRows';
import type { TradeFormFeeOrder } from '../../utils/orderForm/tradeFormFeeEstimate';
import { tradeFormSideName } from '../../utils/orderForm/tradeFormSideName';
import type { TradeOrderGap } from '../../utils/orderForm/tradeOrderShortfall';
import { TradeFormConfirmFee } from './TradeFormConfirmFee';
import { TradeFormConfirmLine } from './TradeFormConfirmLine';
import { TradeFormConfirmPreMatch, type TradeFormPreMatchOrder } from './TradeFormConfirmPreMatch';

/** An order whose price is the best one of a side of the order book. */
type BestPricedOrder = { amount: string; bookSide: Side };

export type TradeFormConfirmPayload = {
  /**
   * Adds a row with the order's value at the best price, and ties the confirm button to the order
   * book unless preMatch is given as well.
   */
  atBest?: BestPricedOrder;
  /**
   * Each label also serves as the React key of its row, so labels must differ within one order.
   */
  data: readonly TradeFormConfirmRow[];
  /** What the fee is worked out from; `preMatch` tells it itself. */
  fee: TradeFormFeeOrder;
  /**
   * Matters only without a limitFlag: a flag brings its own description, which is shown regardless
   * of this.
   */
  hideDescription?: boolean;
  limitFlag?: TradeFormLimitFlag;
  market: MarketMeta;
  mode: TradeMode;
  /** Places the order. */
  onSubmit: () => Promise<TradeOrderGap | undefined>;
  /** What the order means for the position, where its figures don't tell. */
  positionNote?: string;
  /** Given where the exchange can tell beforehand what a market order would bring. */
  preMatch?: TradeFormPreMatchOrder;
  /**
   * Adds a row and nothing more; what is really sent depends on onSubmit.
   */
  reduceOnly?: boolean;
  side: TradeSideExtended;
  /**
   * Becomes the last part of two translation keys, the name and the description of the order type,
   * so a new type needs both texts.
   */
  type: TradeOrderType;
};

/** Shows an order once more before it is placed. It stays until the exchange has answered. */
export function TradeFormConfirmModal({
  onReject,
  onResolve,
  payload: order,
}: ModalProps<TradeFormConfirmPayload, TradeOrderGap | undefined>) {
  const styles = useStyles(sheet);
  const [isPlacing, setIsPlacing] = useState(false);
  const { atBest, limitFlag, market, mode, preMatch, reduceOnly, side, type } = order;
  // The order of the checks matters: preMatch wins over atBest, because its rows are then drawn
  // from that query. With neither, a skipped query is passed so that the hook below still runs on
  // each render.
  const figures = preMatch
    ? tradeOrderMarketPreMatchQuery(preMatch)
    : atBest
      ? tradeDepthNowQuery(market)
      : queryConfigSkip();
  /** Nobody agrees to what was there before the app was out of sight. */
  const { isRenewing } = useQueryCurrent<unknown>(figures);
  const place = async () => {
    // Never set back to false. Success and failure both go on to settle the modal, and until then
    // this flag blocks closing and shows the button as loading, which guards against a second
    // order.
    setIsPlacing(true);
    // The two-argument form sends just a failure of onSubmit to onReject. A TradeOrderGap isn't a
    // failure: it resolves the modal and reaches whoever presented it.
    await order.onSubmit().then(onResolve, onReject);
  };
  return (
    <Modal
      allowToClose={!isPlacing}
      isConfirmation
      onClose={onReject}
      question={String(isRenewing)}
      testID="TradeFormConfirmModal"
    >
      <Modal.Content>
        <Modal.Title>{tradeFormSideName(side, mode, market.stockTicker)}</Modal.Title>
        <Text>
          {[
            marketPairNameText(market),
            t(`global.tradeMode.${mode}`),
            t(`global.orderType.${type}`),
          ].join(' · ')}
        </Text>
        <View style={styles.table}>
          {order.data.map((row) => (
            <TradeFormConfirmLine key={row.label} {...row} />
          ))}
          {atBest && <BestPricedValue market={market} order={atBest} />}
          {limitFlag && (
            <TradeFormConfirmLine
              label={t('trade.form.field.flag')}
              value={t(`trade.form.flag.${limitFlag}`)}
            />
          )}
          {reduceOnly && (
            <TradeFormConfirmLine label={t('trade.form.reduceOnly')} value={t('global.on')} />
          )}
          {preMatch ? (
            <TradeFormConfirmPreMatch market={market} order={preMatch} />
          ) : (
            <TradeFormConfirmFee order={order.fee} />
          )}
        </View>
        {order.positionNote && (
          <Text color="textHead" style={styles.note}>
            {order.positionNote}
          </Text>
        )}
        {limitFlag && <Text variant="body-s">{t(`trade.form.flag.description.${limitFlag}`)}</Text>}
        {!limitFlag && !order.hideDescription && (
          <Text variant="body-s">{t(`trade.form.confirm.description.${type}`)}</Text>
        )}
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          Button={tradeSideExtendedIsBuy(side) ? ButtonBuy : ButtonSell}
          disabled={isRenewing}
          loading={isPlacing}
          onPress={place}
          testID="TradeFormConfirm"
          text={t('trade.form.confirm.action')}
        />
        <Modal.ButtonClose title={t('global.action.cancel')} />
      </Modal.ButtonContainer>
    </Modal>
  );
}

function BestPricedValue({ market, order }: { market: MarketMeta; order: BestPricedOrder }) {
  // The first offer is taken as the best one, and its first element is the price. The default
  // covers offers that aren't there yet, in which case the value stays undefined instead of
  // turning into 0.
  const { offers: [best] = [] } = useTradeOffersNow(market, order.bookSide);
  // An amount of 0.5 at a best price of 60000 gives 30000 in the money currency. The product moves
  // with the order book while the modal is open.
  const value = best && new Decimal(order.amount).times(best[0]);
  return (
    <TradeFormConfirmLine
      label={t('trade.form.confirm.value')}
      value={formatAbout(formatMoney(value, market.moneyTicker, { exact: true }))}
    />
  );
}

const sheet = Styles.create(({ theme: { color } }) => ({
  table: {
    backgroundColor: color.bgLayer2,
    borderRadius: 12,
    gap: 12,
    marginVertical: 12,
    padding: 16,
  },
  note: { marginBottom: 8 },
}));
