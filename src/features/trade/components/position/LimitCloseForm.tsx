/*
 * Lets the user close a position with a limit order: a price, an amount up to the position's size,
 * and the flags of the order. The schema checks what was typed against the size known at
 * rendering; on submit, close checks again against the position as it is by then, and only then
 * sends the order. The price starts empty and is filled once from the last price, while the amount
 * starts at the full size. Share tabs and the amount field write the same form value, so each
 * follows the other.
 */
import { type ReactNode, useEffect } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { z } from 'zod';
import {
  tradeMarketAmountPrecision,
  tradeMarketPricePrecision,
} from '#/features/markets/core/market/tradePrecision';
import {
  ButtonBuy,
  ButtonSell,
  ButtonSimple,
  CheckboxForm,
  Field,
  FieldInputSimple,
  ModalClosedError,
  Screen,
  SPACE,
  Styles,
  TabRadio,
  TabsSimple,
  toastInfoShow,
  toastSuccessShow,
  useSchemaField,
  useZodForm,
} from '#/shared/designSystem';
import { validationNotEmpty } from '#/shared/designSystem/components/formHeadless/formValidators';
import { t } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';
import { type TradePosition, tradePositionSideGet } from '../../core/position/TradePosition';
import { tradePositionSideIsHedge } from '../../core/position/TradePositionSide';
import { tradePositionSize } from '../../core/position/tradePositionFigures';
import { tradePositionRead } from '../../core/position/tradePositionListQuery';
import {
  type PositionProps,
  type TradePositionCloseValues,
  tradePositionCloseByLimit,
} from '../../core/position/tradePositionOrders';
import { Side } from '../../core/Side';
import { tradeFormPositiveOrEmpty } from '../../utils/orderForm/tradeFormSchemas';
import { tradeUnreadAsk } from '../prompts/tradeUnreadAsk';
import { PositionEstimate, usePositionLastPrice } from './positionRows';

type Values = TradePositionCloseValues;

/**
 * Percentages in rising order. The tabs mark the last one that matches the amount, so when
 * rounding makes two shares equal, the larger one is marked.
 */
const SHARES = ['25', '50', '75', '100'];
/**
 * The shared schema lets an empty text through; the added check makes the field required.
 */
const positive = tradeFormPositiveOrEmpty.superRefine(validationNotEmpty);

/**
 * The limit itself is allowed: for a size of 3, an amount of 3 passes and 3.1 is refused. A text
 * that gives no decimal passes this refinement, so it is up to the schema before it to refuse
 * that.
 */
function schemaMake(size: string) {
  return z.object({
    amount: positive.refine(
      (amount) => !convertDecimal(amount)?.greaterThan(size),
      'position.limitClose.aboveSize',
    ),
    postOnly: z.boolean(),
    price: positive,
    reduceOnly: z.boolean(),
  });
}

type LimitCloseFormProps = PositionProps & {
  /** Stands above the fields. */
  children?: ReactNode;
  /**
   * Called when the submit is done, and also when its outcome is unknown, so it is no proof that
   * an order was placed.
   */
  onResolve: () => void;
  style?: StyleProp<ViewStyle>;
};

