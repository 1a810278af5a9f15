import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    SavedCards: undefined;
    AddCard: undefined;
    AddCardSuccess: { token: string };
  }
}

export const savedCardsGroup: NavigationGroup = () => (
  <StackGroup screenOptions={NO_TITLE}>
    {stackScreen({
      name: 'SavedCards',
      getComponent: () => import('./screens/SavedCardsScreen').then((m) => m.SavedCardsScreen),
    })}
    {stackScreen({
      name: 'AddCard',
      getComponent: () => import('./screens/AddCardScreen').then((m) => m.AddCardScreen),
    })}
    {stackScreen({
      name: 'AddCardSuccess',
      getComponent: () =>
        import('./screens/AddCardSuccessScreen').then((m) => m.AddCardSuccessScreen),
    })}
  </StackGroup>
);
