/*
 * Lets a logged-in user set up a price alert and sends it to the server. The form holds a price
 * and a percentage side by side, and the chosen alert type decides through priceAlertValueField
 * which of the two is shown, required and sent. On submit the schema checks the values, then
 * alertCreate sends them and records the outcome, after which the screen returns to the alert list
 * for the form's market. The market's details load separately, so the price row, unit and
 * precision have to cope without them.
 */
import { z } from 'zod';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { MARKET_BTC_STABLE } from '#/features/markets/core/market/marketConstants';
import { marketIntoTradeMode } from '#/features/markets/core/market/marketTradeMode';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { tradeMarketPricePrecision } from '#/features/markets/core/market/tradePrecision';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import {
  ButtonSecondary,
  ButtonSimple,
  FieldDropList,
  FieldText,
  FormFieldInputSimple,
  type FormHandle,
  FormSubmitButton,
  formUnitChange,
  keyboardDismissAndWait,
  modalPresent,
  Screen,
  ScreenStateNotAuthorized,
  SPACE,
  Text,
  toastSuccessShow,
  useForm,
  useFormValue,
  VTable,
} from '#/shared/designSystem';
import { requiredKey } from '#/shared/designSystem/components/formHeadless/formRequired';
import {
  numericOrEmpty,
  validationNotEmpty,
} from '#/shared/designSystem/components/formHeadless/formValidators';
import { formatMarket } from '#/shared/localization/formatMarket';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { TradeMarketSelectModalLazy } from '../../components/header/TradeMarketSelectModalLazy';
import { TradeChoiceModal } from '../../components/settings/TradeChoiceModal';
import { useLastDeal } from '../../core/deals/useLastDeal';
import { formatMarketValue } from '../../core/openOrder/formatMarketValue';
import {
  PriceAlertFrequency,
  PriceAlertType,
  priceAlertValueField,
} from '../../core/priceAlert/PriceAlert';
import { tradeAlertCreateMutation } from '../../core/priceAlert/priceAlertApi';
import { useIndexPrice } from '../../core/priceAlert/useIndexPrice';
import { tradeCapturePriceAlertCreate } from '../../utils/analytics/tradeCapture';

/**
 * Price and percentage may each be empty on their own, because only one of them is in use at a
 * time. The check across fields below demands the one that the type needs.
 */
const schema = z
  .object({
    frequency: z.enum(PriceAlertFrequency),
    market: z.string().superRefine(validationNotEmpty),
    percentage: numericOrEmpty,
    price: numericOrEmpty,
    type: z.enum(PriceAlertType),
  })
  .superRefine((values, context) => {
    // The issue is put on the path of the field in use, so the message appears at the input that
    // is on screen. The test is for an empty string; the text "0" is truthy and passes it.
    const field = priceAlertValueField(values.type);
    if (!values[field]) context.addIssue({ code: 'custom', message: requiredKey, path: [field] });
  });

type Values = z.infer<typeof schema>;

/**
 * After the destructuring, values holds just price and percentage. Only the one that fits the type
 * is sent: with a price of "100" left over and "5" entered for a percentage type, the request
 * carries percentage "5" and no price.
 */
async function alertCreate({ frequency, market, type, ...values }: Values): Promise<void> {
  // The form calls it frequency, the request and the analytics call it periodicity.
  const terms = { market, periodicity: frequency, type };
  const field = priceAlertValueField(type);
  // Not awaited, so the request doesn't wait for the keyboard to close.
  void keyboardDismissAndWait();
  try {
    await mutationExecute(tradeAlertCreateMutation(), { ...terms, [field]: values[field] });
  } catch (error) {
    // The failure is recorded and then thrown on, so that the form's submit still sees it and the
    // success lines below are skipped.
    tradeCapturePriceAlertCreate({ ...terms, error: captureErrorMake(error) });
    throw error;
  }
  tradeCapturePriceAlertCreate({ ...terms, error: null });
  toastSuccessShow(t('alert.successful.create.message'));
}

