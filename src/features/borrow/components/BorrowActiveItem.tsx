/*
 * Draws a running loan as a card: the debt at the head, rows of details under it and a button to
 * repay. The details are first gathered as pairs of label and text and then drawn in one loop, so
 * an optional row needs no markup of its own. Amounts of the loan pass through the balance mask on
 * the way. A press on the card or on its button hands the loan to the parent, which decides where
 * to go.
 */
import { View } from 'react-native';
import { hasBalance } from '#/shared/currency/balance/balanceAmount';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  ButtonSecondary,
  ButtonSimple,
  CurrencyIcon,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import type { BorrowActive } from '../core/api/borrowActive';
import { borrowDebtFormat } from '../core/borrowFigures';

type BorrowActiveItemProps = { borrow: BorrowActive; onPress: (borrow: BorrowActive) => void };

/** The card of one running loan. It keeps clear of the screen's sides itself. */
export function BorrowActiveItem({ borrow, onPress }: BorrowActiveItemProps) {
  const styles = useStyles(sheet);
  const { maybeHide } = useBalanceHidden();
  const { amount, asset, liqPrice, openAt, unrealizedFunding } = borrow;
  // Needed for the icon alone. The name comes from the loan itself, so the card is readable before
  // the currency's data is there.
  const { data: currency } = useCurrencyMeta(asset);
  // Three rows, or four when there is a liquidation price to show. That price and the opening date
  // skip maybeHide, so they stay visible while balances are hidden. The label serves as the React
  // key below, so no two rows may share one.
  const rows = [
    [t('borrow.details.borrowed'), maybeHide(formatMoney(amount, asset))],
    [t('borrow.details.funding'), maybeHide(formatMoney(unrealizedFunding, asset))],
    ...(hasBalance(liqPrice)
      ? [[t('borrow.details.liqPrice'), formatMoney(liqPrice, CURRENCY_STABLE)]]
      : []),
    [t('borrow.details.openAt'), dateFormatSeconds(openAt)],
  ];
  // Shared by the card and the button, so both lead to the same place with the same loan.
  const open = () => onPress(borrow);
  // A line is ruled under each row but the last: of four rows, those with index 0 to 2 get one.
  // The test counts the rows actually built, so it holds with or without the liquidation price.
  return (
    // The button inside does the same, and is what a screen reader finds.
    <Pressable
      accessibilityRole="none"
      focusable={false}
      onPress={open}
      style={styles.card}
      testID={`BorrowActiveItem-${asset}`}
    >
      <View style={styles.header}>
        <CurrencyIcon recyclingKey={asset} size={32} url={currency?.image} />
        <Text variant="h4">{asset}</Text>
        <Text numberOfLines={1} style={styles.value} variant="h4">
          {maybeHide(borrowDebtFormat(borrow))}
        </Text>
      </View>
      {rows.map(([label, value], index) => (
        <View key={label} style={[styles.row, index < rows.length - 1 && styles.ruled]}>
          <Text variant="body-s">{label}</Text>
          <Text color="textHead" numberOfLines={1} style={styles.value} variant="body-s">
            {value}
          </Text>
        </View>
      ))}
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={open}
        size="m"
        style={styles.button}
        text={t('borrow.active.repay')}
      />
    </Pressable>
  );
}

/**
 * The insets become side margins, which is why a parent list shouldn't add its own. The card's top
 * padding is zero because the header brings it, and paddingTop overrides the general padding.
 * Tabular digits keep a figure from shifting as it changes.
 */
const sheet = Styles.create(({ insets, theme }) => ({
  card: {
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    marginBottom: SPACE.s,
    marginLeft: insets.left,
    marginRight: insets.right,
    padding: SPACE.l,
    paddingTop: 0,
  },
  header: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.s,
    paddingBottom: SPACE.s,
    paddingTop: SPACE.l,
  },
  row: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s, height: 35 },
  ruled: { borderBottomColor: theme.color.border, borderBottomWidth: 1 },
  value: { flex: 1, fontVariant: ['tabular-nums'], textAlign: 'right' },
  button: { marginTop: SPACE.l },
}));
