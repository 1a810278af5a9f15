/** Blocks versions that are no longer supported. */
export function useForceUpdateModal(): void {}
