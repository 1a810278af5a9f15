import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { isApiError } from '#/shared/api/core/error/apiError';
import { modalShow } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatMarket } from '#/shared/localization/formatMarket';
import { t } from '#/shared/localization/t';
import { InfoModalLazy } from '#/shared/other/components/modal/InfoModalLazy';
import { Decimal } from '#/shared/other/decimal';
import type { TradeFormSide } from '../../core/order/TradeFormSide';
import { TradeErrorCode } from '../../core/order/tradeOrderEnums';

const EXACT = { exact: true };

type TradeOrderMinAmountPayload = {
  amount: string;
  /** Whether the amount is too small, not the total. */
  errorAmount: boolean;
  isStock?: boolean;
  market: string;
  /** Among how many orders the amount is shared. */
  orderCount?: number;
  side: TradeFormSide;
  total?: string;
};

/** When an order was refused for being too small, tells how small it may be. */
export async function tradeOrderMinAmountModalPresentIfNeeded({
  error,
  market: { market, minAmount, minTotal, moneyTicker, stockTicker },
  payload: { amount, errorAmount, orderCount = 1 },
}: {
  error: unknown;
  market: MarketMeta;
  mode: TradeMode;
  payload: TradeOrderMinAmountPayload;
}): Promise<void> {
  if (!isApiError(error) || Number(error.data.code) !== TradeErrorCode.MinAmount) return;
  // The exchange names the amount also when it is the total that is too small.
  const isAmount = errorAmount && new Decimal(amount || 0).div(orderCount).lessThan(minAmount);
  const min = isAmount
    ? formatMoney(minAmount, stockTicker, EXACT)
    : formatMoney(minTotal, moneyTicker, EXACT);
  await modalShow(InfoModalLazy, {
    description: t('trade.form.minAmountModal.text', { market: formatMarket(market), min }),
    title: t('trade.form.minAmountModal.title'),
  });
}
