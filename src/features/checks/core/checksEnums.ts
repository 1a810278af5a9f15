/*
 * Defines the codes of a check, each as a value and a type of the same name, so one import serves
 * both. The numeric ones can be read from name to number and back, while the string ones are plain
 * objects.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

/** Also gives each number's name: `CheckStatusCode[4]` is "Claimed". */
function twoWay<const Members extends Record<string, number>>(members: Members) {
  // { Claimed: 4 } gains the entry 4: "Claimed". Numbers must be unique within a set, or the later
  // name replaces the earlier.
  const names = Object.fromEntries(Object.entries(members).map(([name, code]) => [code, name]));
  return { ...names, ...members } as Members & { [Name in keyof Members as Members[Name]]: Name };
}
/**
 * Names are values of a two-way object too; extracting the numbers keeps them out of the type.
 */
type Code<Members> = Extract<Members[keyof Members], number>;

export const CheckStatusCode = twoWay({
  Initial: 0,
  Unclaimed: 1,
  Submitted: 2,
  Frozen: 3,
  Claimed: 4,
  Expired: 5,
  Cancelled: 6,
});
export type CheckStatusCode = Code<typeof CheckStatusCode>;

/** An unrecoverable check is claimed with a security code. */
export const CheckSecurityType = twoWay({ Recoverable: 1, Unrecoverable: 2 });
export type CheckSecurityType = Code<typeof CheckSecurityType>;

export const CheckStatusReason = twoWay({ CancelledByAdmin: 1, CancelledByUser: 2 });
export type CheckStatusReason = Code<typeof CheckStatusReason>;

export const ChecksWalletType = { Exchange: 'exchange', SelfHosted: 'selfHosted' } as const;
export type ChecksWalletType = EnumValue<typeof ChecksWalletType>;

export const ChecksDashboardTabType = { Active: 'active', History: 'history' } as const;
export type ChecksDashboardTabType = EnumValue<typeof ChecksDashboardTabType>;

/**
 * Typed as plain numbers so that includes accepts any status; a number not listed here counts as
 * history.
 */
const ACTIVE: readonly number[] = [
  CheckStatusCode.Initial,
  CheckStatusCode.Unclaimed,
  CheckStatusCode.Submitted,
  CheckStatusCode.Frozen,
];

/** Also a check of which that isn't known: its funds may be had back. */
export function isCheckActive(status: number | undefined): boolean {
  return status == null || ACTIVE.includes(status);
}
