// The rows of both breakdowns, each with the colour of its sector.
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { BalanceBotsUnavailable } from '#/features/balance/components/BalanceBotsUnavailable';
import type { BalanceViewType } from '#/features/balance/core/balanceView';
import { hasBalance } from '#/shared/currency/balance/balanceAmount';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_BTC } from '#/shared/currency/core/currencyConstants';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  CurrencyIcon,
  Icon,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  type ThemeColorName,
  useTheme,
} from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useFormatEquivalent } from '#/shared/localization/useFormatEquivalent';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useLiteDisplayCurrency } from '../core/useLiteDisplayCurrency';
import { liteBalanceChartColors } from './LiteBalanceChart';
import type {
  LiteBalanceCurrencyRow,
  LiteBalanceShare,
  LiteBalanceTypeName,
} from './liteBalanceLists';

/**
 * What the rows of the two breakdowns have in common; the cells below prepare it.
 */
type ShareRowProps = {
  /**
   * A string is put into the row's own text style, and another node is rendered as it is.
   */
  amount: ReactNode;
  children?: ReactNode;
  color: ThemeColorName;
  /** A second line beneath the amount. */
  note?: string;
  /**
   * Without it the row can't be pressed and has no chevron.
   */
  onPress?: () => void;
  /** Absent while it isn't known. */
  percent: string | number | undefined;
  testID: string;
  title: string;
};

/**
 * Lays out a row without knowing what it stands for: the caller has already formatted and masked
 * the amount and note. The percentage is formatted here, with two exact decimals, so that the rows
 * line up.
 */
function ShareRow(props: ShareRowProps) {
  const { amount, children, color, note, onPress, percent, testID, title } = props;
  const theme = useTheme();
  return (
    <Pressable disabled={!onPress} onPress={onPress} style={styles.row} testID={testID}>
      {children}
      <View style={styles.names}>
        <Text color="textHead" font="InterMedium" numberOfLines={1}>
          {title}
        </Text>
        <View style={styles.share}>
          <View style={[styles.dot, { backgroundColor: theme.color[color] }]} />
          <Text color="textHint" font="InterNumbers" variant="body-s">
            {formatPercent(percent, { exact: true, prec: 2 })}
          </Text>
        </View>
      </View>
      <View style={styles.amounts}>
        {typeof amount === 'string' ? (
          <Text color="textHead" font="InterNumbers">
            {amount}
          </Text>
        ) : (
          amount
        )}
        {!!note && (
          <Text color="textHint" font="InterNumbers" style={styles.note} variant="body-s">
            {note}
          </Text>
        )}
      </View>
      {onPress && <Icon color="iconSecondary" Icon={ChevronRight} size={16} />}
    </Pressable>
  );
}

/**
 * The list's row as it is, plus what the list doesn't know: the balance being viewed and the
 * sector's key.
 */
type LiteBalanceCurrencyCellProps = LiteBalanceCurrencyRow & {
  field: BalanceViewType;
  /** Of its sector. */
  sector: string;
};

/**
 * Turns one currency of the list into a row. The amount, its equivalent and the locked part pass
 * through maybeHide, while the percentage stays visible when balances are hidden.
 */
export function LiteBalanceCurrencyCell(props: LiteBalanceCurrencyCellProps) {
  const { field, locked, percent, sector, ticker, value } = props;
  const navigation = useNavigation();
  const { maybeHide } = useBalanceHidden();
  // Needed for the icon alone, so the row doesn't wait for it: the ticker and the amounts are
  // shown meanwhile.
  const { data: currency } = useCurrencyMeta(ticker);
  const worth = useFormatEquivalent().equivalentText(value, ticker);
  // Either note may be missing. Falsy ones are dropped before joining, so no blank line is left,
  // and with neither the result is an empty string, for which ShareRow shows no second line.
  const notes = [
    worth && maybeHide(worth),
    hasBalance(locked) &&
      t('liteBalance.locked', { amount: maybeHide(formatAmount(locked, { currency: ticker })) }),
  ];
  // The field goes along to the details, so a row pressed in the main balance opens there and not
  // in the total.
  return (
    <ShareRow
      amount={maybeHide(formatAmount(value, { currency: ticker }))}
      color={liteBalanceChartColors()[sector] ?? 'iconSecondary'}
      note={notes.filter(Boolean).join('\n')}
      onPress={() => navigation.navigate('BalanceDetails', { ticker, type: field })}
      percent={percent}
      testID={`LiteBalance/${ticker}`}
      title={ticker}
    >
      <CurrencyIcon recyclingKey={ticker} size={32} url={currency?.image} />
    </ShareRow>
  );
}

/** The sectors that stand for one balance; all others share the last one. */
const SECTORS: Partial<Record<LiteBalanceTypeName, string>> = {
  main: '0',
  earnFixed: '1',
  earnFlex: '2',
};

type LiteBalanceTypeCellProps = {
  /** Absent while the exchange can't tell it. */
  share: LiteBalanceShare | undefined;
  /**
   * Picks the title, the sector's colour and whether the row leads somewhere.
   */
  type: LiteBalanceTypeName;
};

/**
 * Shows a balance type in the display currency. Without a share, a notice replaces the amount and
 * the percentage is passed on as undefined, so that an unknown balance isn't taken for an empty
 * one.
 */
export function LiteBalanceTypeCell({ share, type }: LiteBalanceTypeCellProps) {
  const navigation = useNavigation();
  const { maybeHide } = useBalanceHidden();
  const currency = useLiteDisplayCurrency();
  const money = { currency, currencyIsShown: true, exact: true };
  // Two decimals would hide real money in bitcoin: 0.001 BTC would read as 0.00.
  const prec = currency === CURRENCY_BTC ? 8 : 2;
  // Main is the one type with a screen of its own, so the other rows get no handler. Types missing
  // from SECTORS, such as spot, fall back to 'other' and take its grey-level theme colour,
  // matching the shared sector in the ring.
  return (
    <ShareRow
      amount={
        share ? (
          maybeHide(formatAmount(share.value, { ...money, prec }))
        ) : (
          <BalanceBotsUnavailable />
        )
      }
      color={liteBalanceChartColors()[SECTORS[type] ?? 'other'] ?? 'iconSecondary'}
      onPress={type === 'main' ? () => navigation.navigate('LiteBalanceMain') : undefined}
      percent={share?.percent}
      testID={`LiteBalance/${type}`}
      title={t(`liteBalance.type.${type}`)}
    />
  );
}

/**
 * The height is a minimum, since a note may add two lines. The names keep at least 88 in width,
 * and it is the amounts that shrink when space runs out.
 */
const styles = Styles.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.m,
    minHeight: 56,
    paddingVertical: SPACE.s,
  },
  names: { flex: 1, gap: SPACE.xxs, minWidth: 88 },
  share: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
  dot: { borderRadius: RADIUS.pill, height: 8, width: 8 },
  note: { textAlign: 'right' },
  amounts: { alignItems: 'flex-end', flexShrink: 1, gap: SPACE.xxs },
});
