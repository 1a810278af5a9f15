import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';

/** Follows the running quote. */
export function useRfqGlobalHook(_navigation: NavigationRef): void {}
