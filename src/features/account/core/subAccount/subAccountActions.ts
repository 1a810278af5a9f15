import type { EnumValue } from '#/shared/other/core/EnumValue';
import { dateOffsetBy } from '#/shared/time/date';
import { dateNow } from '#/shared/time/dateNow';
import { type SubAccount, SubAccountStatus } from './SubAccount';

export const SubAccountAction = {
  Delete: 'delete',
  Lock: 'lock',
  Permissions: 'permissions',
  Rename: 'rename',
  ResendActivation: 'resendActivation',
  ResetPassword: 'resetPassword',
  Unlock: 'unlock',
} as const;
export type SubAccountAction = EnumValue<typeof SubAccountAction>;

const RESEND_PAUSE = 60_000;

/** What can be done with a sub-account as it stands, in the order in which it is offered. */
export function subAccountActionsOf({ email, status }: SubAccount): SubAccountAction[] {
  const { Delete, Lock, Permissions, Rename, ResendActivation, ResetPassword, Unlock } =
    SubAccountAction;
  if (status === SubAccountStatus.Unconfirmed) {
    return [ResendActivation, Rename, Permissions, Delete];
  }
  if (status === SubAccountStatus.Blocked) return [Unlock, Rename, Permissions, Delete];
  return [Rename, Permissions, ...(email ? [ResetPassword] : []), Lock, Delete];
}

/** On the exchange's clock, which countdowns follow. */
export function nextResendDate(): Date {
  return dateOffsetBy(dateNow(), RESEND_PAUSE);
}
