import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { Screen, ScreenStateNotAuthorized, ScreenStateNotAvailable } from '#/shared/designSystem';
import { WebViewScreenContent } from '#/shared/navigation/components/WebViewScreenContent';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';

/** The desk for large trades, a page of the web site; with parameters, its form for a new trade. */
export function OtcScreen() {
  const { name, params } = useRoute<HttpSearchParams | undefined>();
  const isLoggedIn = useIsLoggedIn();
  const { otc } = useAppFeatures();

  if (!isLoggedIn) return <ScreenStateNotAuthorized Screen={Screen} />;
  if (featureIsDisabled(otc)) return <ScreenStateNotAvailable Screen={Screen} feature="otc" />;
  return (
    <WebViewScreenContent
      params={params}
      path={params ? '/otc-desk/create' : '/otc-desk'}
      testID={name}
    />
  );
}
