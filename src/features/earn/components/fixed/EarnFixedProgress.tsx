/*
 * Draws a bar for the elapsed part of a fixed plan's term, with the opening and closing days below
 * it. Both the bar and the end day derive from the investment.
 */
import { View } from 'react-native';
import { ProgressBar, SPACE, Styles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { dateToSeconds } from '#/shared/time/date';
import { dayFormat } from '#/shared/time/dateFormat';
import { useExchangeTime } from '#/shared/time/useExchangeTime';
import type { EarnFixedInvestment } from '../../core/api/earnFixedInvestments';
import { earnFixedProgress, lendingPlanPaymentDate } from '../../core/earnFixedDates';

/** How much of a plan's term has passed. */
export function EarnFixedProgress({ investment }: { investment: EarnFixedInvestment }) {
  const now = useExchangeTime({ anchor: undefined });
  // Without an opening time there is no start to measure from. The check stands after the hook,
  // since hooks have to run on every render.
  if (investment.openedAt == null) return null;
  // Turned from a Date into seconds, the unit `openedAt` has, so both days go through the same
  // formatter.
  const end = dateToSeconds(lendingPlanPaymentDate(investment));
  return (
    <ProgressBar.Container>
      <ProgressBar
        accessibilityLabel={t('earn.v2.activePlan.term')}
        progress={earnFixedProgress(investment, now)}
      />
      <View style={styles.dates}>
        <ProgressBar.Text color="textHint" variant="body-s">
          {t('earn.v2.activePlan.openedOn', { date: dayFormat(investment.openedAt) })}
        </ProgressBar.Text>
        <ProgressBar.Text color="textHint" variant="body-s">
          {t('earn.v2.activePlan.endsOn', { date: dayFormat(end) })}
        </ProgressBar.Text>
      </View>
    </ProgressBar.Container>
  );
}

const styles = Styles.create({
  dates: { flexDirection: 'row', gap: SPACE.m, justifyContent: 'space-between' },
});
