/*
 * Renders two views of one periodic plan: a set of figure rows that ends with the early unlock
 * fee, and a collapsible list of the single payouts. The data come in as props and nothing is
 * fetched or stored here. The fee row needs just the fee fields, so it can also stand alone,
 * outside the set. Money in the figure and payout rows passes through the balance hiding hooks
 * before display, while counts, percentages and dates are shown as they are.
 */
import { Decimal } from '#/shared/other/decimal';
import { dayFormat } from '#/shared/time/dateFormat';
// The terms and the schedule of a plan that pays its interest in instalments.

import type { StyleProp, ViewStyle } from 'react-native';
import { EarnFixedPeriodicPayoutStatus } from '#/shared/api/core/enums/earnEnums';
import {
  type Maskable,
  useBalanceHidden,
  useBalanceMask,
} from '#/shared/currency/balance/useBalanceHidden';
import {
  Accordion,
  BadgeCritical,
  BadgeDefault,
  BadgeSimple,
  BadgeSuccess,
  type Color,
  pressIndicationNone,
  Row,
  RowSimple,
  Styles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING, formatNumber } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import type { EarnFixedPayout, EarnFixedPeriodic } from '../../core/api/earnFixedInvestments';
import type { EarnPeriodicFee } from '../../core/api/earnFixedPlans';

type MultilineProps = { subText: string; subTextColor?: Color; text: string; title: string };

/**
 * The end column stacks two texts, which needs styles.column. Without a subTextColor the smaller
 * line falls back to the ordinary text colour.
 */
export function EarnPeriodicRowMultiline({ subText, subTextColor, text, title }: MultilineProps) {
  return (
    <Row>
      <Row.Item position="start">
        <Row.Title>{title}</Row.Title>
      </Row.Item>
      <Row.Item position="end" style={styles.column}>
        <Row.Text>{text}</Row.Text>
        <Row.Text color={subTextColor ?? 'text'} variant="body-s">
          {subText}
        </Row.Text>
      </Row.Item>
    </Row>
  );
}

/**
 * Generic so that the fee row can ask for the fee fields alone, while the full set of rows asks
 * for the whole periodic record and hands that same record on to the fee row.
 */
type Terms<Periodic> = { periodic: Periodic; ticker: string };

export function EarnFixedPeriodicFeeRow({
  isMaskable,
  periodic,
  ticker,
}: Maskable & Terms<EarnPeriodicFee>) {
  // Must run before the early returns below, because React needs the same hooks in the same order
  // on each render.
  const mask = useBalanceMask({ isMaskable });
  const { earlyUnlockFeeAmount, earlyUnlockFeePercent, feeApplicable, feeEndsAt } = periodic;
  const title = t('earn.periodic.terms.fee.title');
  // The comparison is strict, so a feeApplicable that is null or undefined doesn't count as "no
  // fee" and the decision moves on to the percentage. A percentage of 0 or 0.00 gives the same
  // "not applicable" row as an explicit false.
  if (feeApplicable === false || new Decimal(earlyUnlockFeePercent).isZero()) {
    return <RowSimple text={t('earn.periodic.details.feeNotApplicable')} title={title} />;
  }
  // One known figure is enough to print the pair. The missing mark replaces the whole text just
  // when both the percentage and the amount are absent.
  const isTold = earlyUnlockFeePercent != null || earlyUnlockFeeAmount != null;
  // Masks the money alone: in the joined text the percentage stays readable when the amount is
  // hidden.
  const amount = mask(formatMoney(earlyUnlockFeeAmount, ticker));
  const text = isTold ? `${formatPercent(earlyUnlockFeePercent)} / ${amount}` : FORMAT_MISSING;
  // Without an end date there is nothing to put on a second line, so the plain single-line row is
  // used. With one, the date until which the fee applies appears below in orange.
  if (feeEndsAt == null) return <RowSimple text={text} title={title} />;
  return (
    <EarnPeriodicRowMultiline
      subText={t('earn.periodic.terms.fee.until', { date: dayFormat(feeEndsAt) })}
      subTextColor="accentOrange"
      text={text}
      title={title}
    />
  );
}

