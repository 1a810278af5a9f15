import { useLayoutEffect, useRef } from 'react';
import { Pressable, type TextInput } from 'react-native';
import { inputWidthFollow } from '#/platform/inputFit';
import { textScale } from '#/platform/textScale';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import { FieldError, FieldInput, SPACE, Styles, Text, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { convertPrecision } from '../../core/convertPrecision';

export type AmountEntryProps = {
  accessibilityLabel?: string;
  amount: string | undefined;
  autoFocus?: boolean;
  currency?: string;
  fontSizeMax?: number;
  /** Decimal places that can be typed; by default 2 of fiat money and 8 of a coin. */
  maxPrec?: number;
  /** Told a positive amount in plain notation, or the empty text. */
  onAmountChange: (amount: string) => void;
  onBlur?: () => void;
  onFocus?: () => void;
  placeholder?: string;
  testID?: string;
};

const FONT_SIZE = 40;
const LINE_HEIGHT = 52;
const FONT_SIZE_MIN = 16;
/** So many characters fit into a card of a narrow phone at the full size. */
const CHARACTERS_AT_FULL_SIZE = 8;
const LENGTH_MAX = 21;

/** A field's centred amount with its ticker, which gets smaller as it grows. */
export function AmountEntry({
  accessibilityLabel,
  amount = '',
  currency,
  fontSizeMax = FONT_SIZE,
  maxPrec,
  onAmountChange,
  placeholder = '0',
  ...props
}: AmountEntryProps) {
  const styles = useStyles(sheet);
  const input = useRef<TextInput>(null);
  const { data: meta } = useCurrencyMeta(currency);
  const scale = Math.min(CHARACTERS_AT_FULL_SIZE / (amount || placeholder).length, 1);
  const fontSize = Math.max(Math.min(Math.round(FONT_SIZE * scale), fontSizeMax), FONT_SIZE_MIN);
  // It is as large as its card allows, also for somebody who reads large print.
  const text = { fontSize: fontSize / textScale(), lineHeight: LINE_HEIGHT / textScale() };
  useLayoutEffect(() => inputWidthFollow(input.current));
  return (
    <Pressable tabIndex={-1} onPress={() => input.current?.focus()} style={styles.entry}>
      <FieldInput
        {...props}
        accessibilityLabel={accessibilityLabel ?? t('convert.input.amount')}
        filter="decimal"
        maxLength={LENGTH_MAX}
        maxPrec={maxPrec ?? convertPrecision(meta)}
        onChangeText={onAmountChange}
        placeholder={placeholder}
        ref={input}
        style={[styles.input, text]}
        value={amount}
      />
      <Text color="textHint" variant="accent-s">
        {currency}
      </Text>
    </Pressable>
  );
}

/** What is wrong with the amount. The line is always there, so that nothing jumps while the user types. */
export function AmountError({ testID }: { testID: string }) {
  return <FieldError style={{ textAlign: 'center' }} testID={`${testID}/error`} variant="body-s" />;
}

const sheet = Styles.create(({ theme }) => ({
  entry: { alignItems: 'baseline', flexDirection: 'row', gap: SPACE.s, justifyContent: 'center' },
  input: {
    // As wide as its text, so that the ticker follows the last digit.
    fieldSizing: 'content',
    flexBasis: 'auto',
    flexGrow: 0,
    fontFamily: theme.font.InterSemiBold,
    height: LINE_HEIGHT,
    textAlign: 'center',
  } as object,
}));
