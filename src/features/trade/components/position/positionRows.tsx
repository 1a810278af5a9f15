/*
 * Draws the rows that describe an open position: its market with leverage and side, its figures,
 * and what closing it at a given price would bring. Small pieces build on each other:
 * TradePositionDetailsRow sets the spacing, TradePositionDetailsRowSimple puts a title and a value
 * into it, and PositionData and PositionEstimate fill those rows. The figures arrive as finished
 * text from the formatters, and colours follow the sign of a change. The last price comes from a
 * realtime query, while the rest is worked out from the position and its market.
 */
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { normalizeChange } from '#/features/balance/core/normalizeChange';
import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import {
  BadgeLeverage,
  BadgeSimple,
  ButtonInfo,
  ButtonPlainSecondary,
  type Color,
  Row,
  type RowProps,
  SPACE,
  Styles,
  Text,
  useTheme,
} from '#/shared/designSystem';
import { formatLeverage } from '#/shared/localization/formatLeverage';
import { t } from '#/shared/localization/t';
import { selectLastDeal } from '../../core/deals/selectLastDeal';
import { tradeDealHistoryQuery } from '../../core/deals/tradeDealHistoryQuery';
import { tradePositionSideGet } from '../../core/position/TradePosition';
import {
  tradePositionMoneyFormat,
  tradePositionPnlAt,
  tradePositionPriceFormat,
} from '../../core/position/tradePositionFigures';
import type { PositionProps } from '../../core/position/tradePositionOrders';
import { PositionSideBadge } from './PositionSideBadge';
import { useTradePositionLeverage } from './TradePositionCellBadges';
import { useTradePositionFigures } from './useTradePositionFigures';

/**
 * A normalized value of 0 takes the plain text colour, 0.3 the buy colour and -0.3 the sell
 * colour. The sign is tested after normalizeChange, so what counts as zero is decided there. It
 * reads the theme, so it must be called as a hook, on each render.
 */
export function useChangeColor(change: Parameters<typeof normalizeChange>[0]): Color {
  const { color } = useTheme();
  const value = normalizeChange(change);
  if (value === 0) return color.text;
  return value > 0 ? color.buttonBuy : color.buttonSell;
}

/**
 * The price of the deal that selectLastDeal picks from the market's deal history, or undefined
 * while there is no data or no deal. Callers must be ready for undefined.
 */
export function usePositionLastPrice({ tradeMarketName }: MarketMeta): string | undefined {
  return useQueryRealtime(tradeDealHistoryQuery(tradeMarketName), {
    select: (deals) => selectLastDeal(deals)?.price,
  }).data;
}

type MarketRowProps = {
  /** Further badges. */
  children?: ReactNode;
  leverage: number | undefined;
  market: MarketMeta;
  style?: StyleProp<ViewStyle>;
};

/**
 * The leverage is compared with null and not just tested for truth: a bare 0 would otherwise end
 * up as text straight inside a View, which React Native doesn't allow.
 */
function MarketRow({ children, leverage, market, style }: MarketRowProps) {
  return (
    <View style={[styles.market, style]}>
      <MarketPairName color="textHead" market={market} variant="body-l" />
      {leverage != null && (
        <BadgeSimple Badge={BadgeLeverage} size="s" text={formatLeverage(leverage)} />
      )}
      {children}
    </View>
  );
}

/** Which position a screen is about. */
export function PositionMarketRow({ market, position }: PositionProps) {
  // The leverage is looked up by market, while the side is derived from the position's amount.
  return (
    <MarketRow leverage={useTradePositionLeverage(market)} market={market}>
      <PositionSideBadge side={tradePositionSideGet(position.amount)} size="s" />
    </MarketRow>
  );
}

type ValueProps = { color?: Color; subText?: string; text: string };

/**
 * The default colour also applies when a caller passes undefined, which
 * TradePositionDetailsRowSimple relies on. An undefined subText leaves out the second line.
 */