export function EarnFixedPeriodicRows({ periodic, ticker }: Terms<EarnFixedPeriodic>) {
  const { maybeHide } = useBalanceHidden();
  // With paidCount 3 and payoutsCount 12, the first row shows 12 and the second is given paid 3
  // and total 12.
  const { paidCount, payoutsCount, totalPaid } = periodic;
  return (
    <>
      <RowSimple text={formatNumber(payoutsCount)} title={t('earn.periodic.terms.payoutsCount')} />
      <RowSimple
        text={t('earn.periodic.details.receivedValue', { paid: paidCount, total: payoutsCount })}
        title={t('earn.periodic.details.received')}
      />
      <RowSimple
        text={maybeHide(formatMoney(totalPaid, ticker))}
        title={t('earn.periodic.details.totalPaid')}
      />
      <EarnFixedPeriodicFeeRow isMaskable periodic={periodic} ticker={ticker} />
    </>
  );
}

/**
 * A Pending payout is labelled as upcoming. A status outside the three cases gives no badge, and
 * the row still shows its date and amount.
 */
function EarnFixedPayoutBadge({ status }: { status: EarnFixedPeriodicPayoutStatus }) {
  switch (status) {
    case EarnFixedPeriodicPayoutStatus.Cancelled:
      return (
        <BadgeSimple Badge={BadgeCritical} text={t('earn.periodic.payout.status.cancelled')} />
      );
    case EarnFixedPeriodicPayoutStatus.Paid:
      return <BadgeSimple Badge={BadgeSuccess} text={t('earn.periodic.payout.status.paid')} />;
    case EarnFixedPeriodicPayoutStatus.Pending:
      return <BadgeSimple Badge={BadgeDefault} text={t('earn.periodic.payout.status.upcoming')} />;
    default:
      return null;
  }
}

function EarnFixedPayoutRow({ payout, ticker }: { payout: EarnFixedPayout; ticker: string }) {
  const { maybeHide } = useBalanceHidden();
  const { amount, paidAmount, paidTicker, scheduledAt, status } = payout;
  // A paid payout shows what was really paid, in the currency it was paid in, which may differ
  // from the plan's. For a plan in BTC, a Paid payout with paidAmount 10 and paidTicker ETH is
  // formatted as 10 ETH, and without a paidTicker as 10 BTC. In any other status, or when
  // paidAmount is missing, the scheduled amount is shown in the plan's currency.
  const text =
    status === EarnFixedPeriodicPayoutStatus.Paid && paidAmount
      ? formatMoney(paidAmount, paidTicker ?? ticker)
      : formatMoney(amount, ticker);
  return (
    <Row style={styles.flush}>
      <Row.Item position="start">
        <Row.Title variant="body-s">{dateFormatSeconds(scheduledAt)}</Row.Title>
      </Row.Item>
      <Row.Content>
        <EarnFixedPayoutBadge status={status} />
        <Row.Text variant="body-s">{maybeHide(text)}</Row.Text>
      </Row.Content>
    </Row>
  );
}

type Payouts = { payouts: EarnFixedPayout[]; ticker: string };

type PayoutListProps = Payouts & { backgroundColor?: Color; style?: StyleProp<ViewStyle> };

/**
 * Whatever isn't payouts or ticker goes on to the container, so a caller can set its background
 * and style. Each payout's number is its React key and must be unique within the list.
 */
export function EarnFixedPayoutList({ payouts, ticker, ...container }: PayoutListProps) {
  return (
    <Row.Container {...container}>
      {payouts.map((payout) => (
        <EarnFixedPayoutRow key={payout.number} payout={payout} ticker={ticker} />
      ))}
    </Row.Container>
  );
}

/**
 * Takes its props whole and spreads them into the list, then fixes the list's background itself.
 * The accordion around it is transparent, so that the two don't share one fill.
 */
export function EarnFixedPayoutSchedule(payouts: Payouts) {
  return (
    <Accordion
      pressIndication={pressIndicationNone}
      size="l"
      style={styles.schedule}
      testID="Earn/payoutSchedule"
    >
      <Accordion.Header>
        <Accordion.Title variant="body-l">{t('earn.periodic.details.schedule')}</Accordion.Title>
      </Accordion.Header>
      <Accordion.Content>
        <EarnFixedPayoutList {...payouts} backgroundColor="bg" />
      </Accordion.Content>
    </Accordion>
  );
}

const styles = Styles.create({
  column: { flexDirection: 'column' },
  flush: { paddingHorizontal: 0 },
  schedule: { backgroundColor: 'transparent', paddingHorizontal: 0 },
});
