/*
 * Lists the terms of a grid as table rows, from raw parameters to formatted text. Bounds, size and
 * amount are shown as given, while the average price and the total are worked out from them and
 * marked as approximate. Those two appear together or not at all, depending on whether the mean is
 * a finite number. Flags get a row only when they are on, and the caller's own rows come last.
 */
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { tradeMarketPricePrecision } from '#/features/markets/core/market/tradePrecision';
import { formatMarketValue } from '#/features/trade/core/openOrder/formatMarketValue';
import { tradeFormSideFromTrade } from '#/features/trade/core/order/TradeFormSide';
import { type Maskable, useBalanceMask } from '#/shared/currency/balance/useBalanceHidden';
import { type Color, VTable } from '#/shared/designSystem';
import { formatAbout, formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import { type GridParams, getGridAvgPrice, humanizeGridMode } from '../core/gridModel';

type GridTableProps = Maskable & {
  /** Further rows. */
  children?: ReactNode;
  color: Color;
  grid: GridParams;
  market: MarketMeta;
  style?: StyleProp<ViewStyle>;
};

/** All the terms of a grid. */
export function GridTable({ children, color, grid, isMaskable, market, style }: GridTableProps) {
  // Applied to the amount and the total only. The prices and the number of orders say nothing
  // about the user's holdings and stay readable.
  const mask = useBalanceMask({ isMaskable });
  const money = (value: string) =>
    formatMarketValue(value, { market, side: 'money', withTicker: true });
  // The side is converted because the mean depends on it: a geometric buy grid of 2 orders from
  // 100 to 400 has prices 100 and 200 and a mean of 150, a sell grid 400 and 200 and a mean of
  // 300.
  const mean = getGridAvgPrice({ ...grid, side: tradeFormSideFromTrade(grid.side) });
  // Rounds to the market's price precision before formatting, so with 2 decimals 141.4213 becomes
  // 141.42. `toFixed()` without an argument keeps all digits left and avoids exponent notation.
  const about = (value: Decimal) => {
    const rounded = value.toDecimalPlaces(tradeMarketPricePrecision(market), Decimal.ROUND_HALF_UP);
    return formatAbout(money(rounded.toFixed()));
  };
  // A geometric buy grid of several orders with a lower price of 0 has no finite mean, hence the
  // check around the two derived rows. The total is the mean times the amount of all orders
  // together: 2 at a mean of 150 gives 300.
  return (
    <VTable color={color} style={style}>
      <VTable.TextRow label={t('grid.form.lowerPrice.label')} value={money(grid.lowerPrice)} />
      <VTable.TextRow label={t('grid.form.upperPrice.label')} value={money(grid.upperPrice)} />
      <VTable.TextRow
        label={t('grid.field.orders')}
        value={`${formatNumber(grid.gridSize)} · ${t(`grid.mode.${grid.gridMode && humanizeGridMode(grid.gridMode)}`)}`}
      />
      <VTable.TextRow
        label={t('grid.form.amount.label')}
        value={mask(formatMarketValue(grid.amount, { market, side: 'stock', withTicker: true }))}
      />
      {mean.isFinite() && (
        <>
          <VTable.TextRow label={t('trade.form.preMatch.avgPrice')} value={about(mean)} />
          <VTable.TextRow
            label={t('grid.form.total.label')}
            value={mask(about(mean.times(grid.amount)))}
          />
        </>
      )}
      {grid.postOnly && (
        <VTable.TextRow label={t('trade.form.flag.postOnly')} value={t('global.on')} />
      )}
      {grid.reduceOnly && (
        <VTable.TextRow label={t('trade.form.reduceOnly')} value={t('global.on')} />
      )}
      {children}
    </VTable>
  );
}
