/*
 * Draws the rows of payment lists: the date row with its day's sum, the payment itself and the
 * message for no payments. Amounts pass through one hook that hides them when the user wishes, so
 * any new text with an amount should use it too. A payment's row adds a short remark on its
 * status, refund or cashback, of which at most one is shown.
 */
import CircleX from 'lucide-react-native/icons/circle-x';
import Clock from 'lucide-react-native/icons/clock';
import Gift from 'lucide-react-native/icons/gift';
import Undo from 'lucide-react-native/icons/undo-2';
import { View, type ViewProps } from 'react-native';
import { CryptoCardTransactionStatus } from '#/shared/api/core/enums/cryptoCardEnums';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  Icon,
  type IconDrawing,
  Pressable,
  ResultSimple,
  SPACE,
  Styles,
  Text,
  type ThemeColorName,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormatWithMask } from '#/shared/time/dateFormat';
import {
  CryptoCardTransactionCategoryIcon,
  cryptoCardTransactionCategoryName,
} from '../components/cryptoCardCategories';
import type { CryptoCardTransactionRecord } from '../core/api/cryptoCardTransactions';
import {
  cryptoCardTransactionAmountFormat,
  cryptoCardTransactionAmountTotal,
  cryptoCardTransactionIsCancelled,
} from '../core/cryptoCardTransactionRules';
import type { CryptoCardTransactionDateEntry } from './transactionList';

type Styled = Pick<ViewProps, 'style'>;

/**
 * The pending text lives under another group of translation keys than the other statuses, hence
 * the two templates.
 */
export function cryptoCardTransactionStatusText(status: string): string {
  return status === CryptoCardTransactionStatus.Pending
    ? t(`cryptoCard.v2.transaction.status.${status}`)
    : t(`cryptoCard.transaction.status.${status}`);
}

/** Writes an amount of the account, unless the user hides them. */
export function useCryptoCardAmountText(currency?: string): (amount?: string) => string {
  const { maybeHide } = useBalanceHidden();
  // The amount is formatted with its currency first, and the finished text is then handed over for
  // hiding.
  return (amount) => maybeHide(cryptoCardTransactionAmountFormat({ amount, currency }));
}

/**
 * `account.amount` is the day's sum made by `cryptoCardTransactionListMake`, not the amount of a
 * single payment.
 */
export function CryptoCardTransactionCellDate({
  data: { account, createdAt },
  style,
}: Styled & { data: CryptoCardTransactionDateEntry }) {
  const amountText = useCryptoCardAmountText(account.currency);
  return (
    <View style={[styles.date, style]} testID="CryptoCardTransactionDate">
      <Text variant="body-l">
        {dateFormatWithMask(dateFromSeconds(createdAt), { mask: 'DD.MM' })}
      </Text>
      <Text color="textHead" font="InterMedium" testID="DayTotal" variant="body-l">
        {amountText(account.amount)}
      </Text>
    </View>
  );
}

/**
 * `color` applies to both the icon and the text.
 */
type Remark = {
  color: ThemeColorName;
  Icon: IconDrawing;
  /** What the icon tells, where the text doesn't. */
  iconText?: string;
  text: string;
};

/** What became of a payment; a plain settled one needs no word. */
function useRemark(transaction: CryptoCardTransactionRecord): Remark | undefined {
  const { account, cashback, refund, status } = transaction;
  const amountText = useCryptoCardAmountText(account.currency);
  // Status comes before refund and cashback, so a payment that hasn't succeeded shows neither.
  // Cancelled ones get a red cross, and the rest, such as pending ones, a clock.
  if (status !== CryptoCardTransactionStatus.Success) {
    const text = cryptoCardTransactionStatusText(status);
    return cryptoCardTransactionIsCancelled(transaction)
      ? { color: 'accentRed', Icon: CircleX, text }
      : { color: 'text', Icon: Clock, text };
  }
  // Comes before cashback, so a payment with both shows the refund alone.
  if (refund) {
    const text = t('cryptoCard.transaction.refunded', { amount: amountText(refund.amount) });
    return { color: 'accentBlue', Icon: Undo, text };
  }
  if (cashback) {
    // The text is a bare amount here, so the icon carries the word for those who have the screen
    // read out.
    const iconText = t('cryptoCard.transactionDetails.cashback.title');
    return { color: 'accentGreen', Icon: Gift, iconText, text: amountText(cashback.amount) };
  }
  return undefined;
}

