/*
 * Shows the live spot balance of the currency that an order spends: the coin for a sale, the money
 * otherwise. The figure is formatted with the market's precision and hidden if the user hides
 * balances.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import {
  tradeMarketAmountPrecision,
  tradeMarketPricePrecision,
} from '#/features/markets/core/market/tradePrecision';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceSpotQuery } from '#/shared/currency/balance/balanceSpotQuery';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { TradeFormSide } from '../../core/order/TradeFormSide';
import { TradeFormDataCell } from './TradeFormDataCell';

/** The spot balance that the order is paid from. */
export function TradeFormAvailable({ market, side }: { market: MarketMeta; side: TradeFormSide }) {
  const { maybeHide } = useBalanceHidden();
  const isSell = side === TradeFormSide.Sell;
  // The precision below follows the same choice, amount for the coin and price for the money;
  // change them together.
  const ticker = isSell ? market.stockTicker : market.moneyTicker;
  const { data: balances } = useQueryRealtime(balanceSpotQuery());
  // Stays undefined while balances load, which keeps "not known yet" apart from a loaded list
  // without this currency, shown as 0.
  const available = balances && (balances[ticker]?.available ?? '0');
  return (
    <TradeFormDataCell
      label={t('trade.assets.field.available')}
      value={maybeHide(
        formatMoney(available, ticker, {
          prec: isSell ? tradeMarketAmountPrecision(market) : tradeMarketPricePrecision(market),
        }),
      )}
    />
  );
}
