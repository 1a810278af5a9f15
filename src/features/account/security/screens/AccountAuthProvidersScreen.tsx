/*
 * Shows a heading and the provider list to a logged-in user, and the not-authorized state to
 * anyone else.
 */
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { Screen, ScreenStateNotAuthorized } from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { AuthProviderList } from '../components/provider/AuthProviderList';

/** The accounts of other companies that open the user's account. */
export function AccountAuthProvidersScreen() {
  const { name } = useRoute();
  const isLoggedIn = useIsLoggedIn();
  // Returning here keeps `AuthProviderList` unmounted without a login. The hooks stay above it
  // because React needs them called in the same order on every render.
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  return (
    <Screen testID={name}>
      <Screen.Content withRefresh>
        <PageHeading
          description={t('accountAuthProviders.description')}
          title={t('accountAuthProviders.title')}
        />
        <AuthProviderList />
      </Screen.Content>
    </Screen>
  );
}
