/*
 * Draws the form for the order that the shared store keeps under the chart surface, and sends the
 * user's choices back there. The outer component mounts the live form only while its root element
 * has the focus. The live form reads the order, settles on a direction and hands both to the side
 * switchers and to a body that is loaded on demand. Direction, destination and the choice of a
 * market order are not kept in local state: handlers call store actions, and the values shown are
 * read from the store again.
 */
import { use, useEffect } from 'react';
import { View } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Loader, useStore } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { RootElementContext } from '#/shared/navigation/core/RootElementContext';
import { lazyPart } from '#/shared/other/core/lazyPart';
import {
  TradeChartOrderSideSource,
  TradeChartOrderSurface,
} from '../../core/chartOrder/TradeChartOrder';
import { tradeChartOrderFormKind } from '../../core/chartOrder/TradeChartOrderFormKind';
import { tradeModeIsHedge } from '../../core/chartOrder/tradeChartOrderMarketState';
import { tradeChartOrderSide } from '../../core/chartOrder/tradeChartOrderRules';
import {
  tradeChartOrderStore,
  tradeChartOrderStoreActions,
} from '../../core/chartOrder/tradeChartOrderStore';
import {
  TradeFormSide,
  tradeFormSideIsHedge,
  tradeFormSideIsSimple,
} from '../../core/order/TradeFormSide';
import { tradePositionModeQuery } from '../../core/position/tradePositionModeQuery';
import { tradeCaptureSideChange } from '../../utils/analytics/tradeCapture';
import {
  TradeCaptureFormSource,
  type TradeCaptureViewMode,
  TradeSideChangeLocation,
} from '../../utils/analytics/tradeCaptureSources';
import { TradeFormSideSwitcherHedge } from '../orderForm/TradeFormSideSwitcherHedge';
import { TradeFormSideSwitcherSimple } from '../orderForm/TradeFormSideSwitcherSimple';

const { Chart } = TradeChartOrderSurface;

const BodyAwaited = () => <Loader style={{ margin: 'auto' }} />;

/**
 * Loaded on its own, with the loader in its place until the code has come; the import picks the
 * named export out of the module.
 */
const TradeChartOrderBody = lazyPart(
  () => import('./TradeChartOrderBody').then((m) => m.TradeChartOrderBody),
  BodyAwaited,
);

/** The chart doesn't wait for the form's code, which follows at once. */
export function useTradeChartOrderFormPreload(): void {
  // An effect may return only a cleanup function or nothing, so `void` drops whatever the preload
  // returns. The empty list makes it run on mount, not on each render.
  useEffect(() => void TradeChartOrderBody.preload(), []);
}

/** The order that the user prepares on the market's large chart, if there is one. */
export function useTradeChartOrderRecord({ market }: Pick<MarketMeta, 'market'>) {
  // An order begun on another market counts as none: with one stored for market A, a chart of
  // market B gets undefined.
  return useStore(tradeChartOrderStore, ({ orders }) =>
    orders[Chart]?.market === market ? orders[Chart] : undefined,
  );
}

type TradeChartOrderFormProps = {
  market: MarketMeta;
  mode: TradeMode;
  viewMode: TradeCaptureViewMode;
};

/**
 * Everything that an order from the chart asks for. The chart screen's form lies beneath the
 * expanded chart's: only the one in front lives, and the other begins with what that one has kept.
 */
export function TradeChartOrderForm(props: TradeChartOrderFormProps) {
  // Without a context around it the form counts as in front, so it also works outside a root
  // element.
  const isInFront = use(RootElementContext)?.isFocused ?? true;
  return isInFront && <LiveForm {...props} />;
}

function LiveForm({ market, mode, viewMode }: TradeChartOrderFormProps) {
  const order = useTradeChartOrderRecord(market);
  const { data: positionMode } = useQuery(tradePositionModeQuery());
  const isHedge = tradeModeIsHedge(mode, positionMode);
  // The hooks stand above this exit because React needs the same ones on each render. Everything
  // below can rely on an order being there.
  if (!order) return null;

  // It follows the price, not the market: a deal mustn't turn the button under the user's finger.
  const direction = order.direction ?? tradeChartOrderSide(order.price, order.lastPrice);
  const { setDestination, setDirection, setForm, setIsMarket } = tradeChartOrderStoreActions();
  const sideCapture = (side: TradeFormSide) =>
    tradeCaptureSideChange({
      location: TradeSideChangeLocation.Select,
      market: market.market,
      mode,
      side,
      source: TradeCaptureFormSource.ChartOrderSheet,
    });
  const handleDirectionChange = (side: TradeFormSide) => {
    // The handler's type admits any side, so this lets only the simple ones through; others reach
    // neither the store nor analytics.
    if (!tradeFormSideIsSimple(side)) return;
    // Noted as chosen by hand. While the order has a direction of its own, the comparison of its
    // price with the last price is not consulted.
    setDirection(Chart, side, TradeChartOrderSideSource.Manual);
    sideCapture(side);
  };
  const handleDestinationChange = (side: TradeFormSide) => {
    if (!tradeFormSideIsHedge(side)) return;
    setDestination(Chart, side);
    sideCapture(side);
    // Only what opens a position can be guarded.
    if (side === TradeFormSide.Close) {
      setForm(Chart, tradeChartOrderFormKind(mode, order.isMarket), { isTpsl: false });
    }
  };

  // In hedge mode the body's `side` is the destination and `direction` comes separately, for
  // example close with sell. Otherwise both carry the same value, for example sell and sell.
  return (
    <View style={{ flexGrow: 1, gap: 12 }}>
      {isHedge && (
        <TradeFormSideSwitcherHedge
          onValueChange={handleDestinationChange}
          value={order.destination}
        />
      )}
      <TradeFormSideSwitcherSimple
        names={
          isHedge ? { buy: t('trade.form.tpsl.long'), sell: t('trade.form.tpsl.short') } : undefined
        }
        onValueChange={handleDirectionChange}
        value={direction}
      />
      <TradeChartOrderBody
        direction={direction}
        isMarket={order.isMarket}
        market={market}
        mode={mode}
        onMarketChange={(isMarket) => setIsMarket(Chart, isMarket)}
        side={isHedge ? order.destination : direction}
        sideSource={order.directionSource}
        viewMode={viewMode}
      />
    </View>
  );
}
