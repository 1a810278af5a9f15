import { formatAmount } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import type { MarketMeta } from '../market/MarketMeta';
import { formatMarketValue } from '../openOrder/formatMarketValue';
import { getRoe } from './getRoe';
import type { TradePosition } from './TradePosition';

const MONEY = { exact: true, prec: 2 };

/** The figures of a position as the user reads them. */
export function tradePositionFigures(position: TradePosition, market: MarketMeta) {
  const formatPrice = (price: string) =>
    Number(price) > 0
      ? formatMarketValue(price, { market, side: 'money', exact: true })
      : FORMAT_MISSING;
  const currency = market.moneyTicker;
  return {
    size: formatMarketValue(position.amount.replace('-', ''), {
      market,
      side: 'stock',
      withTicker: true,
    }),
    entryPrice: formatPrice(position.base_price),
    liquidationPrice: formatPrice(position.liq_price),
    margin: formatAmount(position.margin, { ...MONEY, currency }),
    pnl: formatAmount(position.pnl, { ...MONEY, currency, currencyIsShown: true, sign: true }),
    roe: formatPercent(getRoe(position), { sign: true }),
  };
}
