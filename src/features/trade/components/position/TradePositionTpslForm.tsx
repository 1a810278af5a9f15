/*
 * Edits the take-profit and stop-loss prices that guard a whole position. TradePositionTpslForm
 * waits for the guards in force and only then mounts GuardsForm, which starts from them, validates
 * both fields and saves them with one call. Each Guard links a price field to a percentage field;
 * the form holds the price, and the percentage is derived from it or remembered as typed. Guards
 * whose price isn't known are listed in `hidden`, and leaving their field empty leads to a
 * question before anything is sent.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { z } from 'zod';
import { tradeMarketPricePrecision } from '#/features/markets/core/market/tradePrecision';
import {
  ButtonDelete,
  ButtonSimple,
  Field,
  FieldHeading,
  Loader,
  LoadFailed,
  ModalConfirm,
  type ModalProps,
  modalPresent,
  Screen,
  SPACE,
  Styles,
  Text,
  toastSuccessShow,
  useSchemaField,
  useZodForm,
} from '#/shared/designSystem';
import type { SchemaForm } from '#/shared/designSystem/components/formSchema/useZodForm';
import { t } from '#/shared/localization/t';
import { formatMarketValue } from '../../core/openOrder/formatMarketValue';
import { tradeTpslRefusal } from '../../core/order/tradeTpslRefusal';
import { tradePositionSideGet } from '../../core/position/TradePosition';
import { tradePositionPriceFormat } from '../../core/position/tradePositionFigures';
import {
  type PositionProps,
  type TradePositionGuards,
  type TradePositionGuardsKnown,
  tradePositionGuardsRead,
  tradePositionGuardsSet,
  useTradePositionGuards,
  useTradePositionPartGuards,
} from '../../core/position/tradePositionOrders';
import { tradeFormPositiveOrEmpty } from '../../utils/orderForm/tradeFormSchemas';
import {
  tradeFormTriggerPercent,
  tradeFormTriggerPrice,
} from '../../utils/orderForm/tradeFormTpsl';
import { TradePercentInput } from '../orderForm/TradePercentInput';
import { tradeUnreadAsk } from '../prompts/tradeUnreadAsk';
import { PositionEstimate } from './positionRows';

/**
 * An empty string is valid in either field and means that there should be no such guard.
 */
const schema = z.object({ sl: tradeFormPositiveOrEmpty, tp: tradeFormPositiveOrEmpty });

type TradePositionTpslFormProps = PositionProps & {
  /** Stands above the fields. */
  children?: ReactNode;
  onResolve: () => void;
};

/**
 * Sets the prices at which the whole position is closed. Both are sent together and an empty one is
 * taken away, so nothing can be sent before those in force are known.
 */
export function TradePositionTpslForm({ children, ...props }: TradePositionTpslFormProps) {
  // Guards that are already known win over an error, so a failed refetch doesn't replace the form
  // and what was typed into it. The loader or the retry shows just while there is nothing to edit.
  const { data: guards, isError, refetch } = useTradePositionGuards(props.position);
  if (guards) {
    return (
      <GuardsForm {...props} guards={guards}>
        {children}
      </GuardsForm>
    );
  }
  return (
    <Screen.Content contentContainerStyle={styles.content}>
      {children}
      {isError ? (
        <LoadFailed onRetry={refetch} size="s" title={t('modal.tpsl.failed')} />
      ) : (
        <Loader size={32} style={styles.loader} />
      )}
    </Screen.Content>
  );
}

