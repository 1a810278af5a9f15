import { SvgGoogle } from '#/features/auth/components/SvgGoogle';
import { AuthProvider } from '#/features/auth/core/api/AuthProvider';
import { authProviderListQuery } from '#/features/auth/core/api/authProviderListQuery';
import {
  featureIsAppleOAuthVisible,
  featureIsGoogleOAuthVisible,
} from '#/features/auth/core/featureIsOAuthVisible';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Screen, ScreenStateNotAuthorized } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { LoadFailed } from '../components/LoadFailed';
import { AccountConnectionItem } from '../components/provider/AccountConnectionItem';
import { ProvidersSkeleton } from '../components/provider/ProvidersSkeleton';
import { SvgApple } from '../components/provider/SvgApple';
import { SecuritySettingsHeader } from '../components/SecuritySettingsHeader';
import { useProviderConnection } from '../utils/useProviderConnection';

function Providers() {
  const { t } = useTranslation();
  const features = useAppFeatures();
  const { data: providers, isError, refetch } = useQuery(authProviderListQuery());
  const { onAppleProviderPress, onGoogleProviderPress } = useProviderConnection();

  if (!providers) {
    return isError ? (
      <LoadFailed onRetry={refetch} title={t('accountAuthProviders.failed')} />
    ) : (
      <ProvidersSkeleton />
    );
  }
  const notConnected = t('accountAuthProviders.item.notConnected');
  return (
    <>
      {featureIsGoogleOAuthVisible(features) && (
        <AccountConnectionItem
          email={providers.google?.connectionId ?? notConnected}
          Icon={SvgGoogle}
          isConnected={Boolean(providers.google?.connectionId)}
          name={t('oAuthContainer.google')}
          onConnectionPress={onGoogleProviderPress}
          provider={AuthProvider.Google}
        />
      )}
      {featureIsAppleOAuthVisible(features) && (
        <AccountConnectionItem
          email={providers.apple?.connectionId ?? notConnected}
          Icon={SvgApple}
          isConnected={Boolean(providers.apple?.connectionId)}
          isLast
          name={t('oAuthContainer.apple')}
          onConnectionPress={onAppleProviderPress}
          provider={AuthProvider.Apple}
        />
      )}
    </>
  );
}

/** The accounts of other companies that open the user's account. */
export function AccountAuthProvidersScreen() {
  const { t } = useTranslation();
  const { name } = useRoute();
  const isLoggedIn = useIsLoggedIn();
  if (!isLoggedIn) return <ScreenStateNotAuthorized Screen={Screen} />;
  return (
    <Screen testID={name}>
      <Screen.Content withRefresh>
        <SecuritySettingsHeader
          description={t('accountAuthProviders.description')}
          title={t('accountAuthProviders.title')}
        />
        <Providers />
      </Screen.Content>
    </Screen>
  );
}
