// The sheets that ask before a fixed plan is closed early.

import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { type ModalProps, RowSimple, SPACE, Styles } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import { useExchangeTime } from '#/shared/time/useExchangeTime';
import type {
  EarnFixedClosePreview,
  EarnFixedInvestment,
} from '../../core/api/earnFixedInvestments';
import { earnRewardCurrencySettingsQuery } from '../../core/api/earnRewardCurrency';
import { earnFixedEarlyInterest } from '../../core/earnFixedDates';
import { earnRewardCurrencyForPlan } from '../../core/earnRewardCurrency';
import { earnPeriodFormat } from '../../utils/earnFormat';
import { EarnCloseSheet, EarnFigureRow } from '../EarnPlanHead';
import { EarnFixedEarlyClosureAlert, EarnFixedPeriodicCloseAlert } from './closeAlerts';

/**
 * Asks before a plan without periodic interest is closed. It sends nothing itself: the remaining
 * modal props go to the sheet, and the caller closes the plan after the answer.
 */
export function EarnFixedClosePlanModal({ payload, ...answers }: ModalProps<EarnFixedInvestment>) {
  const { amount, interestAmount, openedAt, planId, ticker } = payload;
  const { data: settings } = useQuery(earnRewardCurrencySettingsQuery());
  // `settings` is undefined until the query answers, and is passed on as such; the result is read
  // without a check, so this function has to return an object in that case too.
  const reward = earnRewardCurrencyForPlan(settings, planId, ticker);
  // The interest that stays with the user if the plan is closed now, worked out on the device from
  // the investment and the exchange's time.
  const kept = earnFixedEarlyInterest(payload, useExchangeTime({ anchor: openedAt }));
  // What is lost is the interest at term less what is kept: 12 at term with 3 kept shows 9.
  // Decimal is used because the amounts come as strings and plain numbers would bring rounding
  // errors. The reward currency gets a row just when it differs from the plan's.
  return (
    <EarnCloseSheet
      {...answers}
      testID="EarnFixedClosePlanModal"
      title={t('earn.fixed.close.title')}
    >
      <View style={styles.rows}>
        <EarnFigureRow text={formatMoney(amount, ticker)} title={t('earn.fixed.close.deposit')} />
        <RowSimple text={formatMoney(kept, ticker)} title={t('earn.fixed.close.kept')} />
        <RowSimple
          text={formatMoney(new Decimal(interestAmount).minus(new Decimal(kept)), ticker)}
          title={t('earn.fixed.close.lost')}
        />
        {reward.ticker !== ticker && (
          <RowSimple text={reward.ticker} title={t('earn.rewardCurrency.title')} />
        )}
      </View>
      <EarnFixedEarlyClosureAlert />
    </EarnCloseSheet>
  );
}

/**
 * Amounts are decimal strings. A missing or empty bonus hides its row, but the string "0" is
 * truthy and would show one.
 */
type SimplePayload = {
  bonusAmount?: string;
  interestAmount: string;
  /** In which interest is paid; `ticker` is that of the plan and of the amounts. */
  rewardTicker?: string;
  ticker: string;
};

/** For callers that know only what the whole term would have earned. */
export function EarnFixedClosePlanSimpleModal({ payload, ...answers }: ModalProps<SimplePayload>) {
  // No opening time or checkpoints are known here, so the sheet names the interest at term and
  // doesn't split it into kept and lost.
  const { bonusAmount, interestAmount, rewardTicker, ticker } = payload;
  return (
    <EarnCloseSheet
      {...answers}
      testID="EarnFixedClosePlanSimpleModal"
      title={t('earn.fixed.close.title')}
    >
      <View style={styles.rows}>
        <RowSimple
          text={formatMoney(interestAmount, ticker)}
          title={t('earn.fixed.close.atTerm')}
        />
        {bonusAmount && (
          <RowSimple text={formatMoney(bonusAmount, ticker)} title={t('earn.fixed.close.bonus')} />
        )}
        {rewardTicker && rewardTicker !== ticker && (
          <RowSimple text={rewardTicker} title={t('earn.rewardCurrency.title')} />
        )}
      </View>
      <EarnFixedEarlyClosureAlert />
    </EarnCloseSheet>
  );
}

/**
 * The preview's type has no need to name a currency, so the ticker is joined to it here; all
 * amounts in the sheet are formatted with it.
 */
type PeriodicPayload = {
  period: number;
  preview: EarnFixedClosePreview & { ticker: string };
  source: string;
};

/**
 * The figures come ready from the preview and aren't computed here, apart from the sign of the
 * fee. A row whose figure is absent is left out, but the returned amount is always shown.
 */
export function EarnFixedPeriodicCloseModal({ payload, ...answers }: ModalProps<PeriodicPayload>) {
  const { amount, amountReturned, feeAmount, feeReason, ticker, ...payouts } = payload.preview;
  // Tests for null or undefined, so a count of 0 still shows the paid row and the explaining text.
  // With 2 payouts made of 6, the row's title gets 2 as `paid` and 6 as `total`.
  const hasPayouts = payouts.payoutsCount != null;
  // The fee arrives as a positive amount and is negated for display, so 5 reads as -5 between the
  // deposit and what is returned. A fee of zero is not null and keeps its row.
  return (
    <EarnCloseSheet
      {...answers}
      testID="EarnFixedPeriodicCloseModal"
      text={
        hasPayouts
          ? t('earn.periodic.close.text', { period: earnPeriodFormat(payload.period) })
          : undefined
      }
      title={t('earn.fixed.close.title')}
    >
      <View style={styles.rows}>
        {hasPayouts && (
          <RowSimple
            text={formatMoney(payouts.totalPaid, ticker)}
            title={t('earn.periodic.close.paid', {
              paid: payouts.paidCount,
              total: payouts.payoutsCount,
            })}
          />
        )}
        {amount != null && (
          <RowSimple
            text={formatMoney(amount, ticker)}
            title={t('earn.v2.activePlan.depositAmount')}
          />
        )}
        {feeAmount != null && (
          <RowSimple
            text={formatMoney(new Decimal(feeAmount).neg(), ticker)}
            title={t('earn.periodic.terms.fee.title')}
          />
        )}
        <EarnFigureRow
          testID="Earn/close/returned"
          text={formatMoney(amountReturned, ticker)}
          title={t('earn.periodic.close.returned')}
        />
      </View>
      <EarnFixedPeriodicCloseAlert feeReason={feeReason} />
    </EarnCloseSheet>
  );
}

/**
 * Shared by the three sheets, so their rows keep the same distance from the title and the alert.
 */
const styles = Styles.create({ rows: { marginVertical: SPACE.s } });
