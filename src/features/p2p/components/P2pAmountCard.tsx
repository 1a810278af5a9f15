/*
 * Draws one amount of a pair as a card: label and currency on top, then the input, an optional
 * hint and the error. The amount itself belongs to the parent and passes straight through to
 * AmountEntry; the card's own state is just whether the input has focus. Focus, reported by the
 * input's callbacks, outranks isEdited when the frame is chosen.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { useState } from 'react';
import { View } from 'react-native';
import {
  AmountEntry,
  type AmountEntryProps,
  AmountError,
} from '#/features/convert/components/input/AmountEntry';
import { TAB_STOP } from '#/platform/formMarks';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  CurrencyIcon,
  FieldContainer,
  Icon,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  TOUCH_AREA_MIN,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

const AMOUNT_FONT_SIZE = 28;

type CurrencyProps = { onPress?: () => void; ticker: string | undefined };

function Currency({ onPress, ticker }: CurrencyProps) {
  const styles = useStyles(sheet);
  // Built before the early return because it calls useCurrencyMeta: the hook has to run in the
  // same order whether or not onPress is given.
  const face = (
    <>
      <CurrencyIcon size={20} url={useCurrencyMeta(ticker).data?.image} />
      <Text variant="h5">{ticker}</Text>
    </>
  );
  // Without a handler there is nothing to choose, so the ticker gets neither a button role nor a
  // chevron.
  if (!onPress) return <View style={styles.currency}>{face}</View>;
  return (
    <Pressable
      {...TAB_STOP}
      accessibilityLabel={t('p2pExpress.amount.chooseFiat', { ticker })}
      accessibilityRole="button"
      onPress={onPress}
      style={styles.currency}
      testID="P2pFiat"
    >
      {face}
      <Icon color="iconSecondary" Icon={ChevronDown} size={16} />
    </Pressable>
  );
}

type P2pAmountCardProps = Pick<
  AmountEntryProps,
  'amount' | 'currency' | 'maxPrec' | 'onAmountChange'
> & {
  error?: string;
  /** Stands below the amount. */
  hint?: string;
  /** The other card follows this one. */
  isEdited: boolean;
  /**
   * Serves twice: as the visible caption and as the input's accessibility label.
   */
  label: string;
  onCurrencyPress?: () => void;
  testID: string;
};

export function P2pAmountCard({
  error,
  hint,
  isEdited,
  label,
  onCurrencyPress,
  ...entry
}: P2pAmountCardProps) {
  const styles = useStyles(sheet);
  const [isFocused, setIsFocused] = useState(false);
  // The look without focus. With isEdited true and the input focused, the blue border wins; after
  // blur the card falls back to the active style.
  const resting = isEdited ? styles.active : styles.inactive;
  return (
    <FieldContainer error={error} style={[styles.card, isFocused ? styles.focused : resting]}>
      <View style={styles.header}>
        <Text>{label}</Text>
        <Currency onPress={onCurrencyPress} ticker={entry.currency} />
      </View>
      <AmountEntry
        {...entry}
        accessibilityLabel={label}
        fontSizeMax={AMOUNT_FONT_SIZE}
        onBlur={() => setIsFocused(false)}
        onFocus={() => setIsFocused(true)}
      />
      {hint && (
        <Text color="textHint" style={{ textAlign: 'center' }} variant="body-s">
          {hint}
        </Text>
      )}
      <AmountError testID={entry.testID} />
    </FieldContainer>
  );
}

/**
 * The inactive border takes the background's colour instead of being left out, so its width of 1
 * stays and nothing shifts when the card changes state. The currency's minimum height keeps the
 * header equally tall with and without a button.
 */
const sheet = Styles.create(({ theme }) => ({
  card: {
    borderRadius: RADIUS.l,
    borderWidth: 1,
    gap: 0,
    paddingBottom: SPACE.s,
    paddingHorizontal: SPACE.l,
    paddingTop: SPACE.xs,
  },
  inactive: {
    ...theme.shadow.s,
    backgroundColor: theme.color.bgLayer1,
    borderColor: theme.color.bgLayer1,
  },
  active: { backgroundColor: theme.color.form, borderColor: theme.color.border },
  focused: { backgroundColor: theme.color.form, borderColor: theme.color.accentBlue },
  header: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
  currency: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s, minHeight: TOUCH_AREA_MIN },
}));
