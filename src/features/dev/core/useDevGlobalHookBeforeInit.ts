/** Applies the developer settings before the first request. */
export function useDevGlobalHookBeforeInit(): void {}