/**
 * `disabled` keeps the row visible but stops a press from opening the details.
 */
type CellProps = {
  data: CryptoCardTransactionRecord;
  disabled?: boolean;
  /** Where no date row stands above it. */
  withDate?: boolean;
};

export function CryptoCardTransactionCell({ data, disabled, withDate }: CellProps) {
  const navigation = useNavigation();
  // Uses the payment's own currency, so rows of different accounts can stand in one list.
  const amountText = useCryptoCardAmountText(data.account.currency);
  const remark = useRemark(data);
  const isCancelled = cryptoCardTransactionIsCancelled(data);
  // A payment of 9 March at 12:05 reads "12:05" under a date row and "9 Mar, 12:05" with
  // `withDate`. In the latter case the category's name is left out of the line below.
  const moment = dateFormatWithMask(dateFromSeconds(data.createdAt), {
    mask: withDate ? 'D MMM, HH:mm' : 'HH:mm',
  });
  // Only the id goes to the details screen. The amount is `cryptoCardTransactionAmountTotal`,
  // while a day sums `cryptoCardTransactionAmountCharged`, so the rows needn't add up to their
  // day: a declined 90 is shown struck through and adds nothing. The merchant's name takes the
  // free width and is cut to one line, which leaves the amount whole.
  return (
    <Pressable
      accessibilityRole="button"
      disabled={disabled}
      onPress={() => navigation.navigate('CryptoCardTransactionDetails', { id: data.id })}
      style={styles.cell}
      testID="CryptoCardTransactionCell"
    >
      <CryptoCardTransactionCategoryIcon
        category={data.categoryLabel}
        size={20}
        style={styles.icon}
      />
      <View style={styles.fill}>
        <View style={styles.line}>
          <Text
            color="textHead"
            font="InterMedium"
            numberOfLines={1}
            style={styles.fill}
            variant="body-l"
          >
            {data.merchantName}
          </Text>
          <Text
            color={isCancelled ? 'text' : 'textHead'}
            style={isCancelled && styles.struck}
            variant="body-l"
          >
            {amountText(cryptoCardTransactionAmountTotal(data).amount)}
          </Text>
        </View>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.fill} variant="body-s">
            {withDate
              ? moment
              : `${moment} · ${cryptoCardTransactionCategoryName(data.categoryLabel)}`}
          </Text>
          {remark && (
            <>
              <Icon
                accessibilityLabel={remark.iconText}
                color={remark.color}
                Icon={remark.Icon}
                size={12}
              />
              <Text color={remark.color} variant="body-s">
                {remark.text}
              </Text>
            </>
          )}
        </View>
      </View>
    </Pressable>
  );
}

/**
 * Serves both the list and the statistics, so its text must fit a chosen period as well as an
 * account without payments.
 */
export function CryptoCardTransactionEmpty({ style }: Styled) {
  return (
    <ResultSimple
      style={style}
      testID="CryptoCardTransactionEmpty"
      text={t('cryptoCard.dashboard.transaction.empty.text')}
      title={t('cryptoCard.dashboard.transaction.empty.title')}
    />
  );
}

/**
 * A least height, not a fixed one: a row with larger text can grow beyond it, so a layout that
 * reserves this much per row may come out short.
 */
export const CRYPTO_CARD_TRANSACTION_CELL_HEIGHT = 60;

/**
 * `cell` takes its `minHeight` from the exported constant, so that the two can't drift apart.
 */
const styles = Styles.create({
  date: {
    alignItems: 'center',
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingBottom: SPACE.xs,
    paddingTop: SPACE.l,
  },
  cell: {
    flexDirection: 'row',
    gap: SPACE.m,
    minHeight: CRYPTO_CARD_TRANSACTION_CELL_HEIGHT,
    paddingTop: SPACE.s,
  },
  icon: { marginTop: SPACE.xs },
  fill: { flex: 1 },
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
  struck: { textDecorationLine: 'line-through' },
});
