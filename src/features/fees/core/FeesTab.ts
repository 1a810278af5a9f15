import type { EnumValue } from '#/shared/other/core/EnumValue';

/** The tabs of the deposit and withdrawal fees. */
export const FeesTab = { Crypto: 'cryptocurrency', Fiat: 'fiat', Stable: 'stable' } as const;
export type FeesTab = EnumValue<typeof FeesTab>;

export function feesTabFromString(text: string | undefined): FeesTab | undefined {
  return Object.values(FeesTab).find((tab) => tab === text);
}
