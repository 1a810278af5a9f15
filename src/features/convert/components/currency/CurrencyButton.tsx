/*
 * Draws a pressable row of currency icon, ticker and chevron; the ticker comes straight from the
 * props, while the icon's address comes from a metadata query.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import { CurrencyIcon, Icon, Pressable, SPACE, Styles, Text } from '#/shared/designSystem';

type CurrencyButtonProps = {
  /** What the currency is for: "You give". */
  label: string;
  onPress: () => unknown;
  testID: string;
  ticker: string;
};

/** The chosen currency of a form's side; it opens the picker. */
export function CurrencyButton({ label, ticker, ...press }: CurrencyButtonProps) {
  // Until the metadata arrives `currency` is undefined, so the icon gets no url, though the row
  // already shows its ticker and can be pressed.
  const { data: currency } = useCurrencyMeta(ticker);
  return (
    <Pressable
      {...press}
      accessibilityLabel={`${label}: ${ticker}`}
      hitSlop={SPACE.s}
      style={styles.button}
    >
      <CurrencyIcon size={28} url={currency?.image} />
      <Text variant="h4">{ticker}</Text>
      <Icon color="iconSecondary" Icon={ChevronDown} size={16} />
    </Pressable>
  );
}

const styles = Styles.create({
  button: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
});
