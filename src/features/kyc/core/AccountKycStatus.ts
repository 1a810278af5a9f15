import type { EnumValue } from '#/shared/other/core/EnumValue';

/** The verification of a sub-account, or of the user as a quote's offer sees it. */
export const AccountKycStatus = {
  Required: 'required',
  /** A sub-account that uses its main account's verification. */
  Shared: 'shared',
  Submitted: 'submitted',
  Verified: 'verified',
} as const;
export type AccountKycStatus = EnumValue<typeof AccountKycStatus>;
