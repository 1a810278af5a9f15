/** Configures the sign-in with outside accounts. */
export function useAuthGlobalHook(): void {}
