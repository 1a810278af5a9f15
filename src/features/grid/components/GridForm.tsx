/*
 * Draws the form of a grid and guards its submission. The values live in the form handle from the
 * caller, and the fields, the slider, the flags and the balance row all read or write that one
 * handle, while the hooks at the top tie the amount to the maximum and the total. The mode and the
 * side decide which switcher, flags and data rows appear. A press on a submit button passes
 * through a balance check first and reaches the caller's `submit` only if that lets it through.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { useFundingInfo } from '#/features/trade/components/funding/useFundingInfo';
import { TradeFormAvailable } from '#/features/trade/components/orderForm/TradeFormAvailable';
import { TradeBalanceGap } from '#/features/trade/components/orderForm/TradeFormBalanceGap';
import { TradeFormDataCell } from '#/features/trade/components/orderForm/TradeFormDataCell';
import { TradeFormDataCollateralInfo } from '#/features/trade/components/orderForm/TradeFormDataCollateralInfo';
import { TradeFormDataMax } from '#/features/trade/components/orderForm/TradeFormDataMax';
import { TRADE_CHECKBOX_TEXT } from '#/features/trade/components/orderForm/TradeFormReduceOnly';
import { TradeFormSideSwitcherHedge } from '#/features/trade/components/orderForm/TradeFormSideSwitcherHedge';
import { TradeFormSideSwitcherSimple } from '#/features/trade/components/orderForm/TradeFormSideSwitcherSimple';
import { TradeFormSlider } from '#/features/trade/components/orderForm/TradeFormSlider';
import { TradeFormSubmitButtons } from '#/features/trade/components/orderForm/TradeFormSubmitButtons';
import { TradeChoiceModal } from '#/features/trade/components/settings/TradeChoiceModal';
import { useLastDeal } from '#/features/trade/core/deals/useLastDeal';
import { formatMarketValue } from '#/features/trade/core/openOrder/formatMarketValue';
import { TradeFormSide, tradeFormSideIsSimple } from '#/features/trade/core/order/TradeFormSide';
import { tradeFormIsAboveMax } from '#/features/trade/utils/orderForm/tradeFormFunds';
import { TRADE_FORM_SIDES } from '#/features/trade/utils/orderForm/tradeFormSides';
import { useTradeFormReduceOnlyUnseen } from '#/features/trade/utils/orderForm/useTradeFormFlagRestrictions';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import {
  FieldDropList,
  FormCheckbox,
  formSubmitErrorsReplace,
  hapticPlayError,
  modalPresent,
  SPACE,
  Styles,
  useFormValue,
} from '#/shared/designSystem';
import { formFieldErrorsClear } from '#/shared/designSystem/components/formHeadless/formSubmitErrors';
import { t } from '#/shared/localization/t';
import { DurationClock } from '#/shared/time/DurationClock';
import { TimeUnit } from '#/shared/time/TimeUnit';
import { GridMode, humanizeGridMode } from '../core/gridModel';
import { useGridAmountMaxBind, useGridAmountTotalBind, useGridMax } from '../utils/useGridAmounts';
import type { GridFormHandle, GridTerms, useGridForm } from '../utils/useGridForm';
import { GridAmountInput, GridPriceInput, GridSizeInput, GridTotalInput } from './gridInputs';

/**
 * The caller spreads in what `useGridForm` returns, so a change to that hook's result changes
 * these props as well.
 */
type GridFormProps = GridTerms &
  ReturnType<typeof useGridForm> & {
    onSideChange: (side: TradeFormSide) => void;
    /**
     * Reports focus on the number of orders alone, not on the other fields.
     */
    onSizeFocusChange: (isFocused: boolean) => void;
  };

