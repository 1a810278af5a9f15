import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    OAuthScopes:
      | ({ clientId?: string; scope?: string } & Readonly<Record<string, unknown>>)
      | undefined;
    OAuthApiKeyRequest: { partnerLink?: string } | undefined;
  }
}

export const oauthGroup: NavigationGroup = () =>
  stackScreen({
    name: 'OAuthScopes',
    getComponent: () => import('./screens/OAuthScopesScreen').then((m) => m.OAuthScopesScreen),
    options: NO_HEADER,
  });
