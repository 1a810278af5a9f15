// How the figures of a conversion are shown before and after it.
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  besideOrBelow,
  CurrencyIcon,
  RADIUS,
  Row,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatRate } from '#/shared/localization/formatRate';
import { t } from '#/shared/localization/t';
import { rateBetween } from '#/shared/other/core/rateBetween';
import { Decimal } from '#/shared/other/decimal';
import type { ConvertEstimatePreview, ConvertPair } from '../../core/api/convertRates';

type Styled = { style?: StyleProp<ViewStyle> };

/**
 * `rate` may be undefined, and the line is still built around whatever `formatRate` returns for
 * that. The figure is in `currency`, for one `unit`.
 */
function rateText(unit: string, rate: Decimal | undefined, currency: string): string {
  return `1 ${unit} ≈ ${formatRate(rate, currency)}`;
}

type ConvertTableProps = Styled &
  ConvertPair & {
    /**
     * Partial, because the form shows the table before there is an estimate, when the received
     * amount may still be missing.
     */
    data: Partial<ConvertEstimatePreview> | undefined;
    /** Follows the first row's title. */
    progress?: ReactNode;
    /** Further rows. */
    children?: ReactNode;
  };

export function ConvertTable({ children, data, from, progress, style, to }: ConvertTableProps) {
  // What is received comes first and what is given second, so the result is the price of one
  // `from` in `to`. Swapping the arguments would exchange the two rows.
  const given = rateBetween(data?.receive, data?.give, data?.rate);
  // A rate that isn't positive becomes undefined, which also keeps the inverse row from dividing
  // by zero. With a rate of 50 the second row shows 1 / 50 = 0.02.
  const rate = given.gt(0) ? given : undefined;
  return (
    <View style={style}>
      <ConvertTableRow
        testID="Convert/rate"
        text={rateText(from, rate, to)}
        title={t('convert.estimate.table.rate')}
      >
        {progress}
      </ConvertTableRow>
      <ConvertTableRow
        testID="Convert/inverseRate"
        text={rateText(to, rate && Decimal.div(1, rate), from)}
        title={t('convert.estimate.table.inverseRate')}
      />
      {children}
    </View>
  );
}

type TableRowProps = { children?: ReactNode; testID: string; text: string; title: string };

/**
 * Children stand between the title and the figure. `testID` is put on the figure's text and not on
 * the row, so a test reads the value directly. The `besideOrBelow` styles come last and win over
 * the sheet's.
 */
export function ConvertTableRow({ children, testID, text, title }: TableRowProps) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.tableRow, besideOrBelow().line]}>
      <Text>{title}</Text>
      {children}
      <Text color="textHead" style={[styles.figure, besideOrBelow().value]} testID={testID}>
        {text}
      </Text>
    </View>
  );
}

export function ConvertNoFeesBadge({ style }: Styled) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.noFees, style]}>
      <Text color="conditionSuccess" font="InterSemiBold" variant="body-s">
        {t('convert.estimate.noFeesBadge')}
      </Text>
    </View>
  );
}

type AmountProps = Styled & { amount: string; label: string; testID?: string };

/**
 * The currency's data is needed for the icon alone; until it arrives, the ticker and the amount
 * are already shown. `amount` is expected to be formatted, and it shrinks to stay on one line
 * instead of wrapping.
 */
export function ConvertConfirmRow({
  amount,
  label,
  style,
  testID,
  ticker,
}: AmountProps & { ticker: string }) {
  const styles = useStyles(sheet);
  const { data: currency } = useCurrencyMeta(ticker);
  return (
    <Row style={style}>
      <CurrencyIcon size={32} url={currency?.image} />
      <View>
        <Text color="textHint" variant="body-s">
          {label}
        </Text>
        <Text variant="h4">{ticker}</Text>
      </View>
      <Text
        adjustsFontSizeToFit
        numberOfLines={1}
        style={styles.figure}
        testID={testID}
        variant="accent"
      >
        {amount}
      </Text>
    </Row>
  );
}

/**
 * The caller's `style` comes after the sheet's own and can override it. Like the confirm row, it
 * prints `amount` as it is given.
 */
export function ConvertSuccessAmount({ amount, label, style, testID }: AmountProps) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.successAmount, style]}>
      <Text color="textHint" variant="body-s">
        {label}
      </Text>
      <Text adjustsFontSizeToFit numberOfLines={1} testID={testID} variant="accent-l">
        {amount}
      </Text>
    </View>
  );
}

/**
 * The sheet depends on the theme, so components read it through `useStyles`. In `figure`, digits
 * of equal width keep a changing rate from shifting sideways, and `flex: 1` takes the space left
 * by the title so that the text can align right.
 */
const sheet = Styles.create(({ theme }) => ({
  tableRow: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s, minHeight: 28 },
  figure: { flex: 1, fontVariant: ['tabular-nums'], textAlign: 'right' },
  noFees: {
    alignItems: 'center',
    backgroundColor: theme.color.accentGreenA10,
    borderRadius: RADIUS.m,
    padding: SPACE.s,
  },
  successAmount: {
    alignItems: 'center',
    backgroundColor: theme.color.buttonSecondary,
    borderRadius: RADIUS.l,
    padding: SPACE.m,
  },
}));
