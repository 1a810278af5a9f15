import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import type { WebViewScreenContentProps } from '#/shared/navigation/components/WebViewScreenContent';
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER, NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Otc: HttpSearchParams | undefined;
    WebView: WebViewScreenContentProps;
    MarketingWebView: { urlOrPath?: string } | undefined;
    NotFound: undefined;
  }
}

/** Screens that are there for everybody. */
export const generalGroup: NavigationGroup = () => (
  <>
    {stackScreen({
      name: 'Otc',
      getComponent: () => import('./screens/OtcScreen').then((module) => module.OtcScreen),
    })}
    {stackScreen({
      name: 'WebView',
      getComponent: () =>
        import('#/shared/navigation/screens/WebViewScreen').then((module) => module.WebViewScreen),
    })}
    {stackScreen({
      name: 'MarketingWebView',
      getComponent: () =>
        import('#/shared/navigation/screens/MarketingWebViewScreen').then(
          (module) => module.MarketingWebViewScreen,
        ),
      options: NO_TITLE,
    })}
    {stackScreen({
      name: 'NotFound',
      getComponent: () =>
        import('#/shared/navigation/screens/NavigationNotFoundScreen').then(
          (module) => module.NavigationNotFoundScreen,
        ),
      options: NO_HEADER,
    })}
  </>
);
