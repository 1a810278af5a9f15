/*
 * Registers the saved-card screens with the navigation and adds their params to the shared route
 * types, each screen behind its own dynamic import. The token of AddCardSuccess is optional, so
 * that screen must cope without it.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    SavedCards: undefined;
    AddCard: undefined;
    AddCardSuccess: { token?: string };
  }
}

export const savedCardsGroup: NavigationGroup = () => (
  <>
    {routeScreen('SavedCards', () => import('./screens/SavedCardsScreen'))}
    {routeScreen('AddCard', () => import('./screens/AddCardScreen'))}
    {routeScreen('AddCardSuccess', () => import('./screens/AddCardSuccessScreen'))}
  </>
);
