/*
 * Builds one order form and connects it to its surroundings. `useTradeOrderForm` makes the form
 * state that the inputs, the slider, the data rows and the submit buttons share, and the hooks
 * after it link that state to the last price, the chart and the order book. From mode, side and
 * type it then derives whether take-profit and stop-loss or reduce-only may be offered. Those two
 * exclude each other: turning on reduce-only takes the guards away.
 */
import { type ComponentType, useMemo, useState } from 'react';
import { View } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useFormValue } from '#/shared/designSystem';
import type { TradeChartOrderSurface } from '../../core/chartOrder/TradeChartOrder';
import { tradeChartOrderGet } from '../../core/chartOrder/tradeChartOrderStore';
import { TradeFormSide, tradeFormSideIsSimple } from '../../core/order/TradeFormSide';
import { TradeFormOrderType } from '../../core/order/tradeOrderEnums';
import { TradePositionSide } from '../../core/position/TradePositionSide';
import {
  type TradeSideExtended,
  tradeSideExtendedIntoParts,
} from '../../core/position/TradeSideExtended';
import { Side } from '../../core/Side';
import { useTradeBestPrice } from '../../utils/orderForm/useTradeFormBboPrice';
import {
  useTradeFormReduceOnlyRestriction,
  useTradeFormReduceOnlyUnseen,
} from '../../utils/orderForm/useTradeFormFlagRestrictions';
import { useTradeFormLastPriceSeed } from '../../utils/orderForm/useTradeFormLastPriceSeed';
import {
  useTradeFormBboSide,
  useTradeFormPickedPrice,
  useTradeFormPriceToChart,
} from '../../utils/orderForm/useTradeFormLinks';
import { useTradeFormPrecisionSync } from '../../utils/orderForm/useTradeFormPrecisionSync';
import {
  type TradeOrderForm,
  type TradeOrderFormOptions,
  useTradeOrderForm,
} from '../../utils/orderForm/useTradeOrderForm';
import { TradeFormAvailable } from './TradeFormAvailable';
import { TradeFormBalanceGap } from './TradeFormBalanceGap';
import { TradeFormDataCollateralInfo } from './TradeFormDataCollateralInfo';
import { TradeFormDataEquivalent } from './TradeFormDataEquivalent';
import type { TradeFormFieldsProps } from './TradeFormFieldsProps';
import { TradeFormMaxRows } from './TradeFormMaxRows';
import { TradeFormReduceOnly } from './TradeFormReduceOnly';
import { TradeFormSlider } from './TradeFormSlider';
import { TradeFormSubmitButtons } from './TradeFormSubmitButtons';
import { TradeFormTpsl, TradeFormTpslSwitch } from './TradeFormTpsl';
import { TradeFormTpslSideTabs } from './TradeFormTpslSideTabs';

export type TradeFormBodyProps = {
  market: MarketMeta;
  mode: TradeMode;
  /** Told from which side of the order book a best-price order takes its price. */
  onBboSideChange?: (side: Side | undefined) => void;
  side: TradeFormSide;
  /** The chart whose price line follows the form's price. */
  surface?: TradeChartOrderSurface;
};

/**
 * What InnerFormSwitch adds to the props from outside; the two must belong together, as `Fields`
 * edits the values that `type` submits.
 */
type Kind = { Fields: ComponentType<TradeFormFieldsProps>; type: TradeOrderFormOptions['type'] };

const { LimitAdvanced, LimitSimple, Market, Oco, StopMarket } = TradeFormOrderType;
/**
 * Kinds whose price is seeded from the last one. Stop-limit and OCO orders have a price too, but
 * aren't seeded.
 */
const PRICED: readonly TradeFormOrderType[] = [LimitSimple, LimitAdvanced];
/**
 * Kinds that can show the reduce-only switch. The mode and side must permit it as well.
 */
const REDUCING: readonly TradeFormOrderType[] = [LimitSimple, LimitAdvanced, Oco];
/**
 * Made once out here, so that every render passes the same array.
 */
const SEEDED = ['price'] as const;
const NOTHING = [] as const;

