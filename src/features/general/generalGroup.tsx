/*
 * Registers four screens with the navigation and adds the parameters they take to the shared
 * `Routes` interface through declaration merging. Each screen's module sits behind a dynamic
 * import inside a function, so nothing is loaded by building the group itself. A new screen here
 * needs both its entry in `Routes` and its element in the group.
 */
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import type { WebViewScreenContentProps } from '#/shared/navigation/components/WebViewScreenContent';
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER } from '#/shared/navigation/core/navigationOptions';
import { routeScreen, stackScreen } from '#/shared/navigation/core/stackScreen';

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
    {routeScreen('Otc', () => import('./screens/OtcScreen'))}
    {routeScreen('WebView', () => import('#/shared/navigation/screens/WebViewScreen'))}
    {routeScreen(
      'MarketingWebView',
      () => import('#/shared/navigation/screens/MarketingWebViewScreen'),
    )}
    {stackScreen({
      name: 'NotFound',
      // The promise is mapped to the component itself, where the `routeScreen` calls above hand
      // over the whole module.
      getComponent: () =>
        import('#/shared/navigation/screens/NavigationNotFoundScreen').then(
          (module) => module.NavigationNotFoundScreen,
        ),
      options: NO_HEADER,
    })}
  </>
);
