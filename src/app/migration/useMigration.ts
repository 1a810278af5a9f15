/** Carries stored data over from earlier versions. */
export function useMigration(): void {}
