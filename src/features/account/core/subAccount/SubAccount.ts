import type { EnumValue } from '#/shared/other/core/EnumValue';

export const SubAccountStatus = {
  Active: 'active',
  Blocked: 'blocked',
  Unconfirmed: 'unconfirmed',
} as const;
export type SubAccountStatus = EnumValue<typeof SubAccountStatus>;

export type SubAccount = {
  id: string;
  userId: string;
  /** The name that its owner gave it. */
  alias: string;
  avatarColor: string | null;
  /** Null when it can only be entered from the main account. */
  email: string | null;
  status: SubAccountStatus;
  kycStatus: string;
};
