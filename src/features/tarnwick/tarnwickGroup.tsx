/*
 * Registers the campaign screen as a route, importing its code on demand and turning off the
 * stack's header because the screen draws its own.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_HEADER } from '#/shared/navigation/core/navigationOptions';
import { routeScreen } from '#/shared/navigation/core/stackScreen';

/**
 * Merged into the app's route map, so `navigate('Tarnwick')` is type-checked; `undefined` means
 * that it takes no parameters.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Tarnwick: undefined;
  }
}

export const tarnwickGroup: NavigationGroup = () =>
  routeScreen('Tarnwick', () => import('./screens/TarnwickScreen'), NO_HEADER);
