/** Keeps the answer fresh which biometric kinds the device offers. */
export function useLocalAuthGlobalHook(): void {}
