import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { View } from 'react-native';
import { z } from 'zod';
import { tradeMarketPricePrecision } from '#/features/markets/core/market/tradePrecision';
import { actionErrorMarkShown } from '#/shared/action/actionErrorReport';
import { useIsInFrontGet } from '#/shared/action/useAction';
import {
  ButtonPrimary,
  ButtonSimple,
  Field,
  FieldHeading,
  Loader,
  LoadFailed,
  Screen,
  SPACE,
  Styles,
  Text,
  toastErrorShow,
  useSchemaField,
  useZodForm,
} from '#/shared/designSystem';
import type { SchemaForm } from '#/shared/designSystem/components/formSchema/useZodForm';
import { useTranslation } from '#/shared/localization/useTranslation';
import { formatMarketValue } from '../../core/openOrder/formatMarketValue';
import { tradeTpslRefusal } from '../../core/order/tradeTpslRefusal';
import { tradePositionSideGet } from '../../core/position/TradePosition';
import { tradePositionPriceFormat } from '../../core/position/tradePositionFigures';
import {
  type PositionProps,
  type TradePositionGuards,
  tradePositionGuardsSet,
  useTradePositionGuards,
  useTradePositionPartGuards,
} from '../../core/position/tradePositionOrders';
import { tradeFormHandleSubmitWithoutSide } from '../../utils/orderForm/tradeFormHandleSubmit';
import { tradeFormPositiveOrEmpty } from '../../utils/orderForm/tradeFormSchemas';
import {
  tradeFormTriggerPercent,
  tradeFormTriggerPrice,
} from '../../utils/orderForm/tradeFormTpsl';
import { TradePercentInput } from '../orderForm/TradePercentInput';
import { PositionEstimate } from './positionRows';

const schema = z.object({
  tp: tradeFormPositiveOrEmpty,
  tpPercent: z.string(),
  sl: tradeFormPositiveOrEmpty,
  slPercent: z.string(),
});
type Values = z.infer<typeof schema>;

type TradePositionTpslFormProps = PositionProps & {
  /** Stands above the fields. */
  children?: ReactNode;
  onResolve: () => void;
};

/**
 * Sets the prices at which the whole position is closed. Both are sent together and an empty one is
 * taken away, so nothing can be sent before those in force are known.
 */
export function TradePositionTpslForm({
  children,
  onResolve,
  ...held
}: TradePositionTpslFormProps) {
  const { t } = useTranslation();
  const { data: guards, isError, isFetching, refetch } = useTradePositionGuards(held.position);
  const { form } = useZodForm(schema, {
    defaultValues: { sl: '', slPercent: '', tp: '', tpPercent: '' },
  });
  const isInFront = useIsInFrontGet();

  const send = async (values: Values) => {
    try {
      await tradePositionGuardsSet(held, values);
    } catch (error) {
      const refusal = tradeTpslRefusal(error, tradePositionSideGet(held.position.amount));
      if (refusal) {
        toastErrorShow(refusal.text);
        actionErrorMarkShown(error);
      }
      throw error;
    }
  };
  return (
    <>
      <Screen.Content contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        {children}
        {isError && <LoadFailed onRetry={refetch} size="s" title={t('modal.tpsl.failed')} />}
        {!isError && !guards && <Loader size={32} style={styles.loader} />}
        {guards && (
          <>
            <Guard {...held} form={form} guards={guards} name="tp" />
            <Guard {...held} form={form} guards={guards} name="sl" />
            <Text variant="body-s">{t('modal.tpsl.hint')}</Text>
          </>
        )}
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          Button={ButtonPrimary}
          autoLoading
          disabled={!guards || isError || isFetching}
          onPress={tradeFormHandleSubmitWithoutSide(form, send, {
            doneText: t('modal.tpsl.saved'),
            isInFront,
            onDone: onResolve,
          })}
          testID="Submit"
          text={t('global.action.save')}
        />
      </Screen.ButtonContainer>
    </>
  );
}

type GuardProps = PositionProps & {
  form: SchemaForm<Values>;
  guards: TradePositionGuards;
  name: 'sl' | 'tp';
};

/** A price and its distance from the entry: what is typed into one is written into the other. */
function Guard({ form, guards, market, name, position }: GuardProps) {
  const { t } = useTranslation();
  const parts = useTradePositionPartGuards(position, name);
  const { control } = form;
  const price = useSchemaField<string, Values>({ control, name });
  const percent = useSchemaField<string, Values>({ control, name: `${name}Percent` });
  const terms = { entry: position.base_price, market, side: tradePositionSideGet(position.amount) };
  const isTyped = useRef(false);

  const priceSet = (text: string) => {
    price.handleChange(text);
    percent.handleChange(tradeFormTriggerPercent(text, terms));
  };
  const priceType = (text: string) => {
    isTyped.current = true;
    priceSet(text);
  };
  const percentType = (text: string) => {
    isTyped.current = true;
    percent.handleChange(text);
    price.handleChange(tradeFormTriggerPrice(text, terms));
  };

  // Until the user types, the field follows the order in force, which another device may change.
  const inForce = guards[name];
  const follow = useEffectEvent(() => isTyped.current || priceSet(inForce));
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is the change that counts.
  useEffect(() => void follow(), [inForce]);
  // A position that grows has another entry price; the price to be sent stays.
  const remeasure = useEffectEvent(() => priceSet(form.getValues(name)));
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is the change that counts.
  useEffect(() => remeasure(), [position.base_price]);

  return (
    <Field error={price.error?.message} size="l">
      <FieldHeading label={`${t(`trade.form.field.${name}`)} (${market.moneyTicker})`} />
      <View style={styles.inputs}>
        <Field.Body style={styles.price}>
          <Field.Input
            filter="decimal"
            maxPrec={tradeMarketPricePrecision(market)}
            onChangeText={priceType}
            placeholder={t('modal.tpsl.none')}
            reportsRefused
            testID={`Tpsl/${name}`}
            value={price.value}
          />
          <Field.ButtonClear value={price.value} />
        </Field.Body>
        <TradePercentInput
          guard={name}
          onChange={percentType}
          size="l"
          style={styles.percent}
          testID={`Tpsl/${name}Percent`}
          value={percent.value}
        />
      </View>
      <Field.Error collapses />
      <PositionEstimate
        isLossExpected={name === 'sl'}
        market={market}
        position={position}
        price={price.value}
        testID={`Tpsl/${name}Estimate`}
      />
      {parts.map(({ activation_price, id, left }) => (
        <Text key={id} variant="body-s">
          {t('modal.tpsl.part', {
            amount: formatMarketValue(left, { market, side: 'stock', withTicker: true }),
            price: tradePositionPriceFormat(activation_price, market),
          })}
        </Text>
      ))}
    </Field>
  );
}

const styles = Styles.create({
  content: { gap: SPACE.l },
  loader: { alignSelf: 'center', marginVertical: SPACE.xxxl },
  inputs: { flexDirection: 'row', gap: SPACE.s },
  price: { flex: 1, minWidth: 0 },
  percent: { width: 112 },
});
