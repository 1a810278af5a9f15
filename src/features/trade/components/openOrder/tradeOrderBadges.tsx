/*
 * Provides the small badges that describe an order: side, mode, type, restrictions and how much is
 * filled. The ones for side, mode and type turn a value into a translated text and a test id built
 * from the same value, so a new value needs its translation too. A container puts them in a row
 * that wraps, and the row for a take-profit and stop-loss pair at the end is assembled from these
 * same pieces.
 */
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import {
  BadgeDefault,
  BadgeLoss,
  BadgeProfit,
  BadgeSimple,
  SPACE,
  Styles,
} from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import { TradeOrderType } from '../../core/order/tradeOrderEnums';
import { tradeOrderTypePlainIntoHistory } from '../../core/order/tradeOrderTypes';
import type { TradePositionSide } from '../../core/position/TradePositionSide';
import {
  type TradeSideExtended,
  tradeSideExtendedFromParts,
  tradeSideExtendedIsBuy,
} from '../../core/position/TradeSideExtended';
import type { Side } from '../../core/Side';

type Styled = { style?: StyleProp<ViewStyle> };

/** Badges of one order, side by side. */
export function TradeOrderBadgeContainer({ style, ...props }: ViewProps) {
  // The caller's style comes last and therefore wins over the row's own.
  return <View {...props} style={[styles.row, style]} />;
}

export function TradeOrderBadgeSide({ side, style }: Styled & { side: TradeSideExtended }) {
  // The colour only tells buying from selling, while the text names the exact side, so two
  // different sides can share a colour.
  return (
    <BadgeSimple
      Badge={tradeSideExtendedIsBuy(side) ? BadgeProfit : BadgeLoss}
      style={style}
      testID={`OrderChipSide-${side}`}
      text={t(`trade.openOrders.field.side.${side}`)}
    />
  );
}

/**
 * Takes no style of its own; the type badge places it in front of itself.
 */
export function TradeOrderBadgeMode({ mode }: { mode: TradeMode }) {
  return (
    <BadgeSimple
      Badge={BadgeDefault}
      testID={`OrderChipMode-${mode}`}
      text={t(`global.tradeMode.${mode}`)}
    />
  );
}

type TradeOrderBadgeTypeProps = Styled & {
  /** Null for a type that the app doesn't know. */
  type: TradeOrderType | null;
  /**
   * Changes only the text and the test id. A name must still be found for the type, or the badge
   * for unknown types is shown instead.
   */
  isGrid?: boolean;
  isStopLoss?: boolean;
  isTakeProfit?: boolean;
  mode: TradeMode;
};

/**
 * The sequence of the tests is the rule: Oco wins over both flags, stop-loss wins over
 * take-profit, and the plain type counts only when none of them applies. A null type without flags
 * gives null, which the caller shows as unknown.
 */
function typeName({ type, isStopLoss, isTakeProfit }: TradeOrderBadgeTypeProps) {
  if (type === TradeOrderType.Oco) return 'oco';
  if (isStopLoss) return 'stopLoss';
  if (isTakeProfit) return 'takeProfit';
  return type && tradeOrderTypePlainIntoHistory(type);
}

export function TradeOrderBadgeType(props: TradeOrderBadgeTypeProps) {
  const { isGrid, mode, style } = props;
  const name = typeName(props);
  // An unknown type gets a single plain badge, and the mode is left out with it.
  if (!name) return <BadgeSimple Badge={BadgeDefault} text={t('global.orderType.unknown')} />;
  // A fragment and not a container, so that the mode and type badges become direct children of the
  // row around them and share its gaps and wrapping.
  return (
    <>
      <TradeOrderBadgeMode mode={mode} />
      <BadgeSimple
        Badge={BadgeDefault}
        style={style}
        testID={`OrderChipType-${isGrid ? 'multiLimit' : name}`}
        text={t(isGrid ? 'trade.openOrders.chip.gridSingle' : `global.orderType.${name}`)}
      />
    </>
  );
}

export function TradeOrderBadgeReduceOnly() {
  return (
    <BadgeSimple
      Badge={BadgeDefault}
      testID="OrderChipReduceOnly"
      text={t('trade.openOrders.chip.reduceOnly')}
    />
  );
}

export function TradeOrderBadgePostOnly() {
  return (
    <BadgeSimple
      Badge={BadgeDefault}
      testID="OrderChipPostOnly"
      text={t('trade.openOrders.chip.postOnly')}
    />
  );
}

type TradeOrderBadgeFillPercentProps = Styled & {
  amount: string;
  /** What is filled of it, in the same currency. */
  dealStock: string;
};

export function TradeOrderBadgeFillPercent({
  amount,
  dealStock,
  style,
}: TradeOrderBadgeFillPercentProps) {
  const whole = new Decimal(amount);
  // An amount of zero is answered with 0 before the division, which would otherwise have no usable
  // result. In other cases 0.5 filled of 2 gives 25, and the percentage is written without
  // decimals.
  const share = whole.isZero() ? 0 : new Decimal(dealStock).div(whole).times(100);
  return (
    <BadgeSimple
      Badge={BadgeDefault}
      style={style}
      testID="OrderChipFilled"
      text={t('trade.openOrders.chip.filled', { value: formatNumber(share, { prec: 0 }) })}
    />
  );
}

type TradeOrderListTpslBadgeRowProps = Styled & {
  mode: TradeMode;
  positionSide: TradePositionSide;
  side: Side;
};

/** The badges of a take-profit and stop-loss pair. */
export function TradeOrderListTpslBadgeRow({
  mode,
  positionSide,
  side,
  style,
}: TradeOrderListTpslBadgeRowProps) {
  // The type is fixed and neither flag is passed, because the row speaks for both orders at once:
  // the badge names the plain type that they are shown under, not one of the two purposes.
  return (
    <TradeOrderBadgeContainer style={style}>
      <TradeOrderBadgeSide side={tradeSideExtendedFromParts({ positionSide, side })} />
      <TradeOrderBadgeType mode={mode} type={TradeOrderType.StopMarket} />
      <TradeOrderBadgeReduceOnly />
    </TradeOrderBadgeContainer>
  );
}

const styles = Styles.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.xs },
});