/** The range of a grid, its number of orders and how much they trade together. */
export function GridForm({ onSideChange, onSizeFocusChange, submit, ...terms }: GridFormProps) {
  const { form, market, mode, side } = terms;
  const isLoggedIn = useIsLoggedIn();
  // Undefined while the maximum isn't known. The difference from '0' matters to the checks and
  // rows below, which get it unchanged.
  const max = useGridMax(terms);
  // This hook is given a string in any case, so an unknown maximum counts as '0' here and nowhere
  // else.
  useGridAmountMaxBind({ form, market, max: max ?? '0' });
  useGridAmountTotalBind(terms);

  const isSpot = mode === TradeMode.Spot;
  const isSimple = tradeFormSideIsSimple(side);
  // Reducing makes sense only for a position, which Spot doesn't have, and is offered only with a
  // simple side, not with the hedge ones.
  const canReduce = !isSpot && isSimple;
  // Gets the very condition that shows the checkbox below. The two have to change together, or the
  // flag could be handled as unseen while it is on the screen.
  useTradeFormReduceOnlyUnseen(form, canReduce);

  const paidSubmit: typeof submit = async (pressed, shown) => {
    // Only Spot is stopped here, as its orders are paid from the balance at hand; other modes go
    // straight on to `submit`. The values checked are those passed in as `shown`, not a fresh
    // reading of the form.
    if (!isSpot || !tradeFormIsAboveMax({ max, values: shown })) return submit(pressed, shown);
    // The error lands on the amount and `submit` isn't called, so nothing further happens with the
    // order. GridBalanceGap clears this same field once the gap is covered.
    formSubmitErrorsReplace(form, { amount: [t('validation.notEnoughBalance')] });
    hapticPlayError();
  };

  // Both switchers take the same props, so the choice is made once here. They are different
  // components to React: going from simple to hedge sides mounts the other one afresh.
  const SideSwitcher = isSimple ? TradeFormSideSwitcherSimple : TradeFormSideSwitcherHedge;
  // The account's rows need a login: collateral for all modes but Spot, the available balance only
  // for a Spot purchase, and the maximum for every mode. Pressing the maximum sets the percentage
  // to 100 and not the amount, so the slider's field stays the one source for it.
  return (
    <View style={styles.form} testID="GridForm">
      <SideSwitcher onValueChange={onSideChange} value={side} />
      <View>
        <View style={styles.pair}>
          <GridPriceInput form={form} market={market} name="lowerPrice" style={styles.half} />
          <GridPriceInput form={form} market={market} name="upperPrice" style={styles.half} />
        </View>
        <View style={styles.pair}>
          <GridSizeInput form={form} onFocusChange={onSizeFocusChange} style={styles.half} />
          <GridModeSelect form={form} />
        </View>
        <View style={styles.pair}>
          <GridAmountInput form={form} market={market} style={styles.half} />
          <GridTotalInput form={form} market={market} style={styles.half} />
        </View>
        <TradeFormSlider form={form} name="amountPercent" testID="Grid/percent" />
      </View>
      <View style={styles.pair}>
        <GridFlag form={form} name="postOnly" text={t('trade.form.flag.postOnly')} />
        {canReduce && <GridFlag form={form} name="reduceOnly" text={t('trade.form.reduceOnly')} />}
      </View>
      <View style={styles.rows}>
        <GridLastPrice market={market} />
        {market.isFutures && <GridFuturesInfo market={market} style={styles.rows} />}
        {isLoggedIn && !isSpot && <TradeFormDataCollateralInfo market={market} />}
        {isLoggedIn && isSpot && side === TradeFormSide.Buy && (
          <TradeFormAvailable market={market} side={side} />
        )}
        {isLoggedIn && (
          <TradeFormDataMax
            market={market}
            mode={mode}
            onPress={() => form.setFieldValue('amountPercent', 100)}
            side={side}
            value={formatMarketValue(max, { market, side: 'stock', withTicker: true })}
          />
        )}
        <GridBalanceGap {...terms} max={max} />
      </View>
      <TradeFormSubmitButtons
        form={form}
        market={market}
        mode={mode}
        sides={TRADE_FORM_SIDES[side]}
        submit={paidSubmit}
      />
    </View>
  );
}

/**
 * Kept apart from GridForm so that the subscription to all the values sits here, and typing
 * needn't redraw the whole form for the sake of this row.
 */
