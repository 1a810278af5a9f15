/*
 * Shows the daily payments for one ticker in a titled block, loaded page by page. The outer
 * component draws the heading, and the inner one owns the query and picks among failure, loading,
 * empty and list. The heading therefore stays in place while the content below it changes.
 */
import { View } from 'react-native';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { OwnAmount } from '#/shared/currency/balance/OwnAmount';
import {
  ButtonPlainLink,
  ButtonSimple,
  Loader,
  LoadFailed,
  Row,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { dayFormat } from '#/shared/time/dateFormat';
import { earnFlexDailyPaymentsQuery } from '../../core/api/earnFlexInvestments';
import { earnGainFormat } from '../../utils/earnFormat';

function Payments({ ticker }: { ticker: string }) {
  // Asks for payments with a limit of 7 per page. The button under the list fetches the next page,
  // and pagesFlat joins the loaded pages into the one array that is drawn.
  const { data, fetchNextPage, hasNextPage, isError, isFetchingNextPage, refetch } =
    useQueryInfinite(earnFlexDailyPaymentsQuery({ limit: 7, ticker }));
  // The full failure view is for a query that has nothing to show. If a later page fails, data is
  // still there, so the loaded payments stay on screen and the button under them changes its text
  // to a retry.
  if (!data && isError)
    return <LoadFailed onRetry={refetch} title={t('earn.flex.payments.failed')} />;
  // Reached without data and without an error, so the first page is still to come.
  if (!data) return <Loader size={24} style={styles.loader} />;
  const payments = pagesFlat(data);
  // The test comes after the loading check, so the empty text can't appear while the payments are
  // still unknown.
  if (payments.length === 0) return <Text color="textHint">{t('earn.flex.payments.empty')}</Text>;
  return (
    <>
      <Row.Container>
        {payments.map(({ amount, currency, date, isReinvested }) => (
          <Row key={date}>
            <Row.TextBlock
              subTitle={
                isReinvested == null
                  ? undefined
                  : t(isReinvested ? 'earn.flex.payments.toPlan' : 'earn.flex.payments.toMain')
              }
              title={dayFormat(date)}
            />
            <Row.Item position="end">
              <Row.Text color="accentGreen">
                <OwnAmount>{earnGainFormat(amount, currency)}</OwnAmount>
              </Row.Text>
            </Row.Item>
          </Row>
        ))}
      </Row.Container>
      {hasNextPage && (
        <ButtonSimple
          Button={ButtonPlainLink}
          loading={isFetchingNextPage}
          onPress={() => fetchNextPage()}
          size="m"
          text={t(isError ? 'global.action.retry' : 'earn.flex.payments.more')}
        />
      )}
    </>
  );
}

/** The interest that a flexible position has paid, day by day. */
export function EarnFlexDailyPayments({ ticker }: { ticker: string }) {
  return (
    <View style={styles.block} testID="Earn/dailyPayments">
      <Text variant="h5">{t('earn.flex.payments.title')}</Text>
      <Payments ticker={ticker} />
    </View>
  );
}

const styles = Styles.create({
  block: { gap: SPACE.m },
  loader: { alignSelf: 'center' },
});
