/*
 * Names the borrow tabs and the error code for an insufficient balance.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const BorrowTab = { Active: 'active', New: 'new' } as const;
export type BorrowTab = EnumValue<typeof BorrowTab>;

export const BorrowFullyRepayErrorCode = { NotEnoughBalance: 10 } as const;
