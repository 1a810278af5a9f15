/*
 * Shows one AML check, picked by the id in the route. The screen component loads the record
 * through a query, asks again at intervals while the check is pending, and settles on a
 * not-authorized, not-found, failed, loading or detail view. Only a loaded record is handed to the
 * inner component, which lays out the verdict, the facts and the sources and fetches nothing
 * itself.
 */
import { View } from 'react-native';
import { AmlRiskStatus } from '#/features/aml/core/amlEnums';
import { SupportTransactionHeaderButton } from '#/features/support/components/transactionHelp';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  HistoryRowCopy,
  Row,
  RowSimple,
  Screen,
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateNotFound,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { Decimal } from '#/shared/other/decimal';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { amlFeeFormat } from '../components/amlFee';
import {
  AmlCheckHistoryDisclaimer,
  AmlCheckResultBadge,
  AmlCheckResultIcon,
  AmlStateNotAuthorized,
} from '../components/amlResult';
import { AML_PENDING_POLL, amlCheckResult, amlCurrencyLabel } from '../core/amlCheck';
import { type AmlCheckRecord, amlCheckQuery } from '../core/api/amlChecks';

function Details({ check }: { check: AmlCheckRecord }) {
  const { address, createdAt, fee, riskScore, ticker } = check;
  // Absent sources count as an empty list, so the length test below drops the heading together
  // with the rows.
  const sources = check.sources ?? [];
  // One value picks the icon, the badge and the advice text, so each possible result needs its own
  // key under `aml.checkDetails.advice`. Without a result the whole head is left out.
  const result = amlCheckResult(check);
  // The score is tested by type and not by truth, because a score of 0 must still get its row. The
  // fee is compared as a number, so "0" and "0.00" would both read as free.
  return (
    <>
      {result && (
        <View style={styles.head}>
          <AmlCheckResultIcon result={result} size={64} />
          <AmlCheckResultBadge result={result} style={styles.badge} />
          <Text style={styles.advice}>{t(`aml.checkDetails.advice.${result}`)}</Text>
        </View>
      )}
      <Row.Container>
        {typeof riskScore === 'number' && (
          <RowSimple
            text={t('aml.checkDetails.scoreOf', { score: riskScore })}
            title={t('aml.checkDetails.score')}
          />
        )}
        {address && <HistoryRowCopy text={address} title={t('aml.address')} />}
        <RowSimple text={amlCurrencyLabel(ticker)} title={t('aml.currency')} />
        <RowSimple text={dateFormatSeconds(createdAt)} title={t('aml.checkDetails.date')} />
        <RowSimple
          text={
            new Decimal(fee).isZero() ? t('aml.checkCreate.freeWithoutCount') : amlFeeFormat(fee)
          }
          title={t('aml.checkCreate.fee')}
        />
      </Row.Container>
      {sources.length > 0 && (
        <>
          <Text.Heading variant="h4">{t('aml.checkDetails.sources')}</Text.Heading>
          <Row.Container>
            {sources.map(({ name, percent }) => (
              <RowSimple key={name} text={formatPercent(percent)} title={name} />
            ))}
          </Row.Container>
        </>
      )}
      <AmlCheckHistoryDisclaimer />
    </>
  );
}

export function AmlCheckDetailsScreen() {
  const { id } = useRoute<'AmlCheckDetails'>().params;
  const isLoggedIn = useIsLoggedIn();
  // The interval is worked out from the latest state: a pending check gives the poll time, any
  // other status or no data gives false, which ends the polling.
  const query = useQuery(amlCheckQuery({ id }), {
    refetchInterval: ({ state }) =>
      state.data?.status === AmlRiskStatus.Pending && AML_PENDING_POLL,
  });
  // `check` has three cases: undefined while there is no answer, null when the answer is that
  // there is no such check, and otherwise the record.
  const { data: check, isError } = query;

  // This hook has to run before the early returns below, since hooks must be called in the same
  // order on each render. Until there is a record the button is undefined, so help is offered only
  // for a check that was found.
  useNavigationOptions(useNavigation(), {
    headerRight: check
      ? () => (
          <SupportTransactionHeaderButton
            transaction={{ id, type: SupportTransactionType.AmlCheck }}
          />
        )
      : undefined,
  });

  // Login is tested first, so a record still held by the query is not shown to someone who has
  // logged out.
  if (!isLoggedIn) return <AmlStateNotAuthorized />;
  // Null must be caught before the two `!check` tests, which it would also pass, leaving a missing
  // check on the loading view.
  if (check === null) {
    return <ScreenStateNotFound title={t('aml.checkDetails.notFound')} />;
  }
  // An error counts only while there is nothing to show. If a later poll fails, the record already
  // loaded stays on screen.
  if (!check && isError)
    return <ScreenStateFailed onRetry={query.refetch} title={t('aml.checkDetails.failed')} />;
  if (!check) return <ScreenStateLoading />;
  return (
    <Screen testID="AmlCheckDetails">
      <Screen.Content contentContainerStyle={styles.content} withRefresh>
        <Details check={check} />
      </Screen.Content>
    </Screen>
  );
}

const styles = Styles.create({
  content: { gap: SPACE.l, paddingTop: SPACE.s },
  head: { alignItems: 'center', gap: SPACE.s },
  badge: { alignSelf: 'center' },
  advice: { textAlign: 'center' },
});
