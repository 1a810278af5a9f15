// A balance with its profit of today, and the profits of all standard periods.
import { View } from 'react-native';
import { BalanceHideButton } from '#/features/balance/components/BalanceHideButton';
import { BalanceViewType } from '#/features/balance/core/balanceView';
import { useCurrencyBalance } from '#/features/balance/core/useCurrencyBalance';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  BaseBone,
  BoneHeading,
  BoneText,
  colorFromChange,
  HTable,
  ModalInfo,
  type ModalProps,
  modalPresent,
  RADIUS,
  Skeleton,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { analyticsChangeFormat } from '../../core/analyticsFigures';
import { ANALYTICS_PERIOD_DAYS } from '../../core/analyticsPeriods';
import { type AnalyticsBalanceType, analyticsTotalPnlQuery } from '../../core/api/analyticsQueries';
import { analyticsCaptureShowPnlDetails } from '../../utils/analytics/analyticsCapture';
import { AnalyticsLoad } from '../analyticsSections';
import { AnalyticsPnLTableCell, useAnalyticsMoneyFormat } from './AnalyticsPnLTableCell';

/**
 * Today's profit as an amount with its percentage. The amount is masked while balances are hidden;
 * the percentage is formatted apart from it and the colour still follows the sign.
 */
function TodayPnl({ type }: { type: AnalyticsBalanceType }) {
  const moneyFormat = useAnalyticsMoneyFormat();
  // `isPending` ends with a failure too. There is no retry here: without data the line shows the
  // missing mark in the colour of a zero change.
  const { data, isPending } = useQuery(analyticsTotalPnlQuery({ type }));
  // The list starts with the one-day period, the same order that the details modal relies on for
  // its titles. An empty list gives `undefined` and is shown like missing data.
  const today = data?.[0];
  return (
    <View style={styles.today}>
      <Text>{t('analytics.header.today')}</Text>
      {isPending ? (
        <Skeleton>
          <BoneText style={styles.todayBone} />
        </Skeleton>
      ) : (
        <Text color={colorFromChange(Number(today?.pnl ?? 0))} testID="AnalyticsTodayPnl">
          {today
            ? `${moneyFormat(today.pnl, { sign: true })} (${analyticsChangeFormat(today.percent, today.pnl)})`
            : FORMAT_MISSING}
        </Text>
      )}
    </View>
  );
}

type AnalyticsPnLHeaderProps = {
  /** In the stable coin; nothing while it loads or can't be told. */
  balance: number | undefined;
  /**
   * Part of translation keys here and in the details modal, and the argument of the profit query,
   * so a new value needs its texts in both places.
   */
  type: AnalyticsBalanceType;
};

/**
 * The balance is passed in by the caller, whereas today's profit is fetched here by `TodayPnl`.
 * The two load apart, so each has its own skeleton and either can appear first.
 */
export function AnalyticsPnLHeader({ balance, type }: AnalyticsPnLHeaderProps) {
  const moneyFormat = useAnalyticsMoneyFormat();
  // Only the loading flag is taken from this hook, and it is the flag of the total balance
  // whatever `type` is. Once loading is over, an undefined `balance` goes to the money format
  // instead of leaving the skeleton up for good.
  const { isLoading } = useCurrencyBalance(BalanceViewType.Total, CURRENCY_STABLE);
  return (
    <View style={styles.header}>
      <View style={styles.title}>
        <Text.Heading variant="body">{t(`analytics.header.${type}`)}</Text.Heading>
        <BalanceHideButton testID="AnalyticsHide" />
      </View>
      {isLoading ? (
        <Skeleton>
          <BoneHeading style={styles.balanceBone} type="h2" />
        </Skeleton>
      ) : (
        <Text adjustsFontSizeToFit numberOfLines={1} testID="AnalyticsBalance" variant="h1">
          {moneyFormat(balance, { currencyIsShown: true })}
        </Text>
      )}
      <TodayPnl type={type} />
    </View>
  );
}

/**
 * The payload is the bare balance type. It selects the query, which takes the same argument as in
 * `TodayPnl`, and the hint below the table.
 */
function AnalyticsPnLDetailsModal({ onResolve, payload: type }: ModalProps<AnalyticsBalanceType>) {
  const query = useQuery(analyticsTotalPnlQuery({ type }));
  // Titles are matched to periods by position: row 0 gets the first entry of
  // ANALYTICS_PERIOD_DAYS, and so on. The table and the answer must therefore keep the same order,
  // or profits would stand under the wrong period. An entry of 1 reads as today, while 7 would go
  // into the text that counts days.
  const titleOf = (days: number | undefined) =>
    days === 1 ? t('analytics.period.Today') : t('analytics.details.days', { days });
  return (
    <ModalInfo
      contentContainerStyle={styles.details}
      onClose={onResolve}
      testID="AnalyticsPnLDetailsModal"
      title={t('analytics.total.header.pnl_button')}
    >
      <AnalyticsLoad bones={<BaseBone style={styles.detailsBone} />} query={query}>
        {(periods) => (
          <HTable>
            {periods.map(({ from, percent, pnl }, index) => (
              <AnalyticsPnLTableCell
                key={from}
                percentValue={percent}
                title={titleOf(ANALYTICS_PERIOD_DAYS[index])}
                value={pnl}
              />
            ))}
          </HTable>
        )}
      </AnalyticsLoad>
      <Text color="textHint" variant="body-s">
        {t(`analytics.section.pnl.${type}`)}
      </Text>
    </ModalInfo>
  );
}

/**
 * A plain function and not a hook, so it can be called from any press handler. It records the
 * event before opening the modal, and nothing waits for the modal to close.
 */
export function analyticsPnLDetailsPresent(tab: AnalyticsBalanceType): void {
  analyticsCaptureShowPnlDetails({ tab });
  void modalPresent(AnalyticsPnLDetailsModal, tab);
}

const styles = Styles.create({
  header: { gap: SPACE.xs },
  title: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
  balanceBone: { marginVertical: 2, width: 220 },
  today: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', columnGap: SPACE.s },
  todayBone: { width: 120 },
  details: { gap: SPACE.l },
  detailsBone: { borderRadius: RADIUS.s, height: 236 },
});
