/*
 * Shows a count as a red pill, cut to a maximum if maxDigits is given. countText makes the text,
 * and pill derives the shape from the line height of the chosen size.
 */
import type { TextStyle } from 'react-native';
import { textScale } from '#/platform/textScale';
import { formatNumber } from '#/shared/localization/formatNumber';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import type { TextProps } from '../text/Text';
import { TextNumber } from '../text/TextNumber';

type CounterProps = Omit<TextProps, 'children'> & {
  count: number;
  /** The largest count shown has this many digits; a larger one reads "+99". */
  maxDigits?: number;
  size?: 'm' | 's';
};

/**
 * With maxDigits 2 the maximum is 10 ** 2 - 1 = 99, so 99 is shown as it is and 100 is cut.
 * Without maxDigits the maximum is infinite and no count is cut.
 */
function countText(count: number, maxDigits: number | undefined): string {
  const max = maxDigits === undefined ? Number.POSITIVE_INFINITY : 10 ** maxDigits - 1;
  return count > max ? `+${formatNumber(max)}` : formatNumber(count);
}

/** The red pill that tells how many items wait. */
export function Counter({ count, maxDigits, size = 'm', style, ...props }: CounterProps) {
  const styles = useStyles(sheet);
  return (
    <TextNumber
      color="accentWhite"
      variant={size === 'm' ? 'body-s' : 'body-xs'}
      {...props}
      style={Styles.compose<TextStyle>(styles[size], style)}
    >
      {countText(count, maxDigits)}
    </TextNumber>
  );
}

/**
 * A text scale of 1.5 makes the m pill 20 * 1.5 = 30 high with a radius of 15. As minWidth equals
 * the height, a single digit gets a circle and longer text widens it.
 */
function pill(lineHeight: number, paddingHorizontal: number, backgroundColor: string) {
  const height = lineHeight * textScale();
  return {
    backgroundColor,
    borderRadius: height / 2,
    height,
    lineHeight,
    minWidth: height,
    paddingHorizontal,
    textAlign: 'center',
  } as const;
}

const sheet = Styles.create(({ theme }) => ({
  m: pill(20, 6, theme.color.accentRed),
  s: pill(16, 4, theme.color.accentRed),
}));