/** Closes a position, or a part of it, at the user's price. */
export function LimitCloseForm({ children, onResolve, style, ...held }: LimitCloseFormProps) {
  const { market, position } = held;
  const size = tradePositionSize(position);
  // Without a newer position, values falls back to the one from the props. The empty price is what
  // lets the effect below fill the field.
  const { form, handleSubmit } = useZodForm(schemaMake(size), {
    edits: {
      record: position as TradePosition | undefined,
      read: tradePositionRead(position.id, () => tradeUnreadAsk(position)),
      // Whoever closes all of it closes all that it has become meanwhile.
      values: (now = position) => ({
        amount: tradePositionSize(now),
        postOnly: false,
        price: '',
        reduceOnly: true,
      }),
    },
  });
  const { control } = form;
  const price = useSchemaField<string, Values>({ control, name: 'price' });
  const amount = useSchemaField<string, Values>({ control, name: 'amount' });

  const lastPrice = usePositionLastPrice(market);
  // The effect depends on whether there is a price, not on which one. With the price itself as the
  // dependency, each new price would refill a field that the user had just emptied.
  const hasLastPrice = lastPrice !== undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: only the first price fills the field.
  useEffect(() => {
    // A price that was typed before the first one arrived is kept.
    if (lastPrice && !form.getValues('price')) form.setValue('price', lastPrice);
  }, [hasLastPrice]);

  // The order of the checks matters: the side is compared before the size, because a size says
  // nothing useful once the position is gone or has turned. Nothing is sent until all three have
  // passed.
  const close = async (values: Values, now: TradePosition | undefined) => {
    // The last price has filled the field only after the finger had touched the button.
    if (!price.value) {
      const field = t('trade.form.field.price');
      form.setError('price', { message: t('trade.form.toast.check', { field }) });
      // Throwing ends the submit here with the message on the field, so the user can correct it
      // and try again.
      throw new ModalClosedError();
    }
    // One that has turned meanwhile would grow.
    if (!now || tradePositionSideGet(now.amount) !== tradePositionSideGet(position.amount)) {
      toastInfoShow(t('trade.closePosition.closed.title'));
      // Returns without an error, unlike the checks on the fields: no other price or amount would
      // make this form fit the position again.
      return;
    }
    // Another phone may have closed a part of it: the rest would open one the other way.
    if (convertDecimal(values.amount)?.greaterThan(tradePositionSize(now))) {
      // If the size fell from 5 to 3 while the form was open, an amount of 4 passed the schema
      // made for 5 but is refused here.
      form.setError('amount', { message: t('position.limitClose.aboveSize') });
      throw new ModalClosedError();
    }
    // A failure leaves the function at this line, so the success toast is shown only after the
    // call has resolved.
    await tradePositionCloseByLimit(held, values);
    toastSuccessShow(t('trade.form.toast.success'));
  };

  const amountPrecision = tradeMarketAmountPrecision(market);
  // A size of 1.2 gives 0.3 for the share 25, as 1.2 × 25 / 100. The result is rounded to the
  // decimals that the market takes, and toFixed writes plain digits, so a tiny amount gets no
  // exponent that the input couldn't show.
  const part = (share: string) =>
    new Decimal(size).times(share).div(100).toDecimalPlaces(amountPrecision).toFixed();
  // Closing trades against the position, so a long one gets the sell button. Where the flags below
  // leave out reduceOnly, only its checkbox is missing: the form's value stays true.
  const isLong = tradePositionSideGet(position.amount) === Side.Buy;
  // In hedge mode a closing order never opens a position.
  const flags = tradePositionSideIsHedge(position.position_side)
    ? (['postOnly'] as const)
    : (['reduceOnly', 'postOnly'] as const);
  return (
    <>
      <Screen.Content
        contentContainerStyle={[styles.content, style]}
        keyboardShouldPersistTaps="handled"
      >
        {children}
        <View>
          <FieldInputSimple
            error={price.error?.message}
            filter="decimal"
            label={`${t('trade.form.field.price')} (${market.moneyTicker})`}
            maxPrec={tradeMarketPricePrecision(market)}
            onChangeText={price.handleChange}
            reportsRefused
            size="l"
            testID="LimitClose/price"
            value={price.value}
          >
            {lastPrice && (
              <Field.Text
                accessibilityRole="button"
                color="link"
                onPress={() => price.handleChange(lastPrice)}
                style={styles.last}
                testID="LimitClose/lastPrice"
              >
                {t('trade.openPositions.field.lastPrice')}
              </Field.Text>
            )}
          </FieldInputSimple>
          <FieldInputSimple
            error={amount.error?.message}
            filter="decimal"
            label={`${t('trade.form.field.amount')} (${market.stockTicker})`}
            maxPrec={amountPrecision}
            onChangeText={amount.handleChange}
            reportsRefused
            size="l"
            testID="LimitClose/amount"
            value={amount.value}
          />
          <TabsSimple
            onValueChange={(share) => amount.handleChange(part(share))}
            selectedValue={
              SHARES.findLast((share) => convertDecimal(amount.value)?.eq(part(share))) ?? ''
            }
            shouldStretchHorizontal
            size="s"
            Tab={TabRadio}
            tabTestID="LimitClose/share"
            titleOf={(share) => `${share}%`}
            values={SHARES}
          />
        </View>
        <View style={styles.flags}>
          {flags.map((name) => (
            <CheckboxForm.Container key={name} size="l">
              <CheckboxForm control={control} name={name} testID={`LimitClose/${name}`} />
              <CheckboxForm.Content>
                <CheckboxForm.Text>
                  {t(name === 'postOnly' ? 'trade.form.flag.postOnly' : 'trade.form.reduceOnly')}
                </CheckboxForm.Text>
              </CheckboxForm.Content>
            </CheckboxForm.Container>
          ))}
        </View>
        <PositionEstimate
          {...held}
          amount={amount.value}
          price={price.value}
          testID="LimitClose/estimate"
        />
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          Button={isLong ? ButtonSell : ButtonBuy}
          autoLoading
          onPress={handleSubmit(close, undefined, {
            unknownTitle: t('trade.form.toast.unknown.title'),
            whereToLook: t('trade.form.toast.unknown.text'),
            isLive: true,
            onDone: onResolve,
            // Two closing orders could open a position the other way.
            onUnknown: onResolve,
          })}
          testID="Submit"
          text={t(`trade.form.confirm.${isLong ? 'closeLong' : 'closeShort'}`, {
            ticker: market.stockTicker,
          })}
        />
      </Screen.ButtonContainer>
    </>
  );
}

/**
 * The margins of -11 cancel the padding of 11, so the link takes up no more room in the row while
 * its touch area grows by 22 in height.
 */
const styles = Styles.create({
  content: { gap: SPACE.l },
  // Touches count above and below the line, which is lower than a finger.
  last: { marginVertical: -11, paddingVertical: 11 },
  flags: { flexDirection: 'row', gap: SPACE.xxl, marginTop: SPACE.xs },
});