export function TradePositionDetailsRowValue({ color = 'textHead', subText, text }: ValueProps) {
  return (
    <View style={styles.value}>
      <Text color={color} font="InterNumbers" style={styles.atEnd}>
        {text}
      </Text>
      {subText !== undefined && (
        <Text style={styles.atEnd} variant="body-s">
          {subText}
        </Text>
      )}
    </View>
  );
}

type TitleProps = { onInfoPress: () => unknown; testID: string; title: string };

/**
 * The testID goes to the info button, not to the row around it.
 */
export function TradePositionDetailsRowTitle({ onInfoPress, testID, title }: TitleProps) {
  return (
    <View style={styles.title}>
      <Row.Title>{title}</Row.Title>
      <ButtonInfo Button={ButtonPlainSecondary} onPress={onInfoPress} size="xs" testID={testID} />
    </View>
  );
}

/**
 * The style is taken out of the props and put last in the list, so a caller can override the row's
 * own height and padding without losing the rest.
 */
export function TradePositionDetailsRow({ style, ...props }: RowProps) {
  return <Row {...props} style={[styles.row, style]} />;
}

type SimpleProps = Omit<RowProps, 'children'> & { color?: Color; text: string; title: string };

/**
 * Whatever is not named here, such as testID or style, passes on to the row. Children are left out
 * of the props because the title and the value take their place.
 */
export function TradePositionDetailsRowSimple({ color, text, title, ...props }: SimpleProps) {
  return (
    <TradePositionDetailsRow {...props}>
      <Row.Item position="start">
        <Row.Title>{title}</Row.Title>
      </Row.Item>
      <TradePositionDetailsRowValue color={color} text={text} />
    </TradePositionDetailsRow>
  );
}

/** The position in short, above a form that acts on it. */
export function PositionData({ market, position }: PositionProps) {
  // The size may come masked from this hook, while the two prices stay readable when the balance
  // is hidden.
  const { entryPrice, liquidationPrice, size } = useTradePositionFigures(position, market);
  // The price can still be undefined here, and the formatter is what turns that into text.
  const lastPrice = tradePositionPriceFormat(usePositionLastPrice(market), market);
  // The rows appear in the order in which the names stand in the object. Each name is also the
  // React key and the end of the translation key, so renaming one needs a matching text under
  // trade.openPositions.field.
  return (
    <Row.Container style={styles.card}>
      <PositionMarketRow market={market} position={position} />
      <View>
        {Object.entries({ size, entryPrice, lastPrice, liquidationPrice }).map(([name, text]) => (
          <TradePositionDetailsRowSimple
            key={name}
            text={text}
            title={t(`trade.openPositions.field.${name}`)}
          />
        ))}
      </View>
    </Row.Container>
  );
}

type EstimateProps = PositionProps & {
  /** All of the position without it. */
  amount?: string;
  /** Names the row while there is no figure. */
  isLossExpected?: boolean;
  price: string;
  testID?: string;
};

/** What closing at a price would bring. */
export function PositionEstimate({
  amount,
  isLossExpected,
  market,
  position,
  price,
  testID,
}: EstimateProps) {
  // The title follows the sign when there is a figure: -5 is a loss, while 0 and 5 are a profit,
  // whatever isLossExpected says. Without a figure isLossExpected decides, and if that is missing
  // too the row is titled as profit.
  const pnl = tradePositionPnlAt(position, price, amount);
  return (
    <TradePositionDetailsRowSimple
      color={useChangeColor(pnl)}
      testID={testID}
      text={tradePositionMoneyFormat(pnl, market, { sign: true })}
      title={t(
        (pnl?.lessThan(0) ?? isLossExpected)
          ? 'position.estimate.loss'
          : 'position.estimate.profit',
      )}
    />
  );
}

const styles = Styles.create({
  market: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s, justifyContent: 'center' },
  card: { gap: SPACE.s, paddingBottom: SPACE.s, paddingTop: SPACE.l },
  row: { minHeight: 32, paddingVertical: SPACE.xs },
  title: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: SPACE.s },
  value: { alignItems: 'flex-end', flexShrink: 1 },
  atEnd: { textAlign: 'right' },
});
