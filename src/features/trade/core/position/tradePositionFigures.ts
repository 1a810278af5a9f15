/*
 * Turns the decimal texts of a position into the figures a user reads. tradePositionFigures builds
 * the whole set out of the smaller formatters, which also serve alone, while tradePositionPnlAt
 * gives a number to reckon with. The sign of the amount carries the direction, so the size drops
 * it and the profit depends on it.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketAverageFormat } from '#/features/markets/core/market/marketPriceFormat';
import { formatAmount, formatMoney } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING, type FormatValue } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import type { Decimal } from '#/shared/other/decimal';
import { formatMarketValue } from '../openOrder/formatMarketValue';
import { getRoe } from './getRoe';
import type { TradePosition } from './TradePosition';

/**
 * Shared by margin and profit, so that both are written with the same precision.
 */
const MONEY = { exact: true, prec: 2 };

/** Without its sign. */
export function tradePositionSize({ amount }: Pick<TradePosition, 'amount'>): string {
  return amount.replace('-', '');
}

/** The profit of closing an amount at a price, before fees; nothing unless both are above zero. */
export function tradePositionPnlAt(
  position: Pick<TradePosition, 'amount' | 'base_price'>,
  price: string,
  amount = tradePositionSize(position),
): Decimal | undefined {
  // Texts that don't convert and values of zero or below leave here, so the reckoning below has
  // two positive numbers.
  const [exit, closed] = [convertDecimal(price), convertDecimal(amount)];
  if (!exit?.greaterThan(0) || !closed?.greaterThan(0)) return undefined;
  // For a short position the gain is turned round: with '-2' entered at 100 and closed at 90, (90
  // - 100) × 2 is -20, and negated it is a profit of 20.
  const gain = exit.minus(position.base_price).times(closed);
  return position.amount.startsWith('-') ? gain.negated() : gain;
}

export function tradePositionPriceFormat(price: string | undefined, market: MarketMeta): string {
  // Number('') is 0 and Number(undefined) is NaN, so an empty liquidation price and an absent one
  // both show the placeholder.
  return Number(price) > 0
    ? formatMarketValue(price, { market, side: 'money', exact: true })
    : FORMAT_MISSING;
}

/** Where it was opened or closed, often by several deals. */
export function tradePositionAverageFormat(price: string | undefined, market: MarketMeta): string {
  // The same test for a usable price as above, but an average is written by a format of its own.
  return Number(price) > 0 ? marketAverageFormat(price, market) : FORMAT_MISSING;
}

export function tradePositionMoneyFormat(
  value: FormatValue,
  { moneyTicker }: Pick<MarketMeta, 'moneyTicker'>,
  { sign = false } = {},
): string {
  return formatMoney(value, moneyTicker, { ...MONEY, sign });
}

/** The figures of a position as the user reads them. */
export function tradePositionFigures(position: TradePosition, market: MarketMeta) {
  // Only the profit and the return ask for a sign; the size has lost its own. The return may be
  // null, for a position without margin, and goes to formatPercent as such.
  return {
    size: formatMarketValue(tradePositionSize(position), {
      market,
      side: 'stock',
      withTicker: true,
    }),
    entryPrice: tradePositionAverageFormat(position.base_price, market),
    liquidationPrice: tradePositionPriceFormat(position.liq_price, market),
    margin: formatAmount(position.margin, { ...MONEY, currency: market.moneyTicker }),
    pnl: tradePositionMoneyFormat(position.pnl, market, { sign: true }),
    roe: formatPercent(getRoe(position), { sign: true }),
  };
}
