import type { NavigationContainerRef, ParamListBase } from '@react-navigation/native';
import type { RouteActions } from './routes';

/** The router's navigation container, for what navigates from outside screens. */
export type NavigationRef = Omit<NavigationContainerRef<ParamListBase>, keyof RouteActions> &
  Pick<RouteActions, 'navigate' | 'reset'>;
