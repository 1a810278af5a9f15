import { keepPreviousData } from '@tanstack/react-query';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { formatAmount } from '#/shared/localization/formatAmount';
import { useTranslation } from '#/shared/localization/useTranslation';
import {
  type TradeOrderMarketPreMatchParams,
  tradeOrderMarketPreMatchQuery,
} from '../../core/collateral/tradeOrderMarketPreMatchQuery';
import type { MarketMeta } from '../../core/market/MarketMeta';
import { Side } from '../../core/Side';
import { TradeFormConfirmLine } from './TradeFormConfirmLine';

export type TradeFormPreMatchOrder = TradeOrderMarketPreMatchParams;

const REFRESH = 3000;

/** What a market order would bring now, kept current while the user decides. */
export function TradeFormConfirmPreMatch({
  market: { moneyTicker, stockTicker },
  order,
}: {
  market: MarketMeta;
  order: TradeFormPreMatchOrder;
}) {
  const { t } = useTranslation();
  const { data } = useQuery(tradeOrderMarketPreMatchQuery(order), {
    placeholderData: keepPreviousData,
    refetchInterval: REFRESH,
  });
  const about = (amount: string | undefined, currency: string) =>
    amount === undefined ? '-' : `≈ ${formatAmount(amount, { currency, currencyIsShown: true })}`;
  const isByStock = order.isStock || order.side === Side.Sell;
  const isPaid = isByStock && order.side === Side.Buy;
  return (
    <>
      <TradeFormConfirmLine
        label={t(isPaid ? 'trade.form.preMatch.pay' : 'trade.form.preMatch.receive')}
        value={isByStock ? about(data?.money, moneyTicker) : about(data?.stock, stockTicker)}
      />
      <TradeFormConfirmLine
        label={t('trade.form.preMatch.avgPrice')}
        value={about(data?.avgPrice, moneyTicker)}
      />
      <TradeFormConfirmLine
        label={t('trade.form.preMatch.slippage')}
        value={data ? `${data.slippage}%` : '-'}
      />
    </>
  );
}
