// What the screens of the history's records are made of. Ids and addresses use `HistoryRowCopy`.
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { OwnAmount } from '#/shared/currency/balance/OwnAmount';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import {
  CurrencyIcon,
  RADIUS,
  RowSimple,
  SHADOW_S,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { TimeUnit } from '#/shared/time/TimeUnit';

/**
 * Head of a record's screen: the currency's icon and names, with room for a badge.
 */
type CurrencySectionProps = {
  /** Absent while it loads. */
  currency?: CurrencyMeta;
  /** The status badge. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/**
 * Draws the same layout with or without a currency. While it is absent, ticker and name are blank
 * and the icon gets no address, so the badge needn't wait for it.
 */
export function HistoryDetailsCurrencySection({ children, currency, style }: CurrencySectionProps) {
  return (
    <View style={[styles.currency, style]}>
      <CurrencyIcon size={48} url={currency?.image} />
      <View style={styles.names}>
        <Text color="textHead" variant="h4-marketing">
          {currency?.ticker ?? ''}
        </Text>
        <Text variant="body-s">{currency?.name ?? ''}</Text>
      </View>
      {children}
    </View>
  );
}

type AmountSectionProps = {
  title: string;
  amount: string;
  /**
   * Left out altogether when undefined, so no blank line remains under the amount.
   */
  equivalent?: string;
  style?: StyleProp<ViewStyle>;
};

/**
 * Both figures go through `OwnAmount`. A figure put straight into `Text` would stay readable when
 * balances are hidden.
 */
export function HistoryDetailsAmountSection(props: AmountSectionProps) {
  const { amount, equivalent, style, title } = props;
  return (
    <View style={[useStyles(sheet).amount, style]}>
      <Text style={styles.centred} variant="body-s">
        {title}
      </Text>
      <Text color="textHead" style={styles.centred} testID="HistoryDetailsAmount" variant="h2">
        <OwnAmount>{amount}</OwnAmount>
      </Text>
      {equivalent !== undefined && (
        <Text style={styles.centred} variant="body-s">
          <OwnAmount>{equivalent}</OwnAmount>
        </Text>
      )}
    </View>
  );
}

/** When something happened, to the second; nothing when it hasn't. */
export function HistoryDetailsDateRow(props: { title: string; seconds?: number | null }) {
  const { seconds, title } = props;
  // Null, undefined and 0 all count as not having happened, so a caller can pass the field without
  // a check.
  if (!seconds) return null;
  return <RowSimple text={dateFormatSeconds(seconds, { unit: TimeUnit.Second })} title={title} />;
}

/**
 * `names` takes the space between icon and badge, and `minWidth: 0` lets it shrink below the width
 * of a long name.
 */
const styles = Styles.create({
  currency: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  names: { flex: 1, minWidth: 0 },
  centred: { textAlign: 'center' },
});

/**
 * Apart from `styles` because only the card depends on the theme.
 */
const sheet = Styles.create(({ theme }) => ({
  amount: {
    ...SHADOW_S,
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    gap: SPACE.xs,
    paddingHorizontal: SPACE.l,
    paddingVertical: SPACE.xl,
  },
}));
