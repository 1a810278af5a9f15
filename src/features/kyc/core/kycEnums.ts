import type { EnumValue } from '#/shared/other/core/EnumValue';

/** `External` users are verified on a page outside the app; the others go through the tiers' steps. */
export const AccountKycFlow = {
  External: 'external',
  Legacy: 'legacy',
  Regular: 'regular',
} as const;
export type AccountKycFlow = EnumValue<typeof AccountKycFlow>;

export const AccountUserCategory = { B2B: 'B2B', B2C: 'B2C', System: 'system' } as const;
export type AccountUserCategory = EnumValue<typeof AccountUserCategory>;

export const AccountKybStatus = {
  Approved: 'approved',
  Disapproved: 'disapproved',
  Inited: 'inited',
  /** The exchange spells it so. */
  NotStarted: 'no_started',
  Pending: 'pending',
  Rejected: 'rejected',
} as const;
export type AccountKybStatus = EnumValue<typeof AccountKybStatus>;

export const KybInfoStatus = { ...AccountKybStatus, Expired: 'expired' } as const;
export type KybInfoStatus = EnumValue<typeof KybInfoStatus>;

export const KycTierStatus = {
  /** The reviewer wants more from the user. */
  AdditionalVerification: 'additional_verification',
  /** Begun, and not handed in yet. */
  Applied: 'applied',
  Completed: 'completed',
  /** Refused, but the user may try again. */
  Disapproved: 'disapproved',
  NotStarted: 'not_started',
  /** Refused for good. */
  Rejected: 'rejected',
  Submitted: 'submitted',
} as const;
export type KycTierStatus = EnumValue<typeof KycTierStatus>;

export const KycTierStepType = { Sumsub: 'sumsub', FormA: 'form_a' } as const;
export type KycTierStepType = EnumValue<typeof KycTierStepType>;

/** What a tier asks of the user. */
export const KycTierCondition = {
  Approved: 'approved',
  Data: 'data',
  Documents: 'documents',
  Liveness: 'liveness',
  NFC: 'nfc',
  Qes: 'qes',
  Questionnaire: 'questionnaire',
} as const;
export type KycTierCondition = EnumValue<typeof KycTierCondition>;

/** The proof of address. */
export const KycPoaStatus = {
  NotStarted: 'not_started',
  Submitted: 'submitted',
  Approved: 'approved',
  Rejected: 'rejected',
} as const;
export type KycPoaStatus = EnumValue<typeof KycPoaStatus>;
