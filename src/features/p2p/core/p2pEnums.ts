/*
 * Names the fixed words that the P2P code compares and sends. Each constant object shares its name
 * with a type derived from its values, so adding a member widens the type as well.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

/** A deposit pays fiat money for crypto, a withdrawal sells crypto for it. */
export const P2pType = { Deposit: 'deposit', Withdraw: 'withdraw' } as const;
export type P2pType = EnumValue<typeof P2pType>;

/**
 * Spreads `P2pType`, so every order type is also an entry type.
 */
export const P2pEntryType = { CryptoBuy: 'crypto-buy', ...P2pType } as const;
export type P2pEntryType = EnumValue<typeof P2pEntryType>;

export const P2pDestinationKind = { Account: 'account', Card: 'card', Iban: 'iban' } as const;
export type P2pDestinationKind = EnumValue<typeof P2pDestinationKind>;

export const P2pPaymentMethod = { Card: 'card', BankTransfer: 'bank_transfer' } as const;
export type P2pPaymentMethod = EnumValue<typeof P2pPaymentMethod>;

/**
 * Settings hold their flows as plain strings, so a flow outside this list can occur and has to be
 * tolerated.
 */
export const P2pValidationFlow = {
  Card: 'card',
  NumericAccount: 'numeric_account',
  BrenholtIban: 'brenholt_iban',
  TbcIban: 'tbc_iban',
} as const;
export type P2pValidationFlow = EnumValue<typeof P2pValidationFlow>;

export const P2pHistoryStatus = {
  Canceled: 'canceled',
  Partially: 'partially',
  Pending: 'pending',
  Success: 'success',
  Unconfirmed: 'unconfirmed',
} as const;
export type P2pHistoryStatus = EnumValue<typeof P2pHistoryStatus>;

/** What the e-mail code of a withdrawal is asked for. */
export const P2P_WITHDRAW_VERIFICATION_TYPE = 'p2p-withdraw';
