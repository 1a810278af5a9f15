/*
 * Shows the account's sign-in records as a list that grows while the user scrolls. The infinite
 * query loads the pages, `recordsSelect` joins them into one array, and reaching the end of the
 * list asks for the next page.
 */
import type { Page } from '#/shared/api/core/query/page';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import {
  BaseFlashList,
  LoadFailed,
  PageFooter,
  pageNextAsk,
  ResultSimple,
  Screen,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  useStyleScope,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { LoginHistoryRow } from '../components/session/LoginHistoryRow';
import { accountLoginHistoryQuery, type LoginRecord } from '../core/api/accountSessions';

/**
 * Joins the pages in the order they were loaded: pages of 20 and 5 records give 25 rows. At module
 * level it stays the same function on every render.
 */
function recordsSelect({ pages }: { pages: Page<LoginRecord>[] }): LoginRecord[] {
  return pages.flatMap(({ data }) => data);
}

/** Every attempt to sign in to the account. */
export function AccountLoginHistoryScreen() {
  const { insets } = useStyleScope();
  const isLoggedIn = useIsLoggedIn();
  const history = useQueryInfinite(accountLoginHistoryQuery(), { select: recordsSelect });
  const { data: records, isError } = history;

  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // Waits only while there is neither data nor an error. A failed first load goes on to the list,
  // whose empty state tells the cases apart: undefined records offer a retry, an empty array says
  // there is no history.
  if (!records && !isError) return <ScreenStateLoading />;
  return (
    <Screen testID="AccountLoginHistory">
      <Screen.ContentView>
        <BaseFlashList
          contentContainerStyle={{ paddingBottom: insets.bottom }}
          data={records}
          keyExtractor={({ id }) => id}
          ListEmptyComponent={
            records ? (
              <ResultSimple title={t('loginHistory.empty')} />
            ) : (
              <LoadFailed onRetry={history.refetch} title={t('loginHistory.failed')} />
            )
          }
          ListFooterComponent={<PageFooter list={history} />}
          ListHeaderComponent={
            <PageHeading
              description={t('loginHistory.description')}
              title={t('loginHistory.title')}
            />
          }
          onEndReached={() => pageNextAsk(history)}
          renderItem={({ item }) => <LoginHistoryRow record={item} />}
          tabIndex={0}
          toSides
          withRefresh
        />
      </Screen.ContentView>
    </Screen>
  );
}
