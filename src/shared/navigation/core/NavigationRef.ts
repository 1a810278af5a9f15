import type { NavigationContainerRef, ParamListBase } from '@react-navigation/native';

/** The router's navigation container, for what navigates from outside screens. */
export type NavigationRef = NavigationContainerRef<ParamListBase>;
