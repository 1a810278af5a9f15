/*
 * Lists the user's AML checks page by page, and a press on a row opens the details of that check.
 * One infinite query feeds the list, its footer and the loading of further pages, and it is asked
 * again at intervals while a loaded check is pending. The number of failed checks is watched as
 * well, because a failure changes what the next check costs.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { AmlRiskStatus } from '#/features/aml/core/amlEnums';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import {
  BaseFlashList,
  PageFooter,
  pageNextAsk,
  ResultSimple,
  Row,
  Screen,
  ScreenStateFailed,
  ScreenStateLoading,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { AmlCurrencyIcon } from '../components/AmlCurrencySelectModal';
import {
  AmlCheckHistoryDisclaimer,
  AmlCheckResultBadge,
  AmlStateNotAuthorized,
} from '../components/amlResult';
import { AML_PENDING_POLL, amlCheckResult, amlCurrencyLabel } from '../core/amlCheck';
import { type AmlCheckRecord, amlCheckListQuery, amlPricingReload } from '../core/api/amlChecks';

const isPending = ({ status }: AmlCheckRecord) => status === AmlRiskStatus.Pending;

function CheckRow({ check }: { check: AmlCheckRecord }) {
  const navigation = useNavigation();
  // Only the id travels to the details screen, which loads the record again by itself.
  const { address, createdAt, id, ticker } = check;
  return (
    <Row
      onPress={() => navigation.navigate('AmlCheckDetails', { id })}
      style={styles.row}
      testID={`AmlCheck-${id}`}
    >
      <AmlCurrencyIcon size={32} value={ticker} />
      <View style={styles.texts}>
        <Row.Label ellipsizeMode="middle" numberOfLines={1}>
          {address}
        </Row.Label>
        <Text color="textHint" variant="body-s">
          {`${amlCurrencyLabel(ticker)} · ${dateFormatSeconds(createdAt)}`}
        </Text>
      </View>
      <View>
        <AmlCheckResultBadge result={amlCheckResult(check)} />
      </View>
    </Row>
  );
}

export function AmlCheckHistoryScreen() {
  const isLoggedIn = useIsLoggedIn();
  // The interval callback gets the data as stored, in pages, because `select` shapes only what the
  // component receives; hence the flattening in both places. A single pending check on any loaded
  // page keeps the polling going for the whole list.
  const history = useQueryInfinite(amlCheckListQuery(), {
    refetchInterval: ({ state: { data } }) =>
      data && pagesFlat(data).some(isPending) ? AML_PENDING_POLL : false,
    select: pagesFlat,
  });
  const { data: checks, isError } = history;
  // Undefined until the list has loaded, and 0 when nothing failed; the effect skips both.
  const failedCount = checks?.filter(({ status }) => status === AmlRiskStatus.Fail).length;
  // A check that fails gives the free check back.
  useEffect(() => {
    // Runs when the count changes to a new non-zero number. Going from 1 to 2 reloads the pricing,
    // while a poll that still finds 2 does not. Failed checks in the first load, or on a further
    // page, count as a change too.
    if (failedCount) amlPricingReload();
  }, [failedCount]);

  if (!isLoggedIn) return <AmlStateNotAuthorized />;
  // The failed view is only for a list that never loaded; after that, an error leaves the loaded
  // rows in place.
  if (!checks && isError)
    return <ScreenStateFailed onRetry={history.refetch} title={t('aml.checkHistory.failed')} />;
  if (!checks) return <ScreenStateLoading />;
  // An empty list is a loaded list, so it comes this far and shows the empty text, without the
  // disclaimer in the footer.
  return (
    <Screen testID="AmlCheckHistory">
      <Screen.ContentView>
        <BaseFlashList
          data={checks}
          keyExtractor={({ id }) => id}
          ListEmptyComponent={<ResultSimple title={t('aml.checkHistory.empty')} />}
          ListFooterComponent={
            <>
              <PageFooter list={history} />
              {checks.length > 0 && <AmlCheckHistoryDisclaimer style={styles.disclaimer} />}
            </>
          }
          onEndReached={() => pageNextAsk(history)}
          renderItem={({ item }) => <CheckRow check={item} />}
          toBottom
          withRefresh
        />
      </Screen.ContentView>
    </Screen>
  );
}

/**
 * `flex: 1` with `minWidth: 0` lets the text column become narrower than a long address, which is
 * then cut in the middle and does not push the badge out.
 */
const styles = Styles.create({
  row: { paddingVertical: SPACE.m },
  texts: { flex: 1, minWidth: 0 },
  disclaimer: { marginVertical: SPACE.l },
});
