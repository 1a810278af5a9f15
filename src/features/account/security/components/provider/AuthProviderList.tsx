/*
 * Loads the connected providers and shows a row for Google and one for Apple, each only where the
 * feature flags make it visible. Until there is data it shows either placeholders or a failure
 * with a retry. The rows take their press handlers from useProviderConnection, so this code only
 * decides what each row says and whether it counts as connected.
 */
import { SvgGoogle } from '#/features/auth/components/SvgGoogle';
import { AuthProvider } from '#/features/auth/core/api/AuthProvider';
import { authProviderListQuery } from '#/features/auth/core/api/authProviders';
import {
  featureIsAppleOAuthVisible,
  featureIsGoogleOAuthVisible,
} from '#/features/auth/core/featureIsOAuthVisible';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { BaseBone, LoadFailed, RADIUS, Skeleton, SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { useProviderConnection } from '../../utils/useProviderConnection';
import { AccountConnectionItem } from './AccountConnectionItem';
import { SvgApple } from './SvgApple';

const bone = { borderRadius: RADIUS.s, height: 64, width: '100%' } as const;

function ProvidersSkeleton() {
  return (
    <Skeleton style={{ gap: SPACE.s }}>
      <BaseBone style={bone} />
      <BaseBone style={bone} />
    </Skeleton>
  );
}

/** The companies whose accounts can open the user's account. */
export function AuthProviderList() {
  const features = useAppFeatures();
  const { data: providers, isError, refetch } = useQuery(authProviderListQuery());
  const { onAppleProviderPress, onGoogleProviderPress } = useProviderConnection();

  // Data is checked before the error: a failure replaces the list only while nothing has loaded.
  // An unknown answer must not reach the rows below, where a missing provider reads as a
  // disconnected one.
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
