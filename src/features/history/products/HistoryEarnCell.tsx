/*
 * Draws the two-line cell that history lists share, and a version of it for flexible earn
 * investments. The general cell takes texts that are already formatted and decides only on layout,
 * on hiding the amount and on whether it can be pressed. The flexible version turns an investment
 * into those texts and hands the whole investment to its press handler.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { EarnFlexInvestment } from '#/features/earn/core/api/earnFlexInvestments';
import { EarnFlexInvestmentStatus } from '#/shared/api/core/enums/earnEnums';
import { OwnAmount } from '#/shared/currency/balance/OwnAmount';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  type Color,
  Pressable,
  type PressableProps,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormatWithMask } from '#/shared/time/dateFormat';

type HistoryEarnCellProps = Pick<PressableProps, 'onPress' | 'style' | 'testID'> & {
  /** Hidden with the balances. */
  amount?: string;
  /** Stands in the amount's place. */
  title?: string;
  date: ReactNode;
  text: ReactNode;
  status: string;
  statusColor?: Color;
};

/** A plan, a loan, a purchase or a payment in two lines. */
export function HistoryEarnCell(props: HistoryEarnCellProps) {
  // What is left in `pressable` is the press handler and the test id, which go to the `Pressable`
  // unchanged.
  const { amount, date, status, statusColor, style, text, title, ...pressable } = props;
  const styles = useStyles(sheet);
  // Without a press handler the cell is disabled and loses its button role, so a screen reader
  // does not announce a button that does nothing. A title replaces the amount unless it is null or
  // undefined, and unlike the amount it is not wrapped in `OwnAmount`.
  return (
    <Pressable
      {...pressable}
      accessibilityRole={pressable.onPress ? 'button' : undefined}
      disabled={!pressable.onPress}
      style={[styles.cell, style]}
    >
      <View style={styles.line}>
        <Text color="textHead" font="InterMedium" style={styles.start} variant="body-l">
          {title ?? <OwnAmount>{amount}</OwnAmount>}
        </Text>
        <Text color="textHead" font="InterMedium" style={styles.end} variant="body-l">
          {date}
        </Text>
      </View>
      <View style={styles.line}>
        <Text style={styles.start} variant="body-s">
          {text}
        </Text>
        <Text color={statusColor} style={styles.end} variant="body-s">
          {status}
        </Text>
      </View>
    </Pressable>
  );
}

/**
 * A status that is not listed gives undefined, and the cell then passes no colour to its text.
 */
const HISTORY_EARN_FLEX_COLORS: Partial<Record<EarnFlexInvestmentStatus, Color>> = {
  [EarnFlexInvestmentStatus.Active]: 'accentBlue',
  [EarnFlexInvestmentStatus.Closed]: 'buttonBuy',
};

type HistoryEarnFlexCellProps = Pick<PressableProps, 'style'> & {
  investment: EarnFlexInvestment;
  onPress: (investment: EarnFlexInvestment) => void;
};

/**
 * The invested amount is passed on as it is, since the cell wraps it in `OwnAmount`. The earned
 * amount sits inside a sentence, so it has to go through `maybeHide` here. Earnings of "0.00"
 * become the number 0 and show as "--", as does a value that is not a number; "1.5" is formatted
 * with its ticker.
 */
export function HistoryEarnFlexCell({ investment, onPress, style }: HistoryEarnFlexCellProps) {
  const { maybeHide } = useBalanceHidden();
  const { earned, id, investedAmount, lastDeposit, status, ticker } = investment;
  return (
    <HistoryEarnCell
      amount={formatMoney(investedAmount, ticker)}
      date={dateFormatWithMask(dateFromSeconds(lastDeposit), { mask: 'DD.MM.YYYY HH:mm' })}
      onPress={() => onPress(investment)}
      status={t(`history.earn.v2.investmentStatus.${status}`)}
      statusColor={HISTORY_EARN_FLEX_COLORS[status]}
      style={style}
      testID={`HistoryEarnCell/${id}`}
      text={t('history.earn.v3.flex.earned', {
        amount: Number(earned) ? maybeHide(formatMoney(earned, ticker)) : '--',
      })}
    />
  );
}

/**
 * Both ends of a line can shrink and neither takes more than three quarters of the width, so a
 * long text on one side leaves room for the other.
 */
const sheet = Styles.create(({ theme }) => ({
  cell: {
    borderBottomColor: theme.color.border,
    borderBottomWidth: 1,
    gap: SPACE.xs,
    paddingVertical: SPACE.m,
  },
  line: { flexDirection: 'row', gap: SPACE.l, justifyContent: 'space-between' },
  start: { flexShrink: 1, maxWidth: '75%' },
  end: { flexShrink: 1, maxWidth: '75%', textAlign: 'right' },
}));
