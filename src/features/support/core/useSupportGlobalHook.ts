/** Keeps the support chat signed in. */
export function useSupportGlobalHook(): void {}
