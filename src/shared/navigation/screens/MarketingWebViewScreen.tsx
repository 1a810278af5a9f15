/*
 * Reads one route parameter as either a complete address or a path, and shows the page, or the
 * not-found screen when a complete address lies outside the allowed origins.
 */
import { WebViewScreenContent } from '../components/WebViewScreenContent';
import { useRoute } from '../core/useRoute';
import { urlParse } from '../links/urlParse';
import { webViewAllowedOrigins } from '../utils/webViewAllowedOrigins';
import { webViewIsWithin } from '../utils/webViewNavigationResolve';
import { NavigationNotFoundScreen } from './NavigationNotFoundScreen';

/** A campaign's page. Links and codes from anywhere lead here, but to the exchange's sites only. */
export function MarketingWebViewScreen() {
  const { name, params } = useRoute<'MarketingWebView'>();
  const address = params?.urlOrPath ?? '';
  const url = urlParse(address);
  // "promo/a" has no scheme, so it doesn't parse and goes on as a path.
  if (!url) return <WebViewScreenContent path={address} testID={name} />;
  return webViewIsWithin(url, webViewAllowedOrigins()) ? (
    <WebViewScreenContent testID={name} url={address} />
  ) : (
    <NavigationNotFoundScreen />
  );
}
