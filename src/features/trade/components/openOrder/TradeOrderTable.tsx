/*
 * Lays out an order's figures in three shapes: a three-column grid for lists, a two-cell grid for
 * dense lists and a vertical table for the cancel dialog. All of them take ready-made text from
 * tradeOrderFigures and do no formatting of figures themselves. The activation price also steers
 * the layout: it is present only while a stop order waits, and then the trigger is shown where
 * other orders show their fills or their price.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { HTable, VTable } from '#/shared/designSystem';
import { formatMarket } from '#/shared/localization/formatMarket';
import { t } from '#/shared/localization/t';

import type { TradeOrder } from '../../core/order/TradeOrder';
import { tradeSideExtendedFromParts } from '../../core/position/TradeSideExtended';
import { TradeOrderTableCell } from './TradeOrderTableCell';
import { tradeOrderFigures } from './tradeOrderFigures';

/**
 * Each name is used both as a key of the figures and as the end of a translation key, so a new
 * entry has to exist in both. Their order here is the order on screen.
 */
const GUARDS = ['takeProfit', 'stopLoss'] as const;

type TradeOrderTableProps = {
  market: MarketMeta;
  order: TradeOrder;
  style?: StyleProp<ViewStyle>;
};

/** The figures of an order in its list: a waiting stop order has a trigger, others have fills. */
export function TradeOrderTable({ market, order, style }: TradeOrderTableProps) {
  // Three cells come out either way: trigger, price and amount for a waiting stop order; price,
  // amount and filled for any other. That fills the three columns once, and take-profit and
  // stop-loss follow only if the order carries them.
  const figures = tradeOrderFigures(market, order);
  const { activationPrice, amount, filled, price } = figures;
  return (
    <HTable columns={3} style={style}>
      {activationPrice && (
        <TradeOrderTableCell
          label={t('trade.openOrders.field.activationPrice')}
          value={activationPrice}
        />
      )}
      <TradeOrderTableCell label={t('trade.openOrders.field.price')} value={price} />
      <TradeOrderTableCell isMaskable label={t('trade.openOrders.field.amount')} value={amount} />
      {!activationPrice && (
        <TradeOrderTableCell isMaskable label={t('trade.openOrders.field.filled')} value={filled} />
      )}
      {GUARDS.map(
        (name) =>
          figures[name] && (
            <TradeOrderTableCell
              key={name}
              label={t(`global.orderType.${name}`)}
              value={figures[name]}
            />
          ),
      )}
    </HTable>
  );
}

/** The two figures that matter most, for dense lists. */
export function TradeOrderTableMini({ market, order, style }: TradeOrderTableProps) {
  // Fills, take-profit and stop-loss are left out on purpose of space: two cells are shown for
  // every order.
  const { activationPrice, amount, price } = tradeOrderFigures(market, order);
  // The label has to follow the figure: a waiting stop order shows its trigger, and once it is
  // activated the trigger is undefined and the cell turns to the price.
  const priceKey = activationPrice ? 'activationPrice' : 'price';
  return (
    <HTable columns={2} style={style}>
      <TradeOrderTableCell
        label={t(`trade.openOrders.field.${priceKey}`)}
        value={activationPrice ?? price}
      />
      <TradeOrderTableCell isMaskable label={t('trade.openOrders.field.amount')} value={amount} />
    </HTable>
  );
}

/** What is about to be cancelled. */
export function TradeOrderCancelModalTable({ market, order, style }: TradeOrderTableProps) {
  // The wording depends on the order's side and its position side together, so neither is enough
  // alone to say what is being cancelled.
  const side = tradeSideExtendedFromParts({ positionSide: order.position_side, side: order.side });
  // The rows come in the same sequence as the cells of the list, so the user can recognise the
  // order. Unlike there, no row is marked as maskable.
  const figures = tradeOrderFigures(market, order);
  const { activationPrice, amount, filled, price } = figures;
  return (
    <VTable color="bgLayer2" style={style}>
      <VTable.TextRow
        label={formatMarket(market.market)}
        value={t(`trade.openOrders.field.side.${side}`)}
      />
      {activationPrice && (
        <VTable.TextRow
          label={t('trade.openOrders.field.activationPrice')}
          value={activationPrice}
        />
      )}
      <VTable.TextRow label={t('trade.openOrders.field.price')} value={price} />
      <VTable.TextRow label={t('trade.openOrders.field.amount')} value={amount} />
      {!activationPrice && (
        <VTable.TextRow label={t('trade.openOrders.field.filled')} value={filled} />
      )}
      {GUARDS.map(
        (name) =>
          figures[name] && (
            <VTable.TextRow
              key={name}
              label={t(`global.orderType.${name}`)}
              value={figures[name]}
            />
          ),
      )}
    </VTable>
  );
}
