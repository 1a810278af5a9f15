import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Styles, useStore } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import type { MarketMeta } from '../../core/market/MarketMeta';
import { incrementToPrecision } from '../../core/order/tradePrecision';
import { TradeDepthStyle } from '../../core/orderBook/TradeDepthStyle';
import { useAggregation } from '../../core/orderBook/useAggregation';
import { useDepth } from '../../core/orderBook/useDepth';
import { Side } from '../../core/Side';
import { tradeStore } from '../../core/store/tradeStore';
import { TradePanelFailed } from '../TradePanelFailed';
import { DepthLastPrice } from './DepthLastPrice';
import { DepthSettings } from './DepthSettings';
import { DepthSideSkeleton } from './DepthSideSkeleton';
import { DepthStackHeader } from './DepthStackHeader';
import { DepthStackSide } from './DepthStackSide';
import { DEPTH_STACK_ROW_HEIGHT } from './depthRowConfig';
import { useViewSize } from './useViewSize';

const LAST_PRICE_HEIGHT = 32;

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
  return (
    <View style={[styles.stack, style]} testID="DepthStack">
      <DepthStackHeader market={props.market} style={styles.header} />
      <DepthStackBook {...props} />
      <DepthSettings market={props.market} />
    </View>
  );
}

function DepthStackBook({ bboSide, market, orderPriceList }: Omit<DepthStackProps, 'style'>) {
  const { t } = useTranslation();
  const { data: book, isError, refetch } = useDepth(market);
  const { humanValue } = useAggregation(market);
  const { onLayout, size } = useViewSize();
  const depthStyle = useStore(tradeStore, (state) => state.depthStyle);

  const sides: Side[] = {
    [TradeDepthStyle.Both]: [Side.Sell, Side.Buy],
    [TradeDepthStyle.BuyOnly]: [Side.Buy],
    [TradeDepthStyle.SellOnly]: [Side.Sell],
  }[depthStyle];
  const free = Math.max(0, (size?.height ?? 0) - LAST_PRICE_HEIGHT);
  const count = Math.floor(free / sides.length / DEPTH_STACK_ROW_HEIGHT);

  const sideDraw = (side: Side) =>
    book ? (
      <DepthStackSide
        depthSide={side === Side.Buy ? book.bids : book.asks}
        isBbo={side === bboSide}
        market={market}
        orderPriceList={orderPriceList}
        precision={incrementToPrecision(humanValue, { allowNegative: false })}
        rowConfig={{ count, height: DEPTH_STACK_ROW_HEIGHT }}
        side={side}
        width={size?.width ?? 0}
      />
    ) : (
      <DepthSideSkeleton rowStyle={styles.skeleton} rows={count - 1} />
    );
  return (
    <View onLayout={onLayout} style={styles.book}>
      {isError && !book ? (
        <TradePanelFailed onRetry={refetch} style={{ flex: 1 }} title={t('trade.depth.failed')} />
      ) : (
        <>
          {sides.includes(Side.Sell) && sideDraw(Side.Sell)}
          <DepthLastPrice market={market} style={{ height: LAST_PRICE_HEIGHT }} />
          {sides.includes(Side.Buy) && sideDraw(Side.Buy)}
        </>
      )}
    </View>
  );
}

/** Where the texts of the rows begin and end. */
const columns = { paddingLeft: 12, paddingRight: 4 };
const styles = Styles.create({
  stack: { gap: 4 },
  header: columns,
  book: { flexBasis: 0, flexGrow: 1, justifyContent: 'center', overflow: 'hidden' },
  skeleton: { ...columns, alignItems: 'center', height: DEPTH_STACK_ROW_HEIGHT },
});
