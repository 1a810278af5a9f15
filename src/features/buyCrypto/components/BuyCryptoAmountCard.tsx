import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { useState } from 'react';
import { View } from 'react-native';
import { textScale } from '#/platform/textScale';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  CurrencyIcon,
  FieldInput,
  Icon,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  TOUCH_AREA_MIN,
  useStyles,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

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
  const { t } = useTranslation();
  const styles = useStyles(sheet);
  const [fault, setFault] = useState<string>();
  const error = fault ? t(fault) : ownError;
  const currency = useCurrencyMeta(ticker).data;
  return (
    <View style={[styles.card, !!error && styles.cardInvalid]}>
      <Text
        accessibilityRole={error ? 'alert' : undefined}
        color={error ? 'conditionError' : 'text'}
        testID={`${testID}/label`}
        variant="body-s"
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
        <Pressable
          accessibilityRole="button"
          onPress={() => onCurrencyPress()}
          style={styles.currency}
          testID={`${testID}/currency`}
        >
          <CurrencyIcon size={28} url={currency?.image} />
          <Text variant="h4">{ticker}</Text>
          <Icon color="iconSecondary" Icon={ChevronDown} size={16} />
        </Pressable>
      </View>
    </View>
  );
}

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
  currency: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s, height: TOUCH_AREA_MIN },
}));
