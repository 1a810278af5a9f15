// The inputs of the bots' forms.

import Plus from 'lucide-react-native/icons/plus';
import type { ReactNode } from 'react';
import { useFormState, useWatch } from 'react-hook-form';
import { View } from 'react-native';
import { ConvertTopUpSource } from '#/features/convert/core/ConvertTopUpSource';
import { DEMO_TOKENS } from '#/features/markets/core/market/DEMO_TOKENS';
import { topUpPickMoneyAsset } from '#/features/topUp/core/topUpPickMoneyAsset';
import { topUpMethodModalWithConvertPresent } from '#/features/topUp/utils/useTopUpMethodModal';
import { textScale } from '#/platform/textScale';
import { ConvertDirection } from '#/shared/api/core/enums/marketEnums';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { BalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { balanceSpotQuery } from '#/shared/currency/balance/balanceSpotQuery';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { useBalanceSpendable } from '#/shared/currency/balance/useBalanceSpendable';
import { currencyRatesQuery } from '#/shared/currency/core/currencyRatesQuery';
import {
  ButtonIcon,
  ButtonPlainLink,
  ButtonSimple,
  besideOrBelow,
  FieldFormInputSimple,
  FieldLabel,
  FieldText,
  Screen,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import { BotInfoLabel } from '../components/botInfo';
import { botAmountFormat } from '../utils/botFormat';
import { type BotForm, type BotFormField, isPositive } from './botForm';

type BotFormInputProps = {
  form: BotForm;
  /** The topic that the label's icon explains. */
  info?: string;
  /** An empty one means "none", so a 0 must not pass as empty. */
  isOptional?: boolean;
  label: string;
  /** Stands at the far end of the label's line. */
  labelEnd?: ReactNode;
  /**
   * Ties the input to its value in the form and also ends its testID, so renaming a field changes
   * both.
   */
  name: BotFormField;
  /**
   * When left out, an optional input shows the word for optional and any other shows '0'.
   */
  placeholder?: string;
  /** Decimal places; 0 for a count. */
  precision?: number;
  unit?: string;
};

/**
 * Wires one field of the form to a text input with a label line and an optional unit. A precision
 * of 0 does more than limit decimals: it switches the filter from 'decimal' to 'count' and turns
 * on reportsRefused, which isOptional does as well. Without a precision, eight decimal places are
 * allowed.
 */
export function BotFormInput(props: BotFormInputProps) {
  const { form, info, isOptional, label, labelEnd, name, placeholder, precision = 8, unit } = props;
  // Built ahead because it has two possible places: inside BotInfoLabel when there is a topic to
  // explain, and bare otherwise.
  const title = (
    <FieldLabel numberOfLines={1} style={styles.shrinking}>
      {label}
    </FieldLabel>
  );
  return (
    <FieldFormInputSimple
      control={form.control}
      filter={precision === 0 ? 'count' : 'decimal'}
      label={
        <View style={[styles.labelLine, besideOrBelow().line]}>
          {info ? (
            <BotInfoLabel iconSize={14} style={styles.shrinking} type={info}>
              {title}
            </BotInfoLabel>
          ) : (
            title
          )}
          {labelEnd}
        </View>
      }
      maxPrec={precision}
      name={name}
      placeholder={placeholder ?? (isOptional ? t('bots.create.field.optional') : '0')}
      reportsRefused={isOptional || precision === 0}
      style={styles.input}
      testID={`BotForm/${name}`}
    >
      {unit && <FieldText style={styles.unit}>{unit}</FieldText>}
    </FieldFormInputSimple>
  );
}

/** One input, or two side by side. */
export function BotFormRow({ children }: { children: ReactNode }) {
  // The row wraps. Each input is at least 110 times the text scale wide, so at a scale of 1 two of
  // them need 220 plus the column gap; in a narrower row the second drops to the next line.
  return <View style={styles.row}>{children}</View>;
}

/**
 * Opens the choice of top-up methods with a conversion into the ticker prepared. The spot balance
 * and the rates are loaded while the button is on screen, because the press picks the currency to
 * convert from by them.
 */
function TopUpButton({ amountGet, ticker }: AvailableProps) {
  const { data: spot } = useQueryRealtime(balanceSpotQuery());
  const { data: rates } = useQuery(currencyRatesQuery());
  const topUp = () => {
    // Read at the press, so it is what the field holds at that moment. An empty or zero amount is
    // left out of the parameters altogether, while '25' goes along as it stands.
    const amount = amountGet();
    void topUpMethodModalWithConvertPresent({
      convertParams: {
        ...(isPositive(amount) && { amount }),
        from: topUpPickMoneyAsset(spot, rates, ticker),
        side: ConvertDirection.To,
        to: ticker,
        type: ConvertType.Convert,
      },
      isBorrowShown: true,
      source: ConvertTopUpSource.TradingBot,
      ticker,
    });
  };
  return (
    <ButtonIcon
      accessibilityLabel={t('bots.create.field.topUp', { ticker })}
      Button={ButtonPlainLink}
      hitSlop={12}
      Icon={Plus}
      onPress={topUp}
      size="xs"
      testID="BotTopUp"
    />
  );
}

/**
 * A getter instead of a value: the amount matters only when the button is pressed, and undefined
 * is a valid answer.
 */
type AvailableProps = { amountGet: () => string | undefined; ticker: string };

/** The main balance and the way to add to it. It also keeps that balance loaded for the schemas. */
export function BotAvailable({ amountGet, ticker }: AvailableProps) {
  const isLoggedIn = useIsLoggedIn();
  const { data: available } = useBalanceSpendable(ticker);
  const { maybeHide } = useBalanceHidden();
  // Has to follow the hooks, which React expects in the same order on every render. Without a
  // login there is neither a balance to show nor a top-up to offer.
  if (!isLoggedIn) return null;
  return (
    <View style={styles.available}>
      <Text
        adjustsFontSizeToFit
        numberOfLines={1}
        style={styles.shrinking}
        testID="BotAvailable"
        variant="body-s"
      >
        {t('bots.create.field.available')}{' '}
        <Text color="textHead" numberOfLines={1} variant="body-s">
          {maybeHide(botAmountFormat(available, ticker))}
        </Text>
      </Text>
      {!DEMO_TOKENS.has(ticker) && <TopUpButton amountGet={amountGet} ticker={ticker} />}
    </View>
  );
}

type GapProps = {
  /** What the bot takes. */
  amount: string | undefined;
  /**
   * Supplies the submitting state and takes the clearing of the amount's error.
   */
  form: BotForm;
  ticker: string;
};

/** Where the rest of the money is, when the main balance doesn't cover a bot. */
export function BotBalanceGap({ amount, form, ticker }: GapProps) {
  // Marks the alert as pending while the form submits. Covering the gap changes the balance and
  // not the field, so no edit would remove an error on the amount; onCovered clears it instead.
  const { isSubmitting } = useFormState({ control: form.control });
  // Demo tokens get no alert, just as BotAvailable gives them no top-up button.
  if (DEMO_TOKENS.has(ticker)) return null;
  return (
    <BalanceGapAlert
      amount={amount}
      balance={BALANCE_PAYERS.trading_bot}
      isPending={isSubmitting}
      onCovered={() => form.clearErrors('amount')}
      style={styles.gap}
      ticker={ticker}
    />
  );
}

type AmountProps = Pick<BotFormInputProps, 'form' | 'info' | 'label' | 'placeholder'>;

/** The sum that leaves the main balance. */
export function BotAmountInput({ ticker, ...input }: AmountProps & { ticker: string }) {
  // Read from input and not split off from it, so that the spread below still passes the form on.
  // The label's end, the name and the unit follow the spread and therefore win over anything in
  // it.
  const { form } = input;
  // Subscribes to the field, so the gap alert follows each edit; the top-up button reads the form
  // only when pressed.
  const amount = useWatch({ control: form.control, name: 'amount' });
  return (
    <View>
      <BotFormRow>
        <BotFormInput
          {...input}
          labelEnd={<BotAvailable amountGet={() => form.getValues('amount')} ticker={ticker} />}
          name="amount"
          unit={ticker}
        />
      </BotFormRow>
      <BotBalanceGap amount={amount} form={form} ticker={ticker} />
    </View>
  );
}

/**
 * What onPress returns is ignored, so it may be a promise, but its failures have to be handled
 * inside it.
 */
type SubmitProps = { disabled?: boolean; form: BotForm; onPress: () => unknown; text: string };

export function BotFormSubmit({ disabled, form, onPress, text }: SubmitProps) {
  // This is true while react-hook-form runs a submit handler, so onPress has to go through the
  // form's handleSubmit for the button to show its loading state. It is separate from disabled,
  // which the caller decides.
  const { isSubmitting } = useFormState({ control: form.control });
  return (
    <Screen.ButtonContainer>
      <ButtonSimple
        disabled={disabled}
        loading={isSubmitting}
        onPress={() => void onPress()}
        testID="Submit"
        text={text}
      />
    </Screen.ButtonContainer>
  );
}

const styles = Styles.create({
  // A long balance gives way before the label does.
  available: { alignItems: 'center', flexDirection: 'row', flexShrink: 100, gap: SPACE.xs },
  gap: { marginBottom: SPACE.m },
  // In large print, two have no room side by side.
  input: { flex: 1, minWidth: 110 * textScale() },
  shrinking: { flexShrink: 1 },
  labelLine: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.s,
    justifyContent: 'space-between',
  },
  row: { columnGap: SPACE.m, flexDirection: 'row', flexWrap: 'wrap' },
  unit: { flexShrink: 0 },
});
