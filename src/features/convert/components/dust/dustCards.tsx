// The pieces that the dust flow is put together from.

import CalendarClock from 'lucide-react-native/icons/calendar-clock';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { ANNOUNCED } from '#/platform/announced';
import { CURRENCY_USDC } from '#/shared/currency/core/currencyConstants';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  CurrencyIcon,
  Icon,
  type IconDrawing,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  Toggle,
  useStyles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatAbout } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';

type FlowOptionProps = {
  /**
   * May be `false`, which draws nothing; the flow modal passes that while the weekly conversion is
   * off.
   */
  Badge?: ReactNode;
  Icon: IconDrawing;
  onPress: () => unknown;
  subtitle: string;
  testID: string;
  title: string;
};

/**
 * `Icon` is renamed to `drawing` because the imported `Icon` component is needed to draw it. What
 * remains in `press`, the handler and the test id, goes to the Pressable, so the whole card is the
 * touch target. The badge's wrapper is rendered even without a badge: it takes the free width and
 * so keeps the chevron at the far end.
 */
export function ConvertDustFlowOption({
  Badge,
  Icon: drawing,
  subtitle,
  title,
  ...press
}: FlowOptionProps) {
  const styles = useStyles(sheet);
  return (
    <Pressable {...press} style={styles.card}>
      <View style={styles.row}>
        <Icon Icon={drawing} size={20} />
        <Text variant="h4">{title}</Text>
        <View style={styles.rest}>{Badge}</View>
        <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
      </View>
      <Text>{subtitle}</Text>
    </Pressable>
  );
}

type ToggleCardProps = { isEnabled: boolean; onChange: (isEnabled: boolean) => void };

/**
 * Keeps no state of its own: the toggle shows `isEnabled`, and a press merely calls `onChange`.
 * The position therefore changes when the owner passes another value or removes the card, not at
 * the press itself.
 */
export function ConvertDustWeeklyToggleCard({ isEnabled, onChange }: ToggleCardProps) {
  const styles = useStyles(sheet);
  // Used twice, as the visible heading and as the toggle's accessibility label, since the toggle
  // stands apart from its text.
  const title = t('convertDust.weekly.toggle.title');
  return (
    <View style={[styles.card, styles.row, styles.tinted]}>
      <View style={styles.texts}>
        <View style={styles.row}>
          <Icon color="accentBlue" Icon={CalendarClock} size={20} />
          <Text variant="h4">{title}</Text>
        </View>
        <Text>{t('convertDust.weekly.toggle.subtitle')}</Text>
      </View>
      <Toggle
        accessibilityLabel={title}
        onValueChange={onChange}
        size="xl"
        testID="ConvertDustWeekly/Toggle"
        value={isEnabled}
      />
    </View>
  );
}

type ReceiptCardProps = {
  /**
   * In the target currency, whereas `quoteValue` is the same sum in the quote currency.
   */
  amount: string | undefined;
  label: string;
  quoteCurrency: string;
  quoteValue: string | undefined;
  style?: StyleProp<ViewStyle>;
  targetCurrency: string;
};

/**
 * The second line, with the worth in the quote currency, is left out where it would add little:
 * when the target is the quote currency itself or USDC. With USDT as the quote currency, a BTC
 * target shows both lines, and a USDT or USDC target just the first.
 */
export function ConvertDustReceiptCard({
  amount,
  label,
  quoteCurrency,
  quoteValue,
  style,
  targetCurrency,
}: ReceiptCardProps) {
  const styles = useStyles(sheet);
  const { data: currency } = useCurrencyMeta(targetCurrency);
  // Both figures are estimates, so both go through the mark of approximation.
  const about = (value: string | undefined, ticker: string) =>
    formatAbout(formatMoney(value, ticker));
  return (
    <View style={[styles.card, styles.row, styles.receipt, style]}>
      <CurrencyIcon size={32} url={currency?.image} />
      <View {...ANNOUNCED} style={styles.fill}>
        <Text variant="body-s">{label}</Text>
        <Text testID="ConvertDust/receipt" variant="accent-l">
          {about(amount, targetCurrency)}
        </Text>
        {targetCurrency !== quoteCurrency && targetCurrency !== CURRENCY_USDC && (
          <Text color="textHint" variant="body-s">
            {about(quoteValue, quoteCurrency)}
          </Text>
        )}
      </View>
    </View>
  );
}

/**
 * Styles are stacked in arrays where the later one wins, so the order matters. In the toggle card
 * `row` replaces the gap of `card` and `tinted` its background; in the receipt card `receipt`
 * widens the gap once more, and the caller's style comes last.
 */
const sheet = Styles.create(({ theme }) => ({
  card: {
    backgroundColor: theme.color.buttonSecondary,
    borderRadius: RADIUS.l,
    gap: SPACE.xs,
    padding: SPACE.l,
  },
  tinted: { backgroundColor: theme.color.accentBlueA10 },
  receipt: { gap: SPACE.m },
  row: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  rest: { alignItems: 'flex-start', flex: 1 },
  texts: { flex: 1, gap: SPACE.xs },
  fill: { flex: 1 },
}));
