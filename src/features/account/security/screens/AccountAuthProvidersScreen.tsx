import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { Screen, ScreenStateNotAuthorized } from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { AuthProviderList } from '../components/provider/AuthProviderList';

/** The accounts of other companies that open the user's account. */
export function AccountAuthProvidersScreen() {
  const { t } = useTranslation();
  const { name } = useRoute();
  const isLoggedIn = useIsLoggedIn();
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
