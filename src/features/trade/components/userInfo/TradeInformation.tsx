/*
 * Lists a market's trading limits and fees as label and value rows, followed by links to the fee
 * and collateral screens. The limits come straight from the given market, while the fees are
 * queried by its name and fill in later. The futures and margin flags decide which leverage row
 * and which links appear: futures get a plain leverage row, and margin markets without futures get
 * a badge instead.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import type { StyleProp, ViewStyle } from 'react-native';
import { tradeMarketFeeQuery } from '#/features/markets/core/market/api/tradeMarketFeeQuery';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { precisionToIncrement } from '#/features/markets/core/market/tradePrecision';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { BadgeLeverage, BadgeSimple, Icon, VTable } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatLeverage } from '#/shared/localization/formatLeverage';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** The rules of a market, and the ways to the tables behind them. */
export function TradeInformation({ market }: { market: MarketMeta }) {
  const navigation = useNavigation();
  // Undefined until loaded, so the formatter receives undefined for both fees and the rows keep
  // their place meanwhile.
  const { data: fee } = useQuery(tradeMarketFeeQuery(market.market));
  const { isFutures, isMargin, moneyTicker, stockTicker } = market;
  const amount = (value: string, currency: string) => formatMoney(value, currency, { prec: 18 });
  // Without a step, the decimals hold.
  const step = (size: string, precision: number) =>
    Number(size) > 0 ? size : precisionToIncrement(precision);
  // The keys do double duty: their order is the order of the rows, and each name completes a
  // translation key, so a new entry needs a text under trade.information. Spreading false adds
  // nothing, which leaves leverage out for other markets.
  const rows = {
    tickSize: amount(step(market.tickSize, market.moneyPrecision), moneyTicker),
    stepSize: amount(step(market.stepSize, market.stockPrecision), stockTicker),
    minAmount: amount(market.minAmount, stockTicker),
    minTotal: amount(market.minTotal, moneyTicker),
    makerFee: formatRatioAsPercent(fee?.makerFee, { prec: 8 }),
    takerFee: formatRatioAsPercent(fee?.takerFee, { prec: 8 }),
    ...(isFutures && { leverage: formatLeverage(market.maxLeverage) }),
  };
  return (
    <VTable testID="TradeInformation">
      {Object.entries(rows).map(([name, value]) => (
        <VTable.TextRow key={name} label={t(`trade.information.${name}`)} value={value} />
      ))}
      {isMargin && !isFutures && (
        <VTable.Row>
          <VTable.Label>{t('trade.information.marginLeverage')}</VTable.Label>
          <MarginIndicator market={market.market} />
        </VTable.Row>
      )}
      <Link onPress={() => navigation.navigate('TradeFees')} title={t('trade.tradingFees.title')} />
      {isFutures && (
        <Link
          onPress={() => navigation.navigate('TradeCollateralBrackets', { market: market.market })}
          title={t('trade.collateralBrackets.title')}
        />
      )}
      {(isFutures || isMargin) && (
        <Link
          onPress={() => navigation.navigate('TradeCollateralWeight')}
          title={t('trade.collateralWeight.title')}
        />
      )}
    </VTable>
  );
}

/**
 * Carries the link role for screen readers, as the row navigates rather than acts.
 */
function Link({ onPress, title }: { onPress: () => void; title: string }) {
  return (
    <VTable.RowButton accessibilityRole="link" onPress={onPress}>
      <VTable.Label color="link">{title}</VTable.Label>
      <Icon color="link" Icon={ChevronRight} size={16} />
    </VTable.RowButton>
  );
}

type MarginIndicatorProps = { leverage?: number; market: string; style?: StyleProp<ViewStyle> };

/** The leverage of a margin market: the given one, or the most that it allows. */
function MarginIndicator({ leverage, market: name, style }: MarginIndicatorProps) {
  const { data: market } = useMarketMeta(name);
  // Draws nothing until the market's data is there, and nothing for a market without margin.
  if (!market?.isMargin) return null;
  // A given leverage of 0 would still be used, since only null and undefined fall back to the
  // maximum.
  const text = formatLeverage(leverage ?? market.maxLeverage);
  return <BadgeSimple Badge={BadgeLeverage} size="m" style={style} text={text} />;
}
