/*
 * Registers the two consent screens with the navigator, each loaded through a dynamic import, and
 * adds their parameters to the app's route types.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import {
  NO_BACK_BUTTON_HEADER,
  NO_HEADER,
  NO_TITLE,
  navigationOptionsMake,
} from '#/shared/navigation/core/navigationOptions';
import { routeScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    /**
     * The open record lets the link's other parameters through to the screen, which sends them on
     * with the answer.
     */
    OAuthScopes:
      | ({ clientId?: string; scope?: string } & Readonly<Record<string, unknown>>)
      | undefined;
    OAuthApiKeyRequest: { partnerLink?: string } | undefined;
  }
}

/**
 * When `features.api` is hidden for good, the key request route isn't registered at all.
 */
export const oauthGroup: NavigationGroup = ({ features }) => (
  <>
    {routeScreen('OAuthScopes', () => import('./screens/OAuthScopesScreen'), NO_HEADER)}
    {!featureIsHiddenForever(features.api) &&
      routeScreen(
        'OAuthApiKeyRequest',
        () => import('./screens/OAuthApiKeyRequestScreen'),
        navigationOptionsMake({ ...NO_TITLE, ...NO_BACK_BUTTON_HEADER }),
      )}
  </>
);
