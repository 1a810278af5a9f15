// Rows and sections that the details of orders and positions share.
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { MarketIcon } from '#/features/markets/components/market/MarketIcon';
import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import {
  TradeOrderBadgeContainer,
  TradeOrderBadgeType,
} from '#/features/trade/components/openOrder/tradeOrderBadges';
import { extractGridID } from '#/features/trade/core/order/extractGridID';
import { tradeOrderTypeFromHistory } from '#/features/trade/core/order/tradeOrderTypes';
import {
  BadgeDefault,
  BadgeSimple,
  Row,
  type RowProps,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import type { HistoryOrder } from './core/historyOrders';

/**
 * Also the least height of the market section, so a change here moves both.
 */
const ICON_SIZE = 48;

type MarketSectionProps = {
  /** Absent while it isn't known. */
  market?: MarketMeta;
  /** The badge. */
  children?: ReactNode;
  /**
   * Applied after the section's own style, so it wins where the two differ.
   */
  style?: StyleProp<ViewStyle>;
};

/**
 * Without a market the icon is left out and a placeholder takes the place of the name, while the
 * label and the children still show. The middle column takes all the free width, which pushes the
 * children to the right edge.
 */
export function HistoryDetailsMarketSection({ children, market, style }: MarketSectionProps) {
  return (
    <View style={[styles.market, style]}>
      {market && <MarketIcon market={market} size={ICON_SIZE} />}
      <View style={styles.name}>
        <Text variant="body-s">{t('history.market')}</Text>
        {market ? (
          <MarketPairName color="textHead" market={market} variant="h4-marketing" />
        ) : (
          <Text variant="h4-marketing">{FORMAT_MISSING}</Text>
        )}
      </View>
      {children}
    </View>
  );
}

type OrderRowTypeProps = {
  /**
   * Passed on to the badge as it is; the row itself decides nothing by it.
   */
  mode: TradeMode;
  /**
   * Just the fields that the row reads, so any object with these three will do, not only a whole
   * order.
   */
  order: Pick<HistoryOrder, 'clientOrderId' | 'rpi' | 'type'>;
  style?: StyleProp<ViewStyle>;
};

/**
 * Reuses the badge of open orders, so the type from the history is first converted by
 * tradeOrderTypeFromHistory. Stop loss and take profit are fixed at false: this row doesn't mark
 * an order as either.
 */
export function HistoryOrderRowType({ mode, order, style }: OrderRowTypeProps) {
  // The clientOrderId alone tells a grid order: it is one when extractGridID finds anything but
  // undefined in it. The double negation turns a missing id into false, and extractGridID isn't
  // called for it.
  const { clientOrderId, rpi, type } = order;
  return (
    <Row style={style}>
      <Row.Item position="start">
        <Row.Title>{t('history.type.title')}</Row.Title>
      </Row.Item>
      <TradeOrderBadgeContainer style={styles.badges}>
        <TradeOrderBadgeType
          isGrid={!!clientOrderId && extractGridID(clientOrderId) !== undefined}
          isStopLoss={false}
          isTakeProfit={false}
          mode={mode}
          type={tradeOrderTypeFromHistory(type)}
        />
        {rpi && <BadgeSimple Badge={BadgeDefault} text={t('trade.openOrders.chip.rpi')} />}
      </TradeOrderBadgeContainer>
    </Row>
  );
}

/**
 * The testID is picked from the props of Row, so its type follows that component.
 */
type RowSubtextProps = Pick<RowProps, 'testID'> & { title: string; text: string; subtext: string };

/**
 * Stacks the text above the subtext, opposite the title. The subtext is aligned on its own, as
 * otherwise its lines would start at the left of their box when it wraps.
 */
export function HistoryRowSubtext({ subtext, testID, text, title }: RowSubtextProps) {
  return (
    <Row testID={testID}>
      <Row.Item position="start">
        <Row.Title>{title}</Row.Title>
      </Row.Item>
      <Row.Item position="end" style={styles.column}>
        <Row.Text>{text}</Row.Text>
        <Text style={styles.atEnd} variant="body-s">
          {subtext}
        </Text>
      </Row.Item>
    </Row>
  );
}

/**
 * The name grows into the free space and has no minimum width, so a long one shrinks instead of
 * pushing the badge out of the row.
 */
const styles = Styles.create({
  // As high before the market is known as with its icon.
  market: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, minHeight: ICON_SIZE },
  name: { flex: 1, minWidth: 0 },
  badges: { flexShrink: 1, justifyContent: 'flex-end' },
  column: { flexDirection: 'column' },
  atEnd: { textAlign: 'right' },
});
