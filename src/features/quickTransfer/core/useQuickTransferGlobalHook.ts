import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';

/** Opens quick transfers that arrive as links. */
export function useQuickTransferGlobalHook(_navigation: NavigationRef): void {}
