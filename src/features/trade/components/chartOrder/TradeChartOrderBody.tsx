/*
 * Builds the order form for the current mode and order type, and ties it to the chart, the saved
 * draft and the store. The outer component works out the kind of form and remounts the inner one
 * when that kind changes. The inner one seeds the form from the draft and the chart's price, then
 * keeps draft, chart and form in step through hooks. Submitting marks the order as being placed in
 * the store until the request settles.
 */
import { useRef } from 'react';
import { View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { NO_REPEATS } from '#/platform/touchPause';
import { Styles, useFormValue, useStore, useStyles } from '#/shared/designSystem';
import { useButtonsPause } from '#/shared/designSystem/components/pressable/useTouchPause';
import {
  type TradeChartOrderSideSource,
  TradeChartOrderSurface,
} from '../../core/chartOrder/TradeChartOrder';
import {
  TradeChartOrderFormKind,
  tradeChartOrderFormKind,
} from '../../core/chartOrder/TradeChartOrderFormKind';
import {
  tradeChartOrderGet,
  tradeChartOrderPlaced,
  tradeChartOrderStore,
  tradeChartOrderStoreActions,
} from '../../core/chartOrder/tradeChartOrderStore';
import { TradeFormSide } from '../../core/order/TradeFormSide';
import { TradeFormOrderType } from '../../core/order/tradeOrderEnums';
import { tradeSideExtendedIntoParts } from '../../core/position/TradeSideExtended';
import { Side } from '../../core/Side';
import { tradeCaptureOrderTypeSelect } from '../../utils/analytics/tradeCapture';
import {
  TradeCaptureFormSource,
  type TradeCaptureViewMode,
  TradeFormLocation,
} from '../../utils/analytics/tradeCaptureSources';
import { tradeFormSideExtended } from '../../utils/orderForm/tradeFormSides';
import { useTradeBestPrice } from '../../utils/orderForm/useTradeFormBboPrice';
import {
  useTradeFormPickedPrice,
  useTradeFormPriceToChart,
} from '../../utils/orderForm/useTradeFormLinks';
import { useTradeOrderForm } from '../../utils/orderForm/useTradeOrderForm';
import { TradeFormBalanceGap } from '../orderForm/TradeFormBalanceGap';
import { TradeFormInput } from '../orderForm/TradeFormInput';
import { TradeFormSlider } from '../orderForm/TradeFormSlider';
import { TradeFormSubmitButtons } from '../orderForm/TradeFormSubmitButtons';
import { TradeFormTpsl, TradeFormTpslSwitch } from '../orderForm/TradeFormTpsl';
import {
  TradeChartOrderLimitAmount,
  TradeChartOrderMarketAmount,
  type TradeChartOrderPartProps,
} from './TradeChartOrderAmount';
import { TradeChartOrderCollateralData, TradeChartOrderSpotData } from './TradeChartOrderData';
import {
  TradeChartOrderMarketPrice,
  TradeChartOrderMarketToggle,
} from './TradeChartOrderMarketToggle';
import { useTradeChartOrderCapture } from './useTradeChartOrderCapture';
import {
  useTradeChartOrderFormDraft,
  useTradeChartOrderFormSave,
} from './useTradeChartOrderFormDraft';

type TradeChartOrderBodyProps = {
  /** Buy means long, sell short. */
  direction: typeof TradeFormSide.Buy | typeof TradeFormSide.Sell;
  /**
   * Owned by the parent; the toggle only asks for a change through onMarketChange.
   */
  isMarket: boolean;
  market: MarketMeta;
  mode: TradeMode;
  onMarketChange: (isMarket: boolean) => void;
  /** The direction, or in hedge mode whether the order opens or closes a position. */
  side: TradeFormSide;
  /**
   * What decided the direction; it goes into analytics and is written back when the direction is
   * pinned.
   */
  sideSource: TradeChartOrderSideSource;
  viewMode: TradeCaptureViewMode;
};

const { Chart } = TradeChartOrderSurface;
const { LimitSimple, Market } = TradeFormOrderType;
const FIELD_HEIGHT = 40;

/** The form that suits the way of trading and the kind of order. */
export function TradeChartOrderBody({ onMarketChange, ...props }: TradeChartOrderBodyProps) {
  const { direction, isMarket, market, mode, side } = props;
  const kind = tradeChartOrderFormKind(mode, isMarket);
  // The event is sent before the parent hears of the change, so it carries the market, mode and
  // side in which the toggle was pressed.
  const marketChange = (isNowMarket: boolean) => {
    tradeCaptureOrderTypeSelect({
      market: market.market,
      mode,
      side,
      source: TradeCaptureFormSource.ChartOrderSheet,
      value: isNowMarket ? Market : LimitSimple,
    });
    onMarketChange(isNowMarket);
  };
  // A spot buy at the market's price counts in another unit than a sell: it begins anew.
  const key = kind === TradeChartOrderFormKind.MarketSpot ? `${kind}/${direction}` : kind;
  // A new key unmounts the old form, and the next one starts from its own draft. For other kinds
  // the key leaves the direction out, so turning a limit order from buy to sell keeps the same
  // form and what was typed.
  return <KindForm {...props} key={key} kind={kind} onMarketChange={marketChange} />;
}

type KindFormProps = TradeChartOrderBodyProps & { kind: TradeChartOrderFormKind };

/**
 * The hooks depend on their order: the draft and the capture come first because the form takes its
 * first values and submit parameters from them, and the later hooks need the form.
 */
function KindForm({ kind, onMarketChange, sideSource, viewMode, ...props }: KindFormProps) {
  const { direction, isMarket, market, mode, side } = props;
  const styles = useStyles(sheet);
  const foot = useRef<View>(null);
  // Nothing asks again before the order is placed.
  useButtonsPause(foot, { isConfirmation: true, question: undefined });
  const isSpot = mode === TradeMode.Spot;
  // Drafts are looked up by kind and direction, so the values restored below belong to this sort
  // of order.
  const draft = useTradeChartOrderFormDraft(kind, direction);
  const capture = useTradeChartOrderCapture({ isMarket, sideSource, viewMode });
  // The price comes after the saved values and so replaces a saved one: a limit order starts at
  // the price now on the chart, a market order with none. Only one side is asked for, built from
  // side and direction together.
  const order = useTradeOrderForm({
    amountMax: {
      initialLastField: draft.saved?.amountMaxLastField,
      onLastFieldChange: draft.handleAmountMaxLastField,
    },
    getSubmitParams: capture.getSubmitParams,
    initialValues: {
      ...draft.saved?.values,
      price: isMarket ? undefined : tradeChartOrderGet(Chart, market.market)?.price,
    },
    location: TradeFormLocation.Chart,
    market,
    mode,
    onPlaced: tradeChartOrderPlaced,
    side,
    sides: [tradeFormSideExtended(side, direction)],
    surface: Chart,
    type: isMarket ? Market : LimitSimple,
  });
  const { form, isStock, max } = order;
  // Writes the values back to the draft, from which a later form of the same kind can start.
  useTradeChartOrderFormSave({ form, isStock, kind });
  // The price travels both ways: this sends the form's price to the chart, and the next hook
  // brings a price picked elsewhere into the form.
  useTradeFormPriceToChart({ form, market, surface: Chart });
  // Turned off for market orders, which have no price field to fill.
  useTradeFormPickedPrice({
    isEnabled: !isMarket,
    onPick: (price) => form.setFieldValue('price', price),
    surface: Chart,
  });

  // Turning the phone brings another form, in which the same order mustn't be placed again.
  const isPlacing = useStore(tradeChartOrderStore, ({ orders }) => !!orders[Chart]?.isPlacing);
  const submit: typeof order.submit = (pressed, shown) => {
    const { setIsPlacing } = tradeChartOrderStoreActions();
    // Raised before the request starts, so the buttons are busy from the first press. The finally
    // lowers it after success and failure alike, and a rejection still reaches the caller.
    setIsPlacing(Chart, true);
    return order.submit(pressed, shown).finally(() => setIsPlacing(Chart, false));
  };

  // Each keystroke pins the present direction in the store. Typing 60000 passes through 6 and 60,
  // and such a low price could otherwise be read as an order of the other direction.
  const handlePriceType = () => {
    capture.handlePriceType();
    // On the way to the whole price its first digits mustn't turn the order round.
    tradeChartOrderStoreActions().setDirection(Chart, direction, sideSource);
  };

  const data = {
    market,
    max,
    // Sets the same field that the slider uses, so a press on the maximum also moves the slider to
    // its end.
    onMaxPress: () => form.setFieldValue('amountPercent', 100),
    side,
  };
  // Both choices are components defined at module level, so a render doesn't create a new type and
  // the input isn't remounted while the user types.
  const Amount = isMarket ? TradeChartOrderMarketAmount : TradeChartOrderLimitAmount;
  // Parts depend on the mode: spot shows its own balance rows and no guards, and a closing order
  // has no guards either, as it opens no position to protect. The growing root gives the foot free
  // space to be pushed down into.
  return (
    <View style={{ flexGrow: 1, gap: 12 }}>
      <View style={{ flexDirection: 'row', gap: 8 }}>
        {isMarket ? (
          <TradeChartOrderMarketPrice />
        ) : (
          <TradeFormInput
            form={form}
            height={FIELD_HEIGHT}
            market={market}
            name="price"
            onChangeText={handlePriceType}
            style={{ flex: 1 }}
            testID="ChartOrderPrice"
          />
        )}
        <TradeChartOrderMarketToggle onValueChange={onMarketChange} value={isMarket} />
      </View>
      <Amount {...props} draft={draft} order={order} />
      <TradeFormSlider form={form} name="amountPercent" testID="ChartOrderPercent" />
      {isSpot ? (
        <TradeChartOrderSpotData {...data} isMaxStock={isStock} />
      ) : (
        <TradeChartOrderCollateralData {...data} direction={direction} mode={mode} />
      )}
      <TradeFormBalanceGap
        market={market}
        mode={mode}
        order={order}
        side={side}
        type={isMarket ? Market : LimitSimple}
      />
      {!isSpot && side !== TradeFormSide.Close && <Guards {...props} draft={draft} order={order} />}
      <View {...NO_REPEATS} ref={foot} style={styles.foot}>
        <TradeFormSubmitButtons
          form={form}
          market={market}
          mode={mode}
          isBusy={isPlacing}
          sides={order.sides}
          submit={submit}
        />
      </View>
    </View>
  );
}

/** Take-profit and stop-loss of the position that the order opens. */
function Guards({ draft, isMarket, market, order: { form, sides } }: TradeChartOrderPartProps) {
  // KindForm asks for exactly one side, so the first entry is the order's own.
  const { side } = tradeSideExtendedIntoParts(sides[0]!);
  const price = useFormValue(form, ({ values }) => values.price);
  // A market order has no typed price, so the entry is estimated from the opposite side, where it
  // would be filled: a buy looks at the sell side. The price is requested only while the guards
  // are open on a market order.
  const best = useTradeBestPrice(market, side === Side.Buy ? Side.Sell : Side.Buy, {
    enabled: isMarket && draft.isTpsl,
  });
  // The guards are measured from the entry: the best price for a market order, the typed price for
  // a limit order.
  return (
    <>
      <TradeFormTpslSwitch isOn={draft.isTpsl} onChange={draft.handleTpsl} />
      {draft.isTpsl && (
        <TradeFormTpsl entry={isMarket ? best : price} form={form} market={market} side={side} />
      )}
    </>
  );
}

/**
 * The automatic margin puts the buttons at the bottom when the form is short, and sticky holds
 * them there when it is long. The background and zIndex keep the fields that pass beneath from
 * showing through. The cast is needed because ViewStyle has no sticky position.
 */
const sheet = Styles.create(({ theme }) => ({
  // Where the thumb is; in a low sheet the form scrolls beneath it.
  foot: {
    backgroundColor: theme.color.bgLayer1,
    bottom: 0,
    marginTop: 'auto',
    paddingTop: 4,
    position: 'sticky',
    zIndex: 5,
  } as unknown as ViewStyle,
}));
