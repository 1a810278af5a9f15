/*
 * Draws both sides of the order book next to each other and fits the number of rows to the space
 * available. The measured size gives the row count and the width of a side, and both go to the
 * figures provider, the coloured backgrounds and the rows. Until the depth arrives, placeholders
 * stand in the same two columns, or a failure panel with a retry. The two sides are mirror images
 * that share one set of settings.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { incrementToPrecision } from '#/features/markets/core/market/tradePrecision';
import { Styles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useAggregation } from '../../core/orderBook/useAggregation';
import { useDepth } from '../../core/orderBook/useDepth';
import { Side } from '../../core/Side';
import { TradePanelFailed } from '../TradePanelFailed';
import { DepthBookSide, type DepthPick } from './DepthBookSide';
import { DepthFiguresProvider } from './DepthFiguresProvider';
import { DEPTH_ORDER_ICON_SIZE } from './DepthOrderIcon';
import { DepthSideBackground } from './DepthSideBackground';
import { DepthSideSkeleton } from './DepthSideSkeleton';
import { DEPTH_BOOK_ROW_HEIGHT } from './depthRowConfig';
import { useViewSize } from './useViewSize';

const ROWS_MIN = 15;
const ROWS_MAX = 50;
/**
 * Used for the space between the sides and again when their width is worked out, so both have to
 * come from this constant.
 */
const GAP = 2;

type DepthBookContentProps = {
  /** The side whose best price is framed. */
  bboSide?: Side;
  market: MarketMeta;
  /** With `null` the prices are plain text. */
  onPick?: DepthPick | null;
  /** The prices at which the user has orders. */
  orderPriceList?: ReadonlySet<number>;
  style?: StyleProp<ViewStyle>;
};

/** Buyers on the left, sellers on the right, the best prices in the first row. */
export function DepthBookContent({
  bboSide,
  market,
  onPick,
  orderPriceList,
  style,
}: DepthBookContentProps) {
  // Shares the market with the hook for the step below, so rows and precision belong to the same
  // book.
  const { data: book, isError, refetch } = useDepth(market);
  const { humanValue } = useAggregation(market);
  const { onLayout, size } = useViewSize();

  // Only whole rows count. Before the first layout there is no size, so this is 0 and the minimum
  // below applies.
  const fitting = Math.floor((size?.height ?? 0) / DEPTH_BOOK_ROW_HEIGHT);
  // Held between 15 and 50. If a row were 20 high, a height of 470 would fit 23 rows; 200 would
  // fit 10 and is raised to 15, and 1400 would fit 70 and is cut to 50.
  const rowConfig = {
    count: Math.min(Math.max(fitting, ROWS_MIN), ROWS_MAX),
    height: DEPTH_BOOK_ROW_HEIGHT,
  };
  // Both sides get the same row height, count and precision; if they differed, bids and asks would
  // no longer line up.
  const shared = {
    market,
    onPick,
    orderPriceList,
    precision: incrementToPrecision(humanValue, { allowNegative: false }),
    rowConfig,
  };
  // Half of what the gap leaves: a book 402 wide gives 200 to each side. It is meaningful only
  // once the layout has been measured.
  const width = ((size?.width ?? 0) - GAP) / 2;

  // The book is tested before the error, so data that is already there stays on screen when a
  // later request fails. The backgrounds start from the middle: bids are offset by the full width
  // and get a negative one, asks start at 0 with a positive one.
  return (
    <View onLayout={onLayout} style={[styles.book, style]}>
      {book ? (
        <DepthFiguresProvider
          book={book}
          precision={shared.precision}
          room={width - DEPTH_ORDER_ICON_SIZE}
          rows={rowConfig.count}
        >
          <View style={styles.side}>
            <DepthSideBackground
              color="accentGreenA20"
              rowConfig={rowConfig}
              rows={book.bids.rowTotal}
              rowsLength={book.bids.rows.length}
              rowWidth={-width}
              translateX={width}
            />
            <DepthBookSide
              {...shared}
              depthSide={book.bids}
              isBbo={bboSide === Side.Buy}
              rowStyle={styles.bid}
              side={Side.Buy}
            />
          </View>
          <View style={styles.side}>
            <DepthSideBackground
              color="accentRedA20"
              rowConfig={rowConfig}
              rows={book.asks.rowTotal}
              rowsLength={book.asks.rows.length}
              rowWidth={width}
              translateX={0}
            />
            <DepthBookSide
              {...shared}
              depthSide={book.asks}
              isBbo={bboSide === Side.Sell}
              rowStyle={styles.ask}
              side={Side.Sell}
            />
          </View>
        </DepthFiguresProvider>
      ) : isError ? (
        <TradePanelFailed onRetry={refetch} style={{ flex: 1 }} title={t('trade.depth.failed')} />
      ) : (
        <>
          <DepthSideSkeleton
            rowStyle={styles.bidLoading}
            rows={rowConfig.count - 1}
            style={styles.side}
          />
          <DepthSideSkeleton
            rowStyle={styles.askLoading}
            rows={rowConfig.count - 1}
            style={styles.side}
          />
        </>
      )}
    </View>
  );
}

// Prices meet in the middle; the own-order mark has its room between them.
const row = { height: DEPTH_BOOK_ROW_HEIGHT } as const;
/**
 * The minimum height matches the minimum row count, so the fewest rows drawn always have room.
 * Both sides start from a basis of 0 and grow equally, which the width worked out above relies on.
 * The padding on the inner edge equals the icon size that is taken off the room for the figures.
 */
const styles = Styles.create({
  // Its height comes from the space around it, never from the rows that were fitted in before.
  book: {
    flexBasis: 0,
    flexDirection: 'row',
    flexGrow: 1,
    gap: GAP,
    minHeight: ROWS_MIN * DEPTH_BOOK_ROW_HEIGHT,
    overflow: 'hidden',
  },
  side: { flexBasis: 0, flexGrow: 1 },
  ask: { ...row, paddingLeft: DEPTH_ORDER_ICON_SIZE },
  bid: { ...row, flexDirection: 'row-reverse', paddingRight: DEPTH_ORDER_ICON_SIZE },
  askLoading: { ...row, alignItems: 'center', paddingLeft: DEPTH_ORDER_ICON_SIZE },
  bidLoading: {
    ...row,
    alignItems: 'center',
    flexDirection: 'row-reverse',
    paddingRight: DEPTH_ORDER_ICON_SIZE,
  },
});
