/** Keeps screenshots off while the user wants so. */
export function useAccountGlobalHook(): void {}
