/*
 * Draws the narrow order book with its column titles on top and its settings below. Only the
 * middle part reads the book, so titles and settings stay in place while it loads or fails. That
 * part measures itself, works out from its height and the number of sides which rows to draw, and
 * from its width how figures are written. The price step and the layout come from shared state
 * that the settings show too.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { incrementToPrecision } from '#/features/markets/core/market/tradePrecision';
import { Styles, Text, useStore } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { TradeDepthStyle } from '../../core/orderBook/TradeDepthStyle';
import { useAggregation } from '../../core/orderBook/useAggregation';
import { useDepth } from '../../core/orderBook/useDepth';
import { Side } from '../../core/Side';
import { tradeStore } from '../../core/store/tradeStore';
import { TradePanelFailed } from '../TradePanelFailed';
import { DepthFiguresProvider } from './DepthFiguresProvider';
import { DepthLastPrice } from './DepthLastPrice';
import { DepthSettings } from './DepthSettings';
import { DepthStackSide } from './DepthStackSide';
import { DepthStackSideSkeleton } from './DepthStackSkeleton';
import { depthStackRowConfig } from './depthRowConfig';
import { DEPTH_STACK_PADDING, depthStackStyles } from './depthStackStyles';
import { useViewSize } from './useViewSize';

type DepthStackHeaderProps = { market: MarketMeta; style?: StyleProp<ViewStyle> };

/** Names the columns of the stacked order book. */
function DepthStackHeader({ market, style }: DepthStackHeaderProps) {
  return (
    <View style={[styles.header, style]}>
      <Text adjustsFontSizeToFit numberOfLines={1} style={styles.label} variant="body-xs">
        {t('trade.depth.price', { ticker: market.moneyTicker })}
      </Text>
      <Text
        adjustsFontSizeToFit
        numberOfLines={1}
        style={[styles.label, styles.right]}
        variant="body-xs"
      >
        {t('trade.depth.amount', { ticker: market.stockTicker })}
      </Text>
    </View>
  );
}

type DepthStackProps = {
  /** The side whose best price is framed. */
  bboSide?: Side;
  market: MarketMeta;
  /** The prices at which the user has orders. */
  orderPriceList?: ReadonlySet<number>;
  style?: StyleProp<ViewStyle>;
};

/** The order book beside the order form: sellers above, buyers below, as many rows as fit. */
export function DepthStack({ style, ...props }: DepthStackProps) {
  // The style belongs to the outer frame alone; the remaining props go to the book as they are.
  return (
    <View style={[depthStackStyles.stack, style]} testID="DepthStack">
      <DepthStackHeader market={props.market} style={depthStackStyles.columns} />
      <DepthStackBook {...props} />
      <DepthSettings market={props.market} />
    </View>
  );
}

function DepthStackBook({ bboSide, market, orderPriceList }: Omit<DepthStackProps, 'style'>) {
  // A book that has been loaded outlives a later error: the failure panel needs both an error and
  // no book.
  const { data: book, isError, refetch } = useDepth(market);
  const { humanValue } = useAggregation(market);
  // The size is unknown until the first layout, so width and height start as 0 below.
  const { onLayout, size, view } = useViewSize();
  const depthStyle = useStore(tradeStore, (state) => state.depthStyle);

  // The order in this list doesn't decide what stands on top. Only its length, which shares out
  // the height, and its members count; the markup below puts sellers first.
  const sides: Side[] = {
    [TradeDepthStyle.Both]: [Side.Sell, Side.Buy],
    [TradeDepthStyle.BuyOnly]: [Side.Buy],
    [TradeDepthStyle.SellOnly]: [Side.Sell],
  }[depthStyle];
  // Decimals follow the chosen price step, so a coarser step doesn't show digits that it has
  // rounded away.
  const precision = incrementToPrecision(humanValue, { allowNegative: false });
  const width = size?.width ?? 0;
  const rowConfig = depthStackRowConfig(size?.height ?? 0, sides.length);

  // Book and skeleton get the same row configuration, so the side keeps its measurements when the
  // data arrives. Without a bboSide neither side equals it and no price is framed.
  const sideDraw = (side: Side) =>
    book ? (
      <DepthStackSide
        depthSide={side === Side.Buy ? book.bids : book.asks}
        isBbo={side === bboSide}
        market={market}
        orderPriceList={orderPriceList}
        precision={precision}
        rowConfig={rowConfig}
        side={side}
        width={width}
      />
    ) : (
      <DepthStackSideSkeleton rowConfig={rowConfig} />
    );
  // The measured view wraps the failure panel as well as the book, so its size stays known when
  // one replaces the other. The last price stands between the sides, and in a layout of one side
  // it stays: above the buyers or below the sellers.
  return (
    <View ref={view} onLayout={onLayout} style={depthStackStyles.book}>
      {isError && !book ? (
        <TradePanelFailed onRetry={refetch} style={{ flex: 1 }} title={t('trade.depth.failed')} />
      ) : (
        <DepthFiguresProvider
          book={book}
          precision={precision}
          room={width - DEPTH_STACK_PADDING.paddingLeft - DEPTH_STACK_PADDING.paddingRight}
          rows={rowConfig.count}
        >
          {sides.includes(Side.Sell) && sideDraw(Side.Sell)}
          <DepthLastPrice market={market} style={depthStackStyles.lastPrice} />
          {sides.includes(Side.Buy) && sideDraw(Side.Buy)}
        </DepthFiguresProvider>
      )}
    </View>
  );
}

const styles = Styles.create({
  header: { flexDirection: 'row', gap: 4 },
  label: { flex: 1 },
  right: { textAlign: 'right' },
});
