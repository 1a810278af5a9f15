// What the screens of auto-invest and of bundles are made of.

import type { UseQueryResult } from '@tanstack/react-query';
import { View } from 'react-native';
import { apiErrorIsNotFound } from '#/shared/api/core/error/apiError';
import { isZeroBalance } from '#/shared/currency/balance/balanceAmount';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  BadgeLoss,
  BadgeProfit,
  BadgeSimple,
  ButtonRetry,
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateNotFound,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import type { InvestSummary } from '../core/api/autoInvestPlans';
import { investPnlFormat } from '../utils/autoInvestFormat';

/**
 * Only a percentage below zero gets the loss badge. Zero counts as profit, and so does a missing
 * value, because the comparison then gives undefined.
 */
export function InvestPercentBadge({ percent }: { percent: string | undefined }) {
  return (
    <BadgeSimple
      Badge={convertDecimal(percent)?.lt(0) ? BadgeLoss : BadgeProfit}
      style={{ alignSelf: 'center' }}
      text={formatPercent(percent, { sign: true })}
    />
  );
}

/**
 * `pnlPerc` is the exception among the three: it comes as a raw number in a string, since the
 * badge needs its sign to choose a colour and formats it itself.
 */
type InvestFiguresProps = { invested: string; pnl: string; pnlPerc: string | undefined };

/** What has gone in, beside what it has come to. The amounts are finished texts. */
export function InvestFigures({ invested, pnl, pnlPerc }: InvestFiguresProps) {
  // Hiding balances covers the two amounts; the percentage doesn't pass through `maybeHide`.
  const { maybeHide } = useBalanceHidden();
  return (
    <View style={styles.figures}>
      <View style={styles.figure}>
        <Text variant="body-s">{t('autoInvest.plans.invested')}</Text>
        <Text variant="h5">{maybeHide(invested)}</Text>
      </View>
      <View style={[styles.figure, { alignItems: 'flex-end' }]}>
        <Text variant="body-s">{t('autoInvest.plans.pnl')}</Text>
        <View style={styles.pnl}>
          <Text variant="h5">{maybeHide(pnl)}</Text>
          <InvestPercentBadge percent={pnlPerc} />
        </View>
      </View>
    </View>
  );
}

/** All plans of a product together; nothing until one of them has bought something. */
export function InvestSummaryHead({ query }: { query: UseQueryResult<InvestSummary> }) {
  const { maybeHide } = useBalanceHidden();
  const { data, isError, refetch } = query;
  // Needs an answer that says zero. While the query is loading or has failed without data, the
  // head stays, so that it can show its placeholder or the retry button.
  if (data && isZeroBalance(data.invested)) return null;
  // The lower row has a minimum height, so what lies beneath moves less when the figures arrive.
  // Retry is offered only without data: if a later refetch fails, the earlier figures stay in
  // view.
  return (
    <View style={styles.summary} testID="InvestSummary">
      <Text>{t('autoInvest.plans.totalInvested')}</Text>
      <Text variant="accent-l">
        {maybeHide(formatMoney(data?.invested, CURRENCY_STABLE, { prec: 2 }))}
      </Text>
      <View style={[styles.pnl, { justifyContent: 'flex-start', minHeight: 24 }]}>
        {data && (
          <>
            <Text>{t('autoInvest.plans.pnl')}</Text>
            <Text variant="h5">{maybeHide(investPnlFormat(data.pnl))}</Text>
            <InvestPercentBadge percent={data.pnlPerc} />
          </>
        )}
        {!data && isError && <ButtonRetry onPress={refetch} />}
      </View>
    </View>
  );
}

/**
 * Meant for the case that there is no data: the component doesn't look at `data` itself, so the
 * caller has to decide when to show it.
 */
type InvestAbsentProps = {
  /**
   * Used for failures other than a missing record, which has a title of its own.
   */
  failedTitle: string;
  /**
   * Just the two fields that are needed, so a query for any kind of record fits.
   */
  query: Pick<UseQueryResult, 'error' | 'refetch'>;
};

/** Stands for a screen whose record hasn't come: not yet, not at all, or there is none such. */
export function InvestAbsent({ failedTitle, query: { error, refetch } }: InvestAbsentProps) {
  // No error means still waiting, so this check comes first and the two below can rely on an
  // error.
  if (!error) return <ScreenStateLoading />;
  // A record that doesn't exist gets no retry, unlike the other failures.
  if (apiErrorIsNotFound(error)) return <ScreenStateNotFound title={t('autoInvest.notFound')} />;
  return <ScreenStateFailed onRetry={refetch} title={failedTitle} />;
}

/**
 * `pnl` serves both components: it aligns to the right beside the invested amount, and the summary
 * overrides that to start at the left. Its wrapping lets the badge drop below a long amount.
 */
const styles = Styles.create({
  figures: { flexDirection: 'row', gap: SPACE.m, justifyContent: 'space-between' },
  figure: { flexShrink: 1, gap: SPACE.xxs },
  pnl: {
    alignItems: 'center',
    columnGap: SPACE.s,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
  },
  summary: { gap: SPACE.xxs, paddingBottom: SPACE.l },
});
