/** What developer builds watch while the app runs. */
export function useDevGlobalHook(): void {}
