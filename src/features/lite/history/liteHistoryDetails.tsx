// What the details of conversions and purchases have in common.

import { type StyleProp, View, type ViewStyle } from 'react-native';
import { HistoryAutoInvestStatus } from '#/features/history/products/core/historyAutoInvest';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import {
  BadgeCritical,
  BadgeSimple,
  BadgeSuccess,
  BadgeWarning,
  CurrencyIcon,
  HistoryRowCopy,
  Row,
  RowSimple,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import { dateFormatSeconds } from '#/shared/time/dateFormat';

/**
 * Significant digits, not decimals, so that small rates keep their precision: 1 / 98400 becomes
 * 0.0000101626, where six decimals would leave 0.00001.
 */
const RATE_DIGITS = 6;

/** "1 BTC = 98,400 USDT" both ways; nothing when a side is missing. */
export function liteHistoryRateTexts(
  give: { amount: string; ticker: string },
  receive: { amount: string; ticker: string },
): { rate?: string; inverseRate?: string } {
  const [given, received] = [new Decimal(give.amount), new Decimal(receive.amount)];
  // Each amount is a divisor in one of the two rates, so a zero on either side drops both.
  // LiteHistoryDetailsTable leaves out the rows of rates it doesn't get.
  if (given.isZero() || received.isZero()) return {};
  const text = (one: string, price: Decimal, currency: string) => {
    const amount = price.toSignificantDigits(RATE_DIGITS);
    return `1 ${one} = ${formatMoney(amount, currency, { exact: true })}`;
  };
  // For 98400 USDT given and 1 BTC received, rate is the price of 1 USDT, 0.0000101626 BTC, and
  // inverseRate the price of 1 BTC, 98400 USDT. Swapping the two sides swaps the texts.
  return {
    inverseRate: text(receive.ticker, given.div(received), give.ticker),
    rate: text(give.ticker, received.div(given), receive.ticker),
  };
}

type LiteHistoryDetailsHeaderProps = {
  currency: CurrencyMeta | undefined;
  title: string;
  style?: StyleProp<ViewStyle>;
  children?: React.ReactNode;
};

/**
 * The texts take all the free width, which pushes children to the far end of the row. An undefined
 * currency still draws the header, with no picture address and no name under the title.
 */
export function LiteHistoryDetailsHeader(props: LiteHistoryDetailsHeaderProps) {
  const { children, currency, style, title } = props;
  return (
    <View style={[styles.header, style]}>
      <CurrencyIcon size={48} url={currency?.image} />
      <View style={styles.texts}>
        <Text.Heading variant="h4-marketing">{title}</Text.Heading>
        <Text variant="body-s">{currency?.name}</Text>
      </View>
      {children}
    </View>
  );
}

type LiteHistoryDetailsTableProps = {
  id: string;
  canCopyId?: boolean;
  give: string;
  rate?: string;
  inverseRate?: string;
  /** Seconds. */
  time: number;
  style?: StyleProp<ViewStyle>;
};

/**
 * Shows texts that are already formatted, apart from the time, which is formatted here from
 * seconds. The rows of the two rates are there only when their texts are.
 */
export function LiteHistoryDetailsTable(props: LiteHistoryDetailsTableProps) {
  const { canCopyId, give, id, inverseRate, rate, style, time } = props;
  // The name has to begin with a capital: JSX would take a lower-case one for a built-in element
  // instead of this variable.
  const RowId = canCopyId ? HistoryRowCopy : RowSimple;
  return (
    <Row.Container backgroundColor="bg" style={style} testID="LiteHistoryDetailsTable">
      <RowId text={id} title={t('history.convert.id')} />
      <RowSimple text={give} title={t('history.convert.give')} />
      {rate && <RowSimple text={rate} title={t('liteHistory.details.conversionRate')} />}
      {inverseRate && (
        <RowSimple text={inverseRate} title={t('convert.estimate.table.inverseRate')} />
      )}
      <RowSimple text={dateFormatSeconds(time)} title={t('liteHistory.details.tradeTime')} />
    </Row.Container>
  );
}

type LiteHistoryAutoBuyStatusBadgeProps = {
  status: HistoryAutoInvestStatus;
  style?: StyleProp<ViewStyle>;
};

/** A status that the app doesn't know isn't taken for a success. */
export function LiteHistoryAutoBuyStatusBadge(props: LiteHistoryAutoBuyStatusBadgeProps) {
  const { status, style } = props;
  // The table is built on each render, so its texts are translated at that time. A status it lacks
  // gives undefined, and then no badge is drawn at all.
  const known = {
    [HistoryAutoInvestStatus.Cancelled]: {
      Badge: BadgeCritical,
      text: t('cryptoCard.transaction.status.canceled'),
    },
    [HistoryAutoInvestStatus.Completed]: { Badge: BadgeSuccess, text: t('history.status.success') },
    [HistoryAutoInvestStatus.Pending]: { Badge: BadgeWarning, text: t('history.status.pending') },
  }[status];
  return known ? <BadgeSimple {...known} style={style} /> : null;
}

const styles = Styles.create({
  header: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, marginTop: SPACE.s },
  texts: { flex: 1 },
});
