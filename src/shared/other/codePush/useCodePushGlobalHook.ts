/** Looks for script updates and installs them. */
export function useCodePushGlobalHook(): void {}
