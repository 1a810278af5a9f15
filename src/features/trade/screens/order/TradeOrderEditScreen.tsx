/*
 * Edits an open order in a form made from the order and its live state. The screen waits for the
 * market's meta and then mounts `EditForm`, which sets up the form, watches for the order's end
 * and chooses the inputs by what the order has. `EditGap` reads the values as they are typed and
 * shows what a larger order lacks, and `TotalInput` ties the amount to the total. The screen goes
 * back in two cases: when the form is done and when the order itself has ended.
 */
import { useIsFocused } from '@react-navigation/native';
import { View } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketPairNameText } from '#/features/markets/core/market/marketNames';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { BalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { ButtonSimple, Screen, Text, useFormState, useFormValue } from '#/shared/designSystem';
import { formFieldErrorsClear } from '#/shared/designSystem/components/formHeadless/formSubmitErrors';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { ChartMarketMissing } from '../../components/chartScreen/ChartMarketMissing';
import { TradeFormInput } from '../../components/orderForm/TradeFormInput';
import { useTradeOrderEnd } from '../../core/openOrder/useTradeOrderEnd';
import { useTradeOrderLive } from '../../core/openOrder/useTradeOrderLive';
import {
  tradeOrderHasActivation,
  tradeOrderHasPrice,
  tradeOrderIsByTotal,
} from '../../core/order/placement/tradeOrderEditSubmit';
import { TradeFormSide, tradeFormSideFromTrade } from '../../core/order/TradeFormSide';
import type { TradeOrder } from '../../core/order/TradeOrder';
import { tradeOrderTypeFromTrade } from '../../core/order/tradeOrderTypes';
import { tradeOrderIntoMode } from '../../core/order/tradeOrderValues';
import { useTradeOffersNow } from '../../core/orderBook/useTradeOffers';
import { tradePositionSideIsHedge } from '../../core/position/TradePositionSide';
import { tradeSideExtendedFromParts } from '../../core/position/TradeSideExtended';
import { Side, tradeSideFlip } from '../../core/Side';
import type { TradeFormHandle, TradeFormValues } from '../../utils/orderForm/TradeFormValues';
import { tradeFormSideName } from '../../utils/orderForm/tradeFormSideName';
import { useTradeFormAmountTotalBind } from '../../utils/orderForm/useTradeFormAmountTotalBind';
import { useTradeOrderEditForm } from '../../utils/orderForm/useTradeOrderEditForm';

/** Changes the amount and the prices of an open order. */
export function TradeOrderEditScreen() {
  const { name, params } = useRoute<'TradeOrderEdit'>();
  const { order } = params;
  const { data: market, error, refetch } = useMarketMeta(order.marketName);
  // `EditForm` is mounted with a market in hand, so its hooks need no case for a missing one.
  if (!market) return <ChartMarketMissing error={error} onRetry={refetch} testID={name} />;
  return (
    <Screen testID={name}>
      <EditForm market={market} order={order} />
    </Screen>
  );
}

function EditForm({ market, order }: { order: TradeOrder; market: MarketMeta }) {
  const navigation = useNavigation();
  // `order` is the copy that the route brought. `live` follows it while the screen is open, so the
  // filled part is read from `live`.
  const live = useTradeOrderLive(order);
  // The offers are those of the opposite side, the ones this order would trade against: for a buy,
  // the sells.
  const form = useTradeOrderEditForm({
    market,
    offers: useTradeOffersNow(market, tradeSideFlip(order.side)).offers,
    onDone: () => navigation.goBack(),
    live,
    order,
  });
  const { isSubmitting } = useFormState(form);
  const isFocused = useIsFocused();
  // Told of a submit under way, because `onDone` goes back as well and both together would go back
  // twice. It is also told when another screen covers this one, as the order may end just then.
  useTradeOrderEnd(order, {
    isBusy: isSubmitting || !isFocused,
    leave: () => navigation.goBack(),
  });
  const mode = tradeOrderIntoMode(order, market);
  // The order's side alone does not tell opening from closing in hedge mode, where a sell may do
  // either, so the position side goes in too.
  const side = tradeSideExtendedFromParts({
    positionSide: order.position_side,
    side: order.side,
  });
  const { deal_stock: dealStock } = live;
  const filled = formatMoney(dealStock, market.stockTicker);
  // Decides on the price input, the total and the gap together: without a price there is nothing
  // to turn an amount into a total with.
  const hasPrice = tradeOrderHasPrice(order);
  return (
    <>
      <Screen.Content contentContainerStyle={{ gap: 16 }} keyboardShouldPersistTaps="handled">
        <View style={{ gap: 4 }}>
          <Text.Heading>{tradeFormSideName(side, mode, market.stockTicker)}</Text.Heading>
          <Text>
            {[
              marketPairNameText(market),
              t(`global.tradeMode.${mode}`),
              t(`global.orderType.${tradeOrderTypeFromTrade(order.type) ?? 'unknown'}`),
            ].join(' · ')}
          </Text>
        </View>
        <View style={{ gap: 8 }}>
          {tradeOrderHasActivation(order) && (
            <TradeFormInput
              form={form}
              market={market}
              name="activationPrice"
              testID="ActivationPrice"
            />
          )}
          {hasPrice && <TradeFormInput form={form} market={market} name="price" testID="Price" />}
          <TradeFormInput
            form={form}
            label={tradeOrderIsByTotal(order) ? 'total' : 'amount'}
            market={market}
            name="amount"
            testID="Amount"
          />
          {hasPrice && <TotalInput form={form} market={market} order={order} />}
        </View>
        {mode === TradeMode.Spot && hasPrice && !tradeOrderHasActivation(order) && (
          <EditGap form={form} live={live} market={market} />
        )}
        {Number(dealStock) > 0 && (
          <Text variant="body-s">{t('tradeEditOrder.filled', { amount: filled })}</Text>
        )}
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          loading={isSubmitting}
          onPress={() => form.handleSubmit()}
          testID="Submit"
          text={t('tradeEditOrder.submit')}
        />
      </Screen.ButtonContainer>
    </>
  );
}

/** Where the money is that a larger order lacks; what the order has set aside already stays with it. */
function EditGap({
  form,
  live,
  market,
}: {
  form: TradeFormHandle;
  live: TradeOrder;
  market: MarketMeta;
}) {
  const { isSubmitting, values } = useFormValue(form, (state) => ({
    isSubmitting: state.isSubmitting,
    values: state.values,
  }));
  // A sell pays with stock and a buy with money, which decides both the sum below and the ticker
  // of the alert.
  const isSell = live.side === Side.Sell;
  // What the unfilled rest of an order ties up. Amount 5 with 2 filled leaves 3: a sell takes 3 of
  // the stock, a buy at price 10 takes 30 of the money. A price that cannot be read counts as 0,
  // so a buy then takes nothing.
  const takes = ({ amount, price }: Pick<TradeFormValues, 'amount' | 'price'>) =>
    convertDecimal(amount)
      ?.minus(live.deal_stock)
      .times(isSell ? 1 : (convertDecimal(price) ?? 0));
  // The filled part is taken off both sides, so just the growth is left: raising that buy from 5
  // to 6 gives 40 - 30 = 10, and raising its price to 12 instead gives 36 - 30 = 6.
  const more = takes(values)?.minus(takes(live) ?? 0);
  // Hides the alert for an equal or smaller order, and also for an amount that cannot be read,
  // where `more` is undefined and the negation still holds.
  if (!more?.gt(0)) return null;
  return (
    <BalanceGapAlert
      amount={more.toFixed()}
      balance={BALANCE_PAYERS.terminal}
      isPending={isSubmitting}
      onCovered={() => formFieldErrorsClear(form, 'amount')}
      ticker={isSell ? market.stockTicker : market.moneyTicker}
    />
  );
}

/**
 * A component of its own because it calls a hook: `EditForm` renders it just for orders with a
 * price, and a hook must not be called under a condition.
 */
function TotalInput({
  form,
  market,
  order,
}: {
  order: TradeOrder;
  form: TradeFormHandle;
  market: MarketMeta;
}) {
  // The order comes with an amount, so that is the field named as edited last before the user
  // types. An order of a hedge position counts as Open whichever way it trades; otherwise its own
  // side decides.
  useTradeFormAmountTotalBind({
    form,
    initialLastField: 'amount',
    market,
    mode: tradeOrderIntoMode(order, market),
    side: tradePositionSideIsHedge(order.position_side)
      ? TradeFormSide.Open
      : tradeFormSideFromTrade(order.side),
  });
  return <TradeFormInput form={form} market={market} name="total" testID="Total" />;
}
