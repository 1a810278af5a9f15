/*
 * Shows under the order form what the user can spend and the largest order that this allows. Spot
 * and margin trading each have their own pair of rows, but both take the maximum and the press
 * handler from the form. The maximum is formatted in the traded currency, or for some spot orders
 * in money.
 */
import { View } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import {
  tradeMarketAmountPrecision,
  tradeMarketPricePrecision,
} from '#/features/markets/core/market/tradePrecision';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { tradeCollateralInfoQuery } from '../../core/collateral/tradeCollateralInfoQuery';
import { TradeFormSide, tradeFormSideIsHedge } from '../../core/order/TradeFormSide';
import { TradeFormLocation } from '../../utils/analytics/tradeCaptureSources';
import { TradeFormAvailable } from '../orderForm/TradeFormAvailable';
import { TradeFormDataCell } from '../orderForm/TradeFormDataCell';
import { TradeFormDataMax } from '../orderForm/TradeFormDataMax';

/**
 * What both variants are given; the form works out the maximum, and these rows only display it.
 */
type Shared = {
  market: MarketMeta;
  /** Nothing while it isn't known. */
  max: string | undefined;
  /**
   * Left to the form, since filling in the maximum means changing its values.
   */
  onMaxPress: () => void;
  side: TradeFormSide;
};

/**
 * An unknown maximum is handed on as undefined, so formatMoney decides how it looks.
 */
function stockFormat(max: string | undefined, market: MarketMeta): string {
  return formatMoney(max, market.stockTicker, { prec: tradeMarketAmountPrecision(market) });
}

/** What a spot order is paid from, and how much it can trade. */
export function TradeChartOrderSpotData({
  isMaxStock,
  market,
  max,
  onMaxPress,
  side,
}: Shared & { isMaxStock: boolean }) {
  // A function, so the money text is made only when the maximum isn't counted in the traded
  // currency.
  const money = () =>
    formatMoney(max, market.moneyTicker, { prec: tradeMarketPricePrecision(market) });
  return (
    <View style={{ gap: 4 }}>
      <TradeFormAvailable market={market} side={side} />
      <TradeFormDataMax
        location={TradeFormLocation.Chart}
        market={market}
        mode={TradeMode.Spot}
        onPress={onMaxPress}
        side={side}
        value={isMaxStock ? stockFormat(max, market) : money()}
      />
    </View>
  );
}

/** The free margin, and how much can be traded with it. */
export function TradeChartOrderCollateralData({
  direction,
  market,
  max,
  mode,
  onMaxPress,
  side,
}: Shared & { direction: TradeFormSide; mode: TradeMode }) {
  const { maybeHide } = useBalanceHidden();
  // Futures and other margin markets are asked for separately, so the free margin belongs to the
  // kind of market shown.
  const { data } = useQueryRealtime(tradeCollateralInfoQuery({ isFutures: market.isFutures }));
  // In hedge mode the side says open or close and not which way, so the label comes from the
  // direction: opening with a sell reads maxShort. Outside hedge mode no label is passed and the
  // row is left to choose its own.
  const hedgeLabel =
    direction === TradeFormSide.Buy
      ? 'trade.form.userData.maxLong'
      : 'trade.form.userData.maxShort';
  // The free margin is shown in the stable currency with two decimals and goes through maybeHide,
  // which follows the user's choice to hide balances.
  return (
    <View style={{ gap: 4 }}>
      <TradeFormDataCell
        label={t('trade.form.userData.freeCollateral')}
        value={maybeHide(formatMoney(data?.freeMargin, CURRENCY_STABLE, { prec: 2 }))}
      />
      <TradeFormDataMax
        label={tradeFormSideIsHedge(side) ? t(hedgeLabel) : undefined}
        location={TradeFormLocation.Chart}
        market={market}
        mode={mode}
        onPress={onMaxPress}
        side={side}
        value={stockFormat(max, market)}
      />
    </View>
  );
}