function GridBalanceGap({
  form,
  max,
  ...terms
}: GridTerms & { form: GridFormHandle; max: string | undefined }) {
  const { isSubmitting, values } = useFormValue(form, (state) => ({
    isSubmitting: state.isSubmitting,
    values: state.values,
  }));
  // A sale is paid in the traded currency and other sides in money: selling 2 BTC needs the
  // amount, 2, while buying them for 200 USDT needs the total, 200. The maximum may be undefined
  // and is passed on as such. An unset reduce-only flag counts as off.
  return (
    <TradeBalanceGap
      {...terms}
      isAboveMax={tradeFormIsAboveMax({ max, values })}
      isPending={isSubmitting}
      isReducing={values.reduceOnly ?? false}
      max={max}
      need={terms.side === TradeFormSide.Sell ? values.amount : values.total}
      onCovered={() => formFieldErrorsClear(form, 'amount')}
    />
  );
}

function GridModeSelect({ form }: { form: GridFormHandle }) {
  const gridMode = useFormValue(form, ({ values }) => values.gridMode);
  // The options follow the order of the enum. A new mode needs a text under both `grid.mode` and
  // `grid.modeInfo`, with the name that `humanizeGridMode` gives it. The form is written only when
  // the modal resolves, so the old mode stays until a choice is made.
  const choose = () =>
    modalPresent(TradeChoiceModal<GridMode>, {
      options: Object.values(GridMode).map((value) => ({
        description: t(`grid.modeInfo.${humanizeGridMode(value)}`),
        title: t(`grid.mode.${humanizeGridMode(value)}`),
        value,
      })),
      selected: gridMode,
      title: t('grid.form.gridMode.label'),
    }).then((chosen) => form.setFieldValue('gridMode', chosen));
  return (
    <FieldDropList
      label={t('grid.form.gridMode.label')}
      onPress={choose}
      size="l"
      style={styles.half}
      testID="Grid/mode"
      value={t(`grid.mode.${humanizeGridMode(gridMode)}`)}
    />
  );
}

/**
 * The name picks the form's field and also ends the test id, so renaming a field changes both.
 */
type GridFlagProps = { form: GridFormHandle; name: 'postOnly' | 'reduceOnly'; text: string };

function GridFlag({ form, name, text }: GridFlagProps) {
  return (
    <FormCheckbox.Container size="l" style={styles.half}>
      <FormCheckbox form={form} name={name} testID={`Grid/${name}`} />
      <FormCheckbox.Content>
        <FormCheckbox.Text {...TRADE_CHECKBOX_TEXT}>{text}</FormCheckbox.Text>
      </FormCheckbox.Content>
    </FormCheckbox.Container>
  );
}

function GridLastPrice({ market }: { market: MarketMeta }) {
  // Watched in a component of its own, so a new deal redraws this row and not the form. Until
  // there is one, the formatter gets undefined for the price.
  const deal = useLastDeal(market.tradeMarketName);
  return (
    <TradeFormDataCell
      label={t('grid.field.lastPrice')}
      value={formatMarketValue(deal?.price, { market, side: 'money', withTicker: true })}
    />
  );
}

/**
 * A separate component because hooks can't be called conditionally: GridForm mounts it for futures
 * only, so funding isn't followed for other markets.
 */
function GridFuturesInfo({ market, style }: { market: MarketMeta; style?: StyleProp<ViewStyle> }) {
  const { countdown, handleInfoPress, label, rateFormatted } = useFundingInfo(market);
  return (
    <View style={style}>
      <TradeFormDataCell
        label={label}
        onPress={handleInfoPress}
        value={rateFormatted}
        valueTestID="GridFundingRate"
      />
      <TradeFormDataCell
        label={t('trade.futuresInfo.countdown')}
        value={<DurationClock duration={countdown} unitMin={TimeUnit.Hour} />}
        valueTestID="GridFundingCountdown"
      />
    </View>
  );
}

/**
 * The zero `minWidth` lets a half become narrower than its content, so a long value can't upset
 * the even split of a pair.
 */
const styles = Styles.create({
  form: { gap: SPACE.m },
  pair: { flexDirection: 'row', gap: SPACE.s },
  half: { flex: 1, minWidth: 0 },
  rows: { gap: SPACE.xs },
});
