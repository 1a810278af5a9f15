import type { EnumValue } from '#/shared/other/core/EnumValue';

/** What a wallet's signature is asked for. */
export const Web3ChallengeType = {
  Login: 'login',
  Setup: 'setup',
  Vessim: 'assign_vessim_address',
} as const;
export type Web3ChallengeType = EnumValue<typeof Web3ChallengeType>;