/** An order form of any kind: the kind's own inputs, and around them what all kinds have. */
export function TradeFormBody({
  Fields,
  market,
  mode,
  onBboSideChange,
  side,
  surface,
  type,
}: TradeFormBodyProps & Kind) {
  const isLoggedIn = useIsLoggedIn();
  // The user's wish, kept apart from whether guards are possible. If reduce-only hides them, they
  // come back as they were when it is turned off.
  const [isTpsl, setIsTpsl] = useState(false);
  // Matters only while the form has more than one side; with a single side there is nothing to
  // choose.
  const [guarded, setGuarded] = useState<TradePositionSide>(TradePositionSide.HedgeLong);
  // With a `surface`, the price starts from the order already on that chart for this market, if
  // there is one.
  const order = useTradeOrderForm({
    initialValues: { price: surface && tradeChartOrderGet(surface, market.market)?.price },
    market,
    mode,
    // Guards belong to one order; the next starts without them.
    onPlaced: () => setIsTpsl(false),
    side,
    surface,
    type,
  });
  const { form, isStock, sides } = order;
  // Market and stop-market orders have no price input, so a price picked elsewhere must not be
  // written into them.
  const hasPrice = type !== Market && type !== StopMarket;
  // Hooks must run on each render, so other kinds pass an empty list instead of skipping the call.
  useTradeFormLastPriceSeed({ fieldNames: PRICED.includes(type) ? SEEDED : NOTHING, form, market });
  usePrecision(order, market);
  useTradeFormPriceToChart({ form, market, surface });
  useTradeFormBboSide({ form, onBboSideChange, side });
  useTradeFormPickedPrice({
    isEnabled: hasPrice,
    // A picked price replaces a best-price choice. If `bboType` stayed set, the form would hold
    // two answers to where its price comes from.
    onPick: (price) => {
      form.setFieldValue('bboType', undefined);
      form.setFieldValue('price', price);
    },
    surface,
  });

  const isSpot = mode === TradeMode.Spot;
  // On spot, on a hedge side or for a kind outside REDUCING, the switch isn't rendered.
  const canReduce = !isSpot && tradeFormSideIsSimple(side) && REDUCING.includes(type);
  useTradeFormReduceOnlyUnseen(form, canReduce);
  const isReducing = useFormValue(form, ({ values }) => values.reduceOnly ?? false);
  // Only what opens a position can be guarded.
  const canGuard = !isSpot && type !== Oco && side !== TradeFormSide.Close && !isReducing;
  // Read this rather than `isTpsl` below: the wish may still be on where guards aren't possible.
  const isGuarded = canGuard && isTpsl;
  // Take-profit and stop-loss lie on opposite sides of the entry for a long and a short, so one
  // set of them can't serve both. With guards on, two sides shrink to the one chosen in the tabs,
  // and the submit buttons offer just that one. Guards takes the first entry, so the list must not
  // be empty.
  const sidesOpen =
    isGuarded && sides.length > 1
      ? sides.filter((each) => tradeSideExtendedIntoParts(each).positionSide === guarded)
      : sides;
  return (
    <View style={{ gap: 8 }}>
      <Fields market={market} mode={mode} order={order} side={side} type={type} />
      <TradeFormSlider form={form} name="amountPercent" testID="Trade/Form/percent" />
      {canGuard && <TradeFormTpslSwitch isOn={isTpsl} onChange={setIsTpsl} />}
      {isGuarded && sides.length > 1 && (
        <TradeFormTpslSideTabs onValueChange={setGuarded} value={guarded} />
      )}
      {isGuarded && <Guards market={market} order={order} side={sidesOpen[0]!} type={type} />}
      {canReduce && <ReduceOnly form={form} market={market} mode={mode} type={type} />}
      {isLoggedIn && (
        <View style={{ gap: 4 }}>
          {!isSpot && <TradeFormDataCollateralInfo market={market} />}
          {/* Otherwise the maximum is the balance itself. */}
          {isSpot && isStock && side === TradeFormSide.Buy && (
            <TradeFormAvailable market={market} side={side} />
          )}
          <TradeFormMaxRows market={market} mode={mode} order={order} side={side} />
          {type === Market && (
            <TradeFormDataEquivalent form={form} isStock={isStock} market={market} side={side} />
          )}
          <TradeFormBalanceGap market={market} mode={mode} order={order} side={side} type={type} />
        </View>
      )}
      <TradeFormSubmitButtons
        form={form}
        market={market}
        mode={mode}
        sides={sidesOpen}
        submit={order.submit}
      />
    </View>
  );
}

/**
 * Tells the form the step of each field: prices move by the tick. An amount in coins moves by the
 * step size, one in money by the tick.
 */
function usePrecision({ form, isStock }: TradeOrderForm, market: MarketMeta) {
  const { stepSize, tickSize } = market;
  // Keeps the same object until a step or the unit changes, not a new one per render.
  const fields = useMemo(
    () => ({
      activationPrice: tickSize,
      amount: isStock ? stepSize : tickSize,
      price: tickSize,
      stopLimitPrice: tickSize,
    }),
    [isStock, stepSize, tickSize],
  );
  useTradeFormPrecisionSync({ fields, form, market });
}

/** Take-profit and stop-loss, measured from the price at which the order will be filled. */
function Guards({
  market,
  order: { form },
  side: sideExtended,
  type,
}: Pick<TradeFormFieldsProps, 'market' | 'order' | 'type'> & { side: TradeSideExtended }) {
  // The extended side also names the position; the guards need just Buy or Sell.
  const { side } = tradeSideExtendedIntoParts(sideExtended);
  // A stop-market order has no price of its own, so its activation price stands in as the entry.
  const price = useFormValue(form, ({ values }) =>
    type === StopMarket ? values.activationPrice : values.price,
  );
  // A market order is filled by the other side: a buy takes the best sell price. The hook is
  // called for each kind but enabled for market orders alone.
  const best = useTradeBestPrice(market, side === Side.Buy ? Side.Sell : Side.Buy, {
    enabled: type === Market,
  });
  const entry = type === Market ? best : price;
  return <TradeFormTpsl entry={entry} form={form} market={market} side={side} />;
}

/**
 * Applies the restrictions on reduce-only to the form and shows the switch.
 */
function ReduceOnly({
  form,
  market,
  mode,
  type,
}: Pick<TradeOrderForm, 'form'> & Omit<TradeFormBodyProps & Kind, 'Fields' | 'side'>) {
  const { bboType, reduceOnly } = useFormValue(form, ({ values }) => ({
    bboType: values.bboType,
    reduceOnly: values.reduceOnly,
  }));
  // The best-price choice and the kind of order bear on what is permitted. The hook can also set
  // the flag through the callback, so the value may change without a press.
  const { available, required } = useTradeFormReduceOnlyRestriction({
    bboType,
    formType: type,
    market,
    mode,
    onReduceOnlyChange: (next) => form.setFieldValue('reduceOnly', next),
    reduceOnly,
  });
  // The switch is free only when reduce-only is available and not required. In the other cases the
  // user has no choice to make.
  return <TradeFormReduceOnly disabled={!available || required} form={form} />;
}
