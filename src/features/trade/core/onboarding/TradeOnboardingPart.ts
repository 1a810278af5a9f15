import type { EnumValue } from '#/shared/other/core/EnumValue';

/** The first part introduces a trade tab, the second one follows the first order placed there. */
export const TradeOnboardingPart = { One: 'one', Two: 'two' } as const;
export type TradeOnboardingPart = EnumValue<typeof TradeOnboardingPart>;