/** Asks to be told when a market reaches a price or moves by a percentage. */
export function AlertCreateScreen() {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const { params } = useRoute<'AlertCreate'>();
  // Reads the market from the form when called, not when rendered, so it gets the latest choice.
  // It may name form before its declaration because it runs only after the render has assigned it.
  const listOpen = () => navigation.popTo('Alerts', { market: form.state.values.market });
  const form: FormHandle<Values> = useForm<Values>({
    defaultValues: {
      frequency: PriceAlertFrequency.Once,
      market: params?.market ?? MARKET_BTC_STABLE,
      percentage: '',
      price: '',
      type: PriceAlertType.Reached,
    },
    validators: { onSubmit: schema },
    onSubmit: ({ value }) => alertCreate(value),
    action: {
      whereToLook: t('alert.unknown'),
      onDone: listOpen,
      onUnknown: listOpen,
    },
  });
  // Subscribes the screen to the values, which makes the label, unit and input follow a change of
  // type or market.
  const values = useFormValue(form, (state) => state.values);
  const { data: market } = useMarketMeta(values.market);
  // Stands after the hooks, so that their order stays the same when the login state changes.
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;

  const marketChoose = async () => {
    // The list opens in the mode of the current market, or in Spot while that market's details are
    // unknown.
    const mode = market ? marketIntoTradeMode(market, TradeMode.Spot) : TradeMode.Spot;
    const chosen = await modalPresent(TradeMarketSelectModalLazy, { mode });
    // Price is named along with the new market because its unit and precision depend on the
    // market. A percentage means the same in every market and is left out.
    formUnitChange(form, { market: chosen.market }, ['price']);
  };
  const field = priceAlertValueField(values.type);
  const isPrice = field === 'price';
  // The value input is keyed by its field, so a change between price and percentage mounts a new
  // input instead of rebinding the old one. A percentage takes 2 decimals; a price takes the
  // market's precision, which is undefined until the market has loaded.
  return (
    <Screen testID="AlertCreate">
      <Screen.Content>
        <Text.Heading style={{ marginBottom: SPACE.l }}>{t('alert.create.title')}</Text.Heading>
        <FieldDropList
          label={t('alert.field.market')}
          onPress={marketChoose}
          testID="Alert/market"
          value={formatMarket(values.market)}
          willNeverError
        />
        {market ? <CurrentPrice market={market} /> : <CurrentPriceRow />}
        <Choice
          name="type"
          onChange={(type) => form.setFieldValue('type', type)}
          options={Object.values(PriceAlertType)}
          value={values.type}
        />
        <FormFieldInputSimple
          filter="decimal"
          form={form}
          key={field}
          label={t(`alert.field.${field}`)}
          maxPrec={isPrice ? market && tradeMarketPricePrecision(market) : 2}
          name={field}
          placeholder="0"
          testID="Alert/value"
        >
          <FieldText>{isPrice ? market?.moneyTicker : '%'}</FieldText>
        </FormFieldInputSimple>
        <Choice
          name="frequency"
          onChange={(frequency) => form.setFieldValue('frequency', frequency)}
          options={Object.values(PriceAlertFrequency)}
          value={values.frequency}
        />
      </Screen.Content>
      <Screen.ButtonContainer horizontal>
        <FormSubmitButton
          form={form}
          style={{ flex: 1 }}
          testID="AlertCreateSubmit"
          text={t('alert.create.submit')}
        />
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={() => navigation.navigate('Alerts', { market: values.market })}
          style={{ flex: 1 }}
          testID="AlertListOpen"
          text={t('alert.create.list')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

function CurrentPrice({ market }: { market: MarketMeta }) {
  const index = useIndexPrice(market);
  // Hooks can't be called conditionally, so both sources are set up for every market, and this one
  // is switched off for futures, which show the index price instead.
  const deal = useLastDeal(market.tradeMarketName, { enabled: !market.isFutures });
  return <CurrentPriceRow market={market} price={market.isFutures ? index : deal?.price} />;
}

/** Stands there before its market is known, so that the fields below keep their place. */
function CurrentPriceRow({ market, price }: { market?: MarketMeta; price?: string }) {
  // Both props may be absent: the market while it loads, the price until its source delivers one.
  return (
    <VTable.TextRow
      label={t('alert.field.current')}
      style={{ marginBottom: SPACE.m }}
      testID="Alert/currentPrice"
      value={formatMarketValue(price, { market, side: 'money', withTicker: true })}
    />
  );
}

type ChoiceProps<Value> = {
  /**
   * Also builds the label key and the test id: "type" gives "alert.field.type" and "Alert/type".
   */
  name: 'frequency' | 'type';
  onChange: (value: Value) => void;
  options: Value[];
  value: Value;
};

function Choice<Value extends string>({ name, onChange, options, value }: ChoiceProps<Value>) {
  const label = t(`alert.field.${name}`);
  const title = (option: Value) => t(`alert.option.${option}`);
  // onChange runs only if the modal's promise resolves with a value; a rejection leaves the form
  // as it was.
  const choose = () =>
    modalPresent(TradeChoiceModal<Value>, {
      options: options.map((option) => ({ title: title(option), value: option })),
      selected: value,
      title: label,
    }).then(onChange);
  return (
    <FieldDropList label={label} onPress={choose} testID={`Alert/${name}`} value={title(value)} />
  );
}
