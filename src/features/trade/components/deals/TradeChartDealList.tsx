/*
 * Asks for the deals of one market and shows them under a fixed header of three columns. The body
 * is in one of four states, tested in this order: deals, an empty list, a failure, or placeholders
 * while nothing has come yet. The rows come in the order in which the query hands them over;
 * nothing is sorted here.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { BaseScrollView, BoneText, Skeleton, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { tradeDealHistoryQuery } from '../../core/deals/tradeDealHistoryQuery';
import { TradePanelFailed } from '../TradePanelFailed';
import { TradeChartDealCell } from './TradeChartDealCell';

/**
 * At a height of 22 each, the placeholder rows alone take 264 points.
 */
const BONES = 12;

type TradeChartDealListProps = { market: MarketMeta; style?: StyleProp<ViewStyle> };

/** The latest public deals of a market, newest first. */
export function TradeChartDealList({ market, style }: TradeChartDealListProps) {
  // Data is looked at before the error, so deals that are already there stay visible even if the
  // query reports a failure. An empty array has no length but is still truthy, which is how a
  // market without deals gets its own message and not the placeholders.
  const {
    data: deals,
    isError,
    refetch,
  } = useQueryRealtime(tradeDealHistoryQuery(market.tradeMarketName));

  return (
    <View style={[styles.frame, style]} testID="TradeChartDealList">
      <View style={styles.header}>
        <Text numberOfLines={1} style={styles.label} variant="body-xs">
          {t('trade.deals.time')}
        </Text>
        <Text numberOfLines={1} style={[styles.label, styles.center]} variant="body-xs">
          {t('chart.depth.price', { ticker: market.moneyTicker })}
        </Text>
        <Text numberOfLines={1} style={[styles.label, styles.end]} variant="body-xs">
          {t('chart.depth.amount', { ticker: market.stockTicker })}
        </Text>
      </View>
      {deals?.length ? (
        <BaseScrollView nestedScrollEnabled>
          {deals.map((deal) => (
            <TradeChartDealCell data={deal} key={deal.id} market={market} />
          ))}
        </BaseScrollView>
      ) : deals ? (
        <Text style={styles.message}>{t('trade.deals.empty')}</Text>
      ) : isError ? (
        <TradePanelFailed
          onRetry={refetch}
          style={{ paddingVertical: 24 }}
          title={t('trade.deals.failed')}
        />
      ) : (
        <Skeleton>
          {Array.from({ length: BONES }, (_, row) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: placeholders are all alike
            <View key={row} style={styles.bones}>
              <BoneText size="s" style={styles.bone} />
              <BoneText size="s" style={styles.bone} />
              <BoneText size="s" style={styles.bone} />
            </View>
          ))}
        </Skeleton>
      )}
    </View>
  );
}

/**
 * The labels share out the width just like the cells of a deal do, with a basis of 0 and equal
 * growth, so headings stand above their columns whatever the length of the texts. The bones are as
 * high as a deal's row, 22, so rows keep their height when the deals replace them. Change these
 * values together with those of the cell.
 */
const styles = Styles.create({
  frame: { gap: 4 },
  header: { flexDirection: 'row' },
  label: { flexBasis: 0, flexGrow: 1 },
  center: { textAlign: 'center' },
  end: { textAlign: 'right' },
  message: { paddingVertical: 24, textAlign: 'center' },
  bones: {
    alignItems: 'center',
    flexDirection: 'row',
    height: 22,
    justifyContent: 'space-between',
  },
  bone: { width: 64 },
});
