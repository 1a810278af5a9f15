/*
 * Draws a chip with the picture and ticker of one currency and reports a press with that ticker.
 * It keeps no selection of its own: the parent passes it in and has to change it after a press.
 */
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  CurrencyIcon,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';

type PopularCellProps = { isSelected?: boolean; onPress: (ticker: string) => void; ticker: string };

/** One of the currencies that a picker offers first. */
export function ConvertCurrencyPopularCell({ isSelected, onPress, ticker }: PopularCellProps) {
  const styles = useStyles(sheet);
  // Undefined until the metadata is there; the ticker already shows and can be pressed, and just
  // the picture has no address yet.
  const { data: currency } = useCurrencyMeta(ticker);
  return (
    <Pressable
      aria-pressed={isSelected}
      hitSlop={SPACE.xs}
      onPress={() => onPress(ticker)}
      style={[styles.chip, isSelected && styles.chipSelected]}
      testID={`ConvertCurrencyPopular-${ticker}`}
    >
      <CurrencyIcon size={24} url={currency?.image} />
      <Text color={isSelected ? 'link' : 'textHead'} font="InterMedium">
        {ticker}
      </Text>
    </Pressable>
  );
}

/**
 * `chipSelected` replaces only the background, and wins because it stands after `chip` in the
 * style array.
 */
const sheet = Styles.create(({ theme }) => ({
  chip: {
    alignItems: 'center',
    backgroundColor: theme.color.buttonSecondary,
    borderRadius: RADIUS.pill,
    flexDirection: 'row',
    gap: SPACE.s,
    height: 36,
    paddingLeft: 6,
    paddingRight: SPACE.m,
  },
  chipSelected: { backgroundColor: theme.color.accentBlueA20 },
}));
