/*
 * Adds a row of suggested amounts to the convert input. A pressed chip goes into local state,
 * which covers the owner's `amount` at once, and the owner is told in the next animation frame.
 * When the owner's value equals the pressed one, the local copy is dropped and the prop leads
 * again. Typing drops it too and reaches the owner directly.
 */
import { type ComponentType, Fragment, type ReactNode, useRef, useState } from 'react';
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { currencyRatesGet } from '#/shared/currency/core/currencyRatesGet';
import { currencyRatesQuery } from '#/shared/currency/core/currencyRatesQuery';
import { ButtonSecondary, ButtonSimple, SPACE, Styles } from '#/shared/designSystem';
import { formatAmount, formatAsSymbol } from '#/shared/localization/formatAmount';
import { Decimal } from '#/shared/other/decimal';
import { ConvertInput, type ConvertInputHandle, type ConvertInputProps } from './ConvertInput';

/** In dollars; other currencies get the same figures with the point moved. */
const CHIP_AMOUNTS = [50, 100, 250, 500];

type ConvertAmountChipsProps = { onPress: (amount: string) => void; ticker: string | undefined };

/** Round amounts that are worth typing no more. */
export function ConvertAmountChips({ onPress, ticker }: ConvertAmountChipsProps) {
  // The query hook stands before the early return, so the order of hooks stays the same when the
  // ticker is missing.
  const rate = currencyRatesGet(useQuery(currencyRatesQuery()).data, ticker);
  if (!ticker) return null;
  // Moves the point by the rate's nearest power of ten. At a rate of 60000 the logarithm is about
  // 4.78 and rounds to 5, so 50 becomes 0.0005 and 500 becomes 0.005. At 0.007 it rounds to -2, so
  // 50 becomes 5000. A rate that isn't positive has no usable logarithm and leaves the figures
  // unchanged.
  const scale = Decimal.pow(10, rate > 0 ? -Math.round(Math.log10(rate)) : 0);
  const currencyIsShown = formatAsSymbol(ticker) !== undefined;
  return (
    <View style={styles.chips}>
      {CHIP_AMOUNTS.map((dollars) => scale.times(dollars).toFixed()).map((amount) => (
        <ButtonSimple
          Button={ButtonSecondary}
          key={amount}
          onPress={() => onPress(amount)}
          size="s"
          style={styles.chip}
          testID={`AmountChip/${amount}`}
          text={formatAmount(amount, { currency: ticker, currencyIsShown })}
        />
      ))}
    </View>
  );
}

/**
 * `ref` is left out because the component needs the input's handle for itself.
 */
type ConvertInputWithChipsProps = Omit<ConvertInputProps, 'ref'> & {
  betweenContent?: ReactNode;
  ChipsWrapper?: ComponentType<{ children: ReactNode }>;
  chipsTicker: string | undefined;
  onChipPress: (amount: string) => void;
};

/** A chip's amount shows at once; the owner, whose form may be slow, hears of it a frame later. */
export function ConvertInputWithChips({
  amount,
  betweenContent,
  ChipsWrapper = Fragment,
  chipsTicker,
  onAmountChange,
  onChipPress,
  ...props
}: ConvertInputWithChipsProps) {
  const input = useRef<ConvertInputHandle>(null);
  const frame = useRef<number>(null);
  const [chipAmount, setChipAmount] = useState<string>();
  // Setting state during render is fine here, as the next pass finds undefined and stops. The
  // texts must match exactly: an owner that turns "50" into "50.0" keeps the local copy in charge
  // until the user types.
  if (chipAmount !== undefined && chipAmount === amount) setChipAmount(undefined);

  const chipPress = (pressed: string) => {
    input.current?.clearOverride();
    setChipAmount(pressed);
    // Quick presses replace one another: 50 and then 100 within one frame tell the owner only
    // about 100.
    if (frame.current !== null) cancelAnimationFrame(frame.current);
    frame.current = requestAnimationFrame(() => {
      frame.current = null;
      onChipPress(pressed);
    });
  };
  const type = (typed: string) => {
    // Without this the chip's amount would go on covering what is being typed.
    setChipAmount(undefined);
    onAmountChange(typed);
  };
  return (
    <>
      <ConvertInput {...props} amount={chipAmount ?? amount} onAmountChange={type} ref={input} />
      {betweenContent}
      <ChipsWrapper>
        <ConvertAmountChips onPress={chipPress} ticker={chipsTicker} />
      </ChipsWrapper>
    </>
  );
}

const styles = Styles.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.s },
  chip: { flexGrow: 1, paddingHorizontal: SPACE.s },
});
