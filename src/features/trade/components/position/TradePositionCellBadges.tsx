/*
 * Shows the side, leverage and trade mode of a position as a row of badges. The side follows from
 * the position's amount, but the leverage is the account's: it comes from the collateral query and
 * is cut to what the market permits. That calculation is an exported hook, so other components can
 * show the same number.
 */
import { keepPreviousData } from '@tanstack/react-query';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketIntoTradeMode } from '#/features/markets/core/market/marketTradeMode';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import {
  BadgeDefault,
  BadgeLeverage,
  BadgeSimple,
  type BadgeSize,
  SPACE,
  Styles,
} from '#/shared/designSystem';
import { formatLeverage } from '#/shared/localization/formatLeverage';
import { t } from '#/shared/localization/t';
import { tradeCollateralInfoQuery } from '../../core/collateral/tradeCollateralInfoQuery';
import { type TradePosition, tradePositionSideGet } from '../../core/position/TradePosition';
import { PositionSideBadge } from './PositionSideBadge';

type TradePositionCellBadgesProps = {
  market: MarketMeta;
  /**
   * The amount yields the side and the id goes into the test id. Nothing else is read, so a caller
   * can pass a partial position.
   */
  position: Pick<TradePosition, 'amount' | 'id'>;
  size?: BadgeSize;
  style?: StyleProp<ViewStyle>;
};

/** The account's leverage, as far as the market allows it. */
export function useTradePositionLeverage({ isFutures, maxLeverage }: MarketMeta) {
  return useQueryRealtime(tradeCollateralInfoQuery({ isFutures }), {
    placeholderData: keepPreviousData,
    // With an account leverage of 20 and a market maximum of 10 this gives 10. A market without a
    // maximum falls back to the account's own 20.
    select: (info) => Math.min(info.leverage, maxLeverage ?? info.leverage),
  }).data;
}

/** A position's direction, its leverage and where it is traded. */
export function TradePositionCellBadges({
  market,
  position,
  size,
  style,
}: TradePositionCellBadgesProps) {
  // Undefined until the collateral query has first answered; the leverage badge is left out until
  // then.
  const leverage = useTradePositionLeverage(market);
  const mode = marketIntoTradeMode(market, TradeMode.Futures);
  return (
    <View style={[styles.row, style]} testID={`Chip/${position.id}`}>
      <PositionSideBadge side={tradePositionSideGet(position.amount)} size={size} />
      {leverage != null && (
        <BadgeSimple Badge={BadgeLeverage} size={size} text={formatLeverage(leverage)} />
      )}
      <BadgeSimple
        Badge={BadgeDefault}
        size={size}
        text={t(`trade.openPositions.chip.type.${mode}`)}
      />
    </View>
  );
}

const styles = Styles.create({ row: { flexDirection: 'row', gap: SPACE.xs } });
