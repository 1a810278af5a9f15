/*
 * Draws an amount field with a currency button beside it, and a label above that gives way to an
 * error. The amount belongs to the parent, which gets each change through `onAmountChange`; only
 * the field's own fault is kept here.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { CurrencyButton } from '#/features/convert/components/currency/CurrencyButton';
import { FAULT } from '#/platform/faultReveal';
import { FIELD_UNIT } from '#/platform/formMarks';
import { textScale } from '#/platform/textScale';
import {
  FieldInput,
  RADIUS,
  SPACE,
  Styles,
  Text,
  TOUCH_AREA_MIN,
  useAnnounced,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/**
 * `decimals` limits the fraction digits that can be typed, and `error` is text that is already
 * translated.
 */
type BuyCryptoAmountCardProps = {
  amount: string | undefined;
  decimals: number;
  error?: string;
  label: string;
  onAmountChange: (amount: string) => void;
  onCurrencyPress: () => void;
  testID: string;
  ticker: string;
};

/** So many characters fit beside the currency on a narrow phone at the full size, which doesn't grow. */
const CHARACTERS_AT_FULL_SIZE = 10;

/** One side of a purchase. */
export function BuyCryptoAmountCard(props: BuyCryptoAmountCardProps) {
  const {
    amount = '',
    decimals,
    error: ownError,
    label,
    onAmountChange,
    onCurrencyPress,
    testID,
    ticker,
  } = props;
  const styles = useStyles(sheet);
  // Holds a translation key reported by the field, not a text, so it is translated on render. It
  // comes before the parent's error: while the field has a fault, `ownError` isn't shown.
  const [fault, setFault] = useState<string>();
  const error = fault ? t(fault) : ownError;
  useAnnounced(error);
  return (
    <View style={[styles.card, !!error && styles.cardInvalid]}>
      <Text
        color={error ? 'conditionError' : 'text'}
        testID={`${testID}/label`}
        variant="body-s"
        {...(error && FAULT)}
      >
        {error ?? label}
      </Text>
      <View style={styles.line}>
        <FieldInput
          accessibilityLabel={label}
          aria-invalid={!!error}
          filter="decimal"
          maxLength={18}
          maxPrec={decimals}
          onChangeText={onAmountChange}
          onFault={setFault}
          placeholder="0"
          style={[styles.input, amount.length > CHARACTERS_AT_FULL_SIZE && styles.inputLong]}
          testID={testID}
          value={amount}
        />
        <CurrencyButton
          {...FIELD_UNIT}
          label={label}
          onPress={onCurrencyPress}
          testID={`${testID}/currency`}
          ticker={ticker}
        />
      </View>
    </View>
  );
}

/**
 * Dividing by `textScale()` cancels the system's text scaling, so the digits keep their size
 * beside the button. At a scale of 1.4 the font is set to 28 / 1.4 = 20, which the system enlarges
 * back to 28. An amount of 10 characters keeps that size, and one of 11 drops to 20. The card has
 * a border in its own background colour, so an error changes only the colour and the layout
 * doesn't jump.
 */
const sheet = Styles.create(({ theme }) => ({
  card: {
    backgroundColor: theme.color.bgLayer1,
    borderColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    borderWidth: 1,
    paddingHorizontal: SPACE.l,
    paddingVertical: SPACE.m,
  },
  cardInvalid: { borderColor: theme.color.conditionError },
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  input: {
    fontFamily: theme.font.InterSemiBold,
    fontSize: 28 / textScale(),
    height: TOUCH_AREA_MIN,
    lineHeight: TOUCH_AREA_MIN / textScale(),
  },
  inputLong: { fontSize: 20 / textScale() },
}));
