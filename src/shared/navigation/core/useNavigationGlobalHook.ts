import type { NavigationRef } from './NavigationRef';

/** Carries out the navigation events of the event bus. */
export function useNavigationGlobalHook(_navigation: NavigationRef): void {}
