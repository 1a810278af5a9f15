import { type ComponentType, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { touchListen } from '#/platform/touchListen';
import { Styles } from '#/shared/designSystem';
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { t } from '#/shared/localization/t';
import type { TradeDepthLevel } from '../../core/orderBook/TradeDepthBook';
import type { TradeDepthCacheSide } from '../../core/orderBook/tradeDepthCache';
import { Side } from '../../core/Side';
import { DepthBookRow, type DepthBookRowProps } from './DepthBookRow';
import { DepthStackRowOutline } from './DepthStackRowOutline';
import type { DepthRowConfig } from './depthRowConfig';

type DepthBboOutlineProps = {
  height: number;
  /** The best price stands at the side's bottom. */
  isReversed?: boolean;
};

/** Frames the price that a best-price order takes. */
export function DepthBboOutline({ height, isReversed }: DepthBboOutlineProps) {
  return (
    <View
      pointerEvents="none"
      style={[styles.outline, isReversed ? styles.bottom : styles.top, { height }]}
      testID="DepthBboOutline"
    >
      <DepthStackRowOutline />
    </View>
  );
}

/** Keeps the room of rows that the book doesn't have. */
function DepthPlaceholder({ parts, perRow }: { parts: number; perRow: number }) {
  return parts > 0 ? <View style={{ height: parts * perRow }} /> : null;
}

/** Told of a price that the user presses. */
export type DepthPick = (price: string, side: Side) => void;

export type DepthBookSideProps = {
  depthSide: TradeDepthCacheSide;
  /** Frames the best price. */
  isBbo?: boolean;
  /** The best price stands at the bottom. */
  isReversed?: boolean;
  market: MarketMeta;
  /** With `null` the prices are plain text. */
  onPick?: DepthPick | null;
  /** The prices at which the user has orders. */
  orderPriceList?: ReadonlySet<number>;
  /** The decimals of prices. */
  precision: number;
  Row?: ComponentType<DepthBookRowProps>;
  rowConfig: DepthRowConfig;
  rowStyle?: StyleProp<ViewStyle>;
  side: Side;
  style?: StyleProp<ViewStyle>;
};

/**
 * Hands on the price of the row in a place, which may be another one many times a second: a finger and a
 * mouse mean what stood there when they went down.
 */
function useLevelPress(
  rows: readonly TradeDepthLevel[],
  onPick: (price: string) => void,
): DepthBookRowProps['onPress'] {
  const latest = useRef(rows);
  const touched = useRef(rows);
  useLayoutEffect(() => {
    latest.current = rows;
  }, [rows]);
  useEffect(
    () =>
      touchListen(() => {
        touched.current = latest.current;
      }),
    [],
  );
  return (place, { nativeEvent }) => {
    // Keys and screen readers press what the row says now.
    const isTouched = !!(nativeEvent as { detail?: number }).detail;
    const level = (isTouched ? touched : latest).current[place];
    if (level) onPick(level[0]);
  };
}

/** Milliseconds; longer than a press. */
const LEAVING_TIME = 400;

const NO_LEVEL: TradeDepthLevel = ['', ''];

/** The last place stays for a moment when its row has gone: it would take a press along. */
function usePlaces(length: number): number {
  const [latest, setLatest] = useState(length);
  useEffect(() => {
    const timer = setTimeout(() => setLatest(length), LEAVING_TIME);
    return () => clearTimeout(timer);
  }, [length]);
  return Math.max(length, latest);
}

/** One side of the order book, always as tall as all its rows. */
export function DepthBookSide({
  depthSide: { rowPrice, rows },
  isBbo,
  isReversed,
  market,
  onPick,
  orderPriceList,
  precision,
  Row = DepthBookRow,
  rowConfig: { count, height },
  rowStyle,
  side,
  style,
}: DepthBookSideProps) {
  const press = useLevelPress(rows, (price) => {
    eventBusEmit('depth', price);
    onPick?.(price, side);
  });
  const shown = rows.slice(0, count);
  const places = Math.min(usePlaces(shown.length), count);
  return (
    <View
      accessibilityLabel={t(`trade.depth.style.${side === Side.Buy ? 'buyOnly' : 'sellOnly'}`)}
      role="group"
      style={[{ flexDirection: isReversed ? 'column-reverse' : 'column' }, style]}
    >
      {Array.from({ length: places }, (_, row) => (
        <Row
          color={side === Side.Buy ? 'buttonBuy' : 'buttonSell'}
          data={shown[row] ?? NO_LEVEL}
          hasOrder={orderPriceList?.has(rowPrice[row]!) ?? false}
          // biome-ignore lint/suspicious/noArrayIndexKey: a row that left with its price would take a press along
          key={row}
          market={market}
          onPress={onPick === null ? undefined : press}
          place={row}
          precision={precision}
          style={row < shown.length ? rowStyle : [rowStyle, styles.leaving]}
        />
      ))}
      <DepthPlaceholder parts={count - places} perRow={height} />
      {isBbo && shown.length > 0 && <DepthBboOutline height={height} isReversed={isReversed} />}
    </View>
  );
}

const styles = Styles.create({
  leaving: { opacity: 0 },
  outline: { left: 0, position: 'absolute', right: 0 },
  top: { top: 0 },
  bottom: { bottom: 0 },
});