function GuardsForm({
  children,
  guards,
  onResolve,
  ...held
}: TradePositionTpslFormProps & { guards: TradePositionGuardsKnown }) {
  // `held` is what remains of the props, the position and its market. It is passed on whole to
  // both Guard fields and to tradePositionGuardsSet.
  const { position } = held;
  const { form, handleSubmit } = useZodForm(schema, {
    edits: {
      record: guards,
      read: tradePositionGuardsRead(position, () => tradeUnreadAsk(guards)),
      // Picks the two editable prices out of the record. `hidden` has no field in the form and is
      // left out.
      values: ({ sl, tp }) => ({ sl, tp }),
    },
  });
  // `hidden` is taken from the record that handleSubmit passes in, not from the `guards` prop of
  // this render.
  const send = async (values: TradePositionGuards, { hidden }: TradePositionGuardsKnown) => {
    // Asks one question at a time, and before the request. With `hidden` holding tp, an empty tp
    // and an sl of 95, it asks about tp alone; a new tp price would need no question. Refusing
    // rejects the awaited promise, which leaves `send` with nothing changed.
    for (const kind of hidden) if (!values[kind]) await hiddenRemoveAsk(kind);
    try {
      await tradePositionGuardsSet(held, values);
    } catch (error) {
      // The last argument maps each guard to its form field, and the side is that of the position.
      // Throwing again also skips the success toast. The questions above stand outside this try,
      // so a refusal to remove a guard isn't treated as an answer to the request.
      throw tradeTpslRefusal(error, tradePositionSideGet(position.amount), { sl: 'sl', tp: 'tp' });
    }
    toastSuccessShow(t('modal.tpsl.saved'));
  };
  return (
    <>
      <Screen.Content contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        {children}
        <Guard {...held} form={form} isHidden={guards.hidden.includes('tp')} name="tp" />
        <Guard {...held} form={form} isHidden={guards.hidden.includes('sl')} name="sl" />
        <Text variant="body-s">{t('modal.tpsl.hint')}</Text>
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          autoLoading
          onPress={handleSubmit(send, undefined, {
            whereToLook: t('trade.form.toast.unknown.text'),
            isLive: true,
            onDone: onResolve,
          })}
          testID="Submit"
          text={t('global.action.save')}
        />
      </Screen.ButtonContainer>
    </>
  );
}

/** The form can't show it, so emptying its field was nobody's choice. */
function hiddenRemoveAsk(kind: keyof TradePositionGuards): Promise<void> {
  return modalPresent(GuardRemoveModal, kind);
}

function GuardRemoveModal({
  onReject,
  onResolve,
  payload: kind,
}: ModalProps<keyof TradePositionGuards>) {
  // Closing the dialog rejects and confirming resolves. `send` relies on that difference, so a
  // close that resolved would remove the guard without consent.
  return (
    <ModalConfirm
      Button={ButtonDelete}
      closeText={t('modal.tpsl.hidden.keep')}
      confirmText={t('modal.tpsl.hidden.remove')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="GuardRemoveModal"
      text={t('modal.tpsl.hidden.text')}
      title={t(`modal.tpsl.hidden.title.${kind}`)}
    />
  );
}

type GuardProps = PositionProps & {
  form: SchemaForm<TradePositionGuards>;
  /** There is one, at a price that nothing tells. */
  isHidden: boolean;
  /**
   * Also the name of the form field and the ending of the label's translation key and of the test
   * ids.
   */
  name: keyof TradePositionGuards;
};

/** A price and its distance from the entry: what is typed into one is written into the other. */
function Guard({ form, isHidden, market, name, position }: GuardProps) {
  // Guards of this kind that cover a part of the position. They are listed below the field for
  // information and can't be edited here.
  const parts = useTradePositionPartGuards(position, name);
  const price = useSchemaField<string, TradePositionGuards>({ control: form.control, name });
  const entry = position.base_price;
  // Both conversions, from price to percentage and back, use the same terms, so they measure from
  // the same entry and side.
  const terms = { entry, market, side: tradePositionSideGet(position.amount) };

  // A percentage stands as it was typed while it is that price's: a position that grows has another.
  const [typed, setTyped] = useState({ entry: '', percent: '', price: '' });
  // Suppose 5 was typed and became a price of 105. The field keeps showing that 5 until the price
  // is edited or the entry moves; from then on the percentage is worked out from the price.
  // Without this, rounding could rewrite the text under the user's fingers.
  const isTyped = typed.price === price.value && typed.entry === entry;
  const percent = isTyped ? typed.percent : tradeFormTriggerPercent(price.value, terms);
  const percentType = (text: string) => {
    const next = tradeFormTriggerPrice(text, terms);
    // Remembers the very string that goes into the price field. The comparison above is between
    // strings, so a differently formatted price would discard the typed text at once.
    setTyped({ entry, percent: text, price: next });
    price.handleChange(next);
  };

  return (
    <Field error={price.error?.message} size="l">
      <FieldHeading label={`${t(`trade.form.field.${name}`)} (${market.moneyTicker})`} />
      <View style={styles.inputs}>
        <Field.Body style={styles.price}>
          <Field.Input
            filter="decimal"
            maxPrec={tradeMarketPricePrecision(market)}
            onChangeText={price.handleChange}
            placeholder={t(isHidden ? 'modal.tpsl.hidden.price' : 'modal.tpsl.none')}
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
          value={percent}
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
  // On a zoomed page the price has a line of its own.
  inputs: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.s },
  price: { flex: 1, minWidth: 120 },
  percent: { width: 112 },
});
