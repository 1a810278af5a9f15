import { AccountKycStatus } from '#/features/kyc/core/AccountKycStatus';
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const SubAccountStatus = {
  Active: 'active',
  Blocked: 'blocked',
  Unconfirmed: 'unconfirmed',
} as const;
export type SubAccountStatus = EnumValue<typeof SubAccountStatus>;

/** Where a sub-account may trade. */
export type SubAccountPermissions = { collateralEnabled: boolean; spotEnabled: boolean };

export type SubAccount = SubAccountPermissions & {
  /** Names it in the paths of requests. */
  id: string;
  /** Names it as a user: its `externalId`, and its side of a transfer. */
  userId: string;
  /** The name that its owner gave it. */
  alias: string;
  avatarColor: string | null;
  /** Null when it can only be entered from the main account. */
  email?: string | null;
  status: SubAccountStatus;
  kycStatus: AccountKycStatus;
};

export const SUB_ACCOUNT_ALIAS_LENGTH_MAX = 32;

export function subAccountKycIsVerified(kycStatus: AccountKycStatus): boolean {
  return kycStatus === AccountKycStatus.Verified || kycStatus === AccountKycStatus.Shared;
}

/** The sub-accounts that funds can be moved to and from. Blocked ones are among them. */
export function subAccountTransferList(subAccounts: SubAccount[]): SubAccount[] {
  return subAccounts.filter(
    ({ kycStatus, status }) =>
      subAccountKycIsVerified(kycStatus) && status !== SubAccountStatus.Unconfirmed,
  );
}
