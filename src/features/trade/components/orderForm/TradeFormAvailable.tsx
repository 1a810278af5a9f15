import { useBalanceHidden } from '#/features/balance/core/useBalanceHidden';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceSpotQuery } from '#/shared/currency/balance/balanceSpotQuery';
import { formatAmount } from '#/shared/localization/formatAmount';
import { useTranslation } from '#/shared/localization/useTranslation';
import type { MarketMeta } from '../../core/market/MarketMeta';
import { TradeFormSide } from '../../core/order/TradeFormSide';
import {
  tradeMarketAmountPrecision,
  tradeMarketPricePrecision,
} from '../../core/order/tradePrecision';
import { TradeFormDataCell } from './TradeFormDataCell';

/** The spot balance that the order is paid from. */
export function TradeFormAvailable({ market, side }: { market: MarketMeta; side: TradeFormSide }) {
  const { t } = useTranslation();
  const { maybeHide } = useBalanceHidden();
  const isSell = side === TradeFormSide.Sell;
  const ticker = isSell ? market.stockTicker : market.moneyTicker;
  const { data: balances } = useQueryRealtime(balanceSpotQuery());
  const available = balances && (balances[ticker]?.available ?? '0');
  return (
    <TradeFormDataCell
      label={t('trade.assets.field.available')}
      value={maybeHide(
        formatAmount(available, {
          currency: ticker,
          currencyIsShown: true,
          prec: isSell ? tradeMarketAmountPrecision(market) : tradeMarketPricePrecision(market),
        }),
      )}
    />
  );
}
