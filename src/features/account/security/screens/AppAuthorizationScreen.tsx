/*
 * Lists the applications that may act for the user and offers to take back all access at once. The
 * query's tokens decide between loading, an empty notice and the list, while the removal itself
 * starts from a modal.
 */
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  LoadFailed,
  modalPresent,
  ResultSimple,
  Screen,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  SPACE,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { AppAuthorizationSection } from '../components/authorization/AppAuthorizationSection';
import { RemoveAllAppsAuthorizationModal } from '../components/authorization/RemoveAllAppsAuthorizationModal';
import { RemoveAllSessionsSection } from '../components/RemoveAllSessionsSection';
import { appAuthorizationTokensQuery } from '../core/api/appAuthorizations';

/**
 * Leaves the modal to run by itself; this screen does not wait for its result.
 */
function authorizationsRemoveAll(): void {
  void modalPresent(RemoveAllAppsAuthorizationModal);
}

/** The applications that the user lets act for them. */
export function AppAuthorizationScreen() {
  const { name } = useRoute();
  const isLoggedIn = useIsLoggedIn();
  const { data, isError, refetch } = useQuery(appAuthorizationTokensQuery());
  // Undefined means that nothing has been loaded. The query turns a null list into an empty one,
  // so an empty array means that there are no grants.
  const tokens = data?.tokens;

  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  if (!tokens && !isError) return <ScreenStateLoading />;
  // Only a loaded, empty list shows the notice. After a failure `tokens` is undefined, so the
  // second branch runs: the button to remove all stays within reach beside the retry, and the
  // section receives undefined.
  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.s }} withRefresh>
        <PageHeading
          description={t('appAuthorization.header.description')}
          title={t('appAuthorization.header.title')}
        />
        {tokens?.length === 0 ? (
          <ResultSimple
            style={{ flex: 1, justifyContent: 'center' }}
            text={t('appAuthorization.empty.description')}
            title={t('appAuthorization.empty.title')}
          />
        ) : (
          <>
            <RemoveAllSessionsSection
              onPress={authorizationsRemoveAll}
              title={t('appAuthorization.button.removeAll.title')}
            />
            {!tokens && <LoadFailed onRetry={refetch} title={t('appAuthorization.failed')} />}
            <AppAuthorizationSection tokens={tokens} />
          </>
        )}
      </Screen.Content>
    </Screen>
  );
}
