/*
 * Shows the price of the market's latest deal and follows it in real time. The deal history query
 * is narrowed by its selector to one deal, whose type picks the colour and whose price is written
 * with the market's own price decimals, not with the order book's chosen step.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { tradeMarketPricePrecision } from '#/features/markets/core/market/tradePrecision';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { Styles, Text } from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { selectLastDeal } from '../../core/deals/selectLastDeal';
import { tradeDealHistoryQuery } from '../../core/deals/tradeDealHistoryQuery';

type DepthLastPriceProps = { market: MarketMeta; style?: StyleProp<ViewStyle> };

/** The last traded price, in the colour of who took it. */
export function DepthLastPrice({ market, style }: DepthLastPriceProps) {
  const { data: deal } = useQueryRealtime(tradeDealHistoryQuery(market.tradeMarketName), {
    select: selectLastDeal,
  });
  // Until there is a deal the frame stays but holds no figures; the buy colour that is then chosen
  // has nothing to paint.
  return (
    <View style={[styles.price, style]}>
      <Text
        adjustsFontSizeToFit
        color={deal?.type === 'sell' ? 'buttonSell' : 'buttonBuy'}
        numberOfLines={1}
        style={styles.figures}
        variant="h4"
      >
        {deal &&
          formatAmount(deal.price, {
            currency: market.moneyTicker,
            exact: true,
            prec: tradeMarketPricePrecision(market),
          })}
      </Text>
    </View>
  );
}

/**
 * Digits of equal width keep the price from jittering as it changes.
 */
const styles = Styles.create({
  price: { justifyContent: 'center', paddingLeft: 12 },
  figures: { fontVariant: ['tabular-nums'] },
});
