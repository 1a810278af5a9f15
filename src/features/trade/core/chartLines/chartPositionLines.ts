/*
 * Turns the open positions of a market into the lines that a chart page draws: the entry, the
 * liquidation price and, if wanted, the profit. The profit line is built from the entry line and
 * lies at the same price. While profits are shown, the entry line is therefore nearly transparent
 * and doesn't force its axis label. Amounts and profits pass through the mask of the options
 * before they become text.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { tradeMarketPricePrecision } from '#/features/markets/core/market/tradePrecision';
import type { Theme } from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { Decimal } from '#/shared/other/decimal';
import type { ChartPositionLine } from '../chart/bridge/ChartPositionLine';
import { getPercentFromAbs } from '../order/priceDistance';
import { type TradePosition, tradePositionSideGet } from '../position/TradePosition';
import { Side } from '../Side';

type Options = {
  /** Whether entry lines offer to close their position. */
  canCancel: boolean;
  /**
   * Adds the profit lines and also changes the entry lines, which then give up their visible
   * colour and their forced axis label.
   */
  isPnlShown: boolean;
  /** Masks what the user has and earns while they hide it. */
  maybeHide: (text: string) => string;
  /**
   * Its tickers and precisions format the amount and the profit, and its price precision rounds
   * the liquidation price.
   */
  market: MarketMeta;
  theme: Theme;
};

/** Liquidation prices farther from the entry would only press the candles flat. */
const LIQUIDATION_DISTANCE_MAX = 500;
/** A line that is there for the page and unseen by the user. */
const COLOR_UNSEEN = 'rgba(0, 0, 0, 0.01)';

function entryLine(
  position: TradePosition,
  { canCancel, isPnlShown, market, maybeHide, theme: { color } }: Options,
): ChartPositionLine {
  // The sign of the amount tells the direction: '2' is long, '-3' is short. The quantity is shown
  // without its sign, since the text already names the side.
  const isLong = tradePositionSideGet(position.amount) === Side.Buy;
  const sideColor = isLong ? color.candleBuy : color.candleSell;
  return {
    id: position.id,
    lineId: `pos_${position.id}`,
    price: Number(position.base_price),
    text: isLong ? ' ▲ LONG ' : ' ▼ SHORT ',
    quantity: maybeHide(
      formatAmount(new Decimal(position.amount).abs(), {
        currency: market.stockTicker,
        prec: market.stockPrecision,
      }),
    ),
    canClose: canCancel,
    lineStyle: 2,
    lineColor: isPnlShown ? COLOR_UNSEEN : sideColor,
    borderColor: sideColor,
    backgroundColor: color.textInvert,
    textColor: sideColor,
    quantityColor: sideColor,
    quantityTextColor: color.accentWhite,
    ...(isPnlShown && { customization: { forcePriceAxisLabel: false } }),
  };
}

/** Stands in the place of the entry line and tells what the position brings. */
function pnlLine(position: TradePosition, options: Options): ChartPositionLine {
  // The entry line carries this customization whenever profits are shown. It is taken out here
  // because the profit line is the visible one of the two and should not lose its axis label.
  const { customization: _, ...entry } = entryLine(position, options);
  const { color } = options.theme;
  const isLong = tradePositionSideGet(position.amount) === Side.Buy;
  // A profit of exactly zero counts as a gain.
  const resultColor = Number(position.pnl) >= 0 ? color.candleBuy : color.candleSell;
  const pnl = options.maybeHide(
    formatAmount(position.pnl, {
      currency: options.market.moneyTicker,
      prec: options.market.moneyPrecision,
      sign: true,
    }),
  );
  // The keys after the spread replace those of the entry. The line itself keeps the colour of the
  // direction, while border, text and quantity take that of the result, so a losing long has both
  // colours.
  return {
    ...entry,
    lineId: `pnl-${position.id}`,
    text: ` P&L ${pnl}    ${entry.text}`,
    canClose: true,
    lineColor: isLong ? color.candleBuy : color.candleSell,
    borderColor: resultColor,
    textColor: resultColor,
    quantityColor: resultColor,
  };
}

function liquidationLine(
  position: TradePosition,
  { market, theme: { color } }: Options,
): ChartPositionLine | undefined {
  // An empty text and '0' both become 0 and give no line. Without an entry price there is nothing
  // to measure the distance from.
  if (!Number(position.liq_price) || !Number(position.base_price)) return undefined;
  const price = new Decimal(position.liq_price);
  // With direction 1 a price below the entry gives a negative percentage, so only prices above the
  // entry can exceed the limit. From 100, a price of 600 gives 500 and stays, 700 gives 600 and
  // goes.
  const distance = getPercentFromAbs(price.abs(), position.base_price, 1);
  if (distance.greaterThan(LIQUIDATION_DISTANCE_MAX)) return undefined;
  return {
    id: position.id,
    lineId: `liq-${position.id}`,
    price: price.toDecimalPlaces(tradeMarketPricePrecision(market)).toNumber(),
    text: 'Liquidation price',
    quantity: '',
    canClose: false,
    lineStyle: 2,
    lineColor: color.accentOrange,
    borderColor: color.accentOrange,
    backgroundColor: color.textInvert,
    textColor: color.accentOrange,
    quantityColor: color.accentOrange,
    quantityTextColor: color.accentOrange,
  };
}

/** Every line of a market's positions; the profits come first, so that they lie at the bottom. */
export function chartPositionLines(
  positions: readonly TradePosition[],
  options: Options,
): ChartPositionLine[] {
  const pnl = options.isPnlShown ? positions.map((position) => pnlLine(position, options)) : [];
  // Keeps each entry directly before its own liquidation line; a position without one adds just
  // the entry.
  const others = positions.flatMap((position) => {
    const liquidation = liquidationLine(position, options);
    return liquidation ? [entryLine(position, options), liquidation] : entryLine(position, options);
  });
  // Reversing in place is harmless, since the array was made in this call and the caller's
  // positions keep their order.
  return [...pnl.reverse(), ...others];
}
