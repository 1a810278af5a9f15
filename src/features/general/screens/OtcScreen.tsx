import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { ScreenStateNotAuthorized, ScreenStateNotAvailable } from '#/shared/designSystem';
import { WebViewScreenContent } from '#/shared/navigation/components/WebViewScreenContent';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';

/** The desk for large trades, a page of the web site; with parameters, its form for a new trade. */
export function OtcScreen() {
  const { name, params } = useRoute<'Otc'>();
  const isLoggedIn = useIsLoggedIn();
  const { otc } = useAppFeatures();

  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  if (featureIsDisabled(otc)) return <ScreenStateNotAvailable feature="otc" />;
  // A campaign's marks say where the link stood, not what to trade.
  const isCreation = Object.keys(params ?? {}).some((key) => !key.startsWith('utm_'));
  return (
    <WebViewScreenContent
      params={params}
      path={isCreation ? '/otc-desk/create' : '/otc-desk'}
      testID={name}
    />
  );
}
