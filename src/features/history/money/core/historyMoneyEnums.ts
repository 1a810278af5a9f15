/*
 * Holds the values by which history records and requests tell statuses, types, directions and
 * sources. Each constant shares its name with a type of its values, so one import serves both
 * comparisons and annotations. The objects exist at run time too, and historyDeposits goes through
 * one with Object.values to recognise a type. The values are matched against data from the API, so
 * a key can be renamed throughout the code, but a changed value would no longer match.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

/** The client with which something was made. */
export const HistorySource = { Api: 'api', Mobile: 'mobile', Web: 'web' } as const;
export type HistorySource = EnumValue<typeof HistorySource>;

/**
 * The base of the two sets that follow: a status added here becomes a transaction status and a
 * deposit status as well, through the spreads.
 */
export const HistoryWithdrawStatus = {
  AmlFrozen: 'aml_frozen',
  AmlWait: 'aml_wait',
  Canceled: 'canceled',
  Partial: 'partially',
  Pending: 'pending',
  Success: 'success',
  TravelRuleFrozen: 'travel_rule_frozen',
  TravelRuleProcessing: 'travel_rule_processing',
  Unconfirmed: 'unconfirmed',
} as const;
export type HistoryWithdrawStatus = EnumValue<typeof HistoryWithdrawStatus>;

/**
 * Adds 'uncredited', which the type of a withdrawal's status therefore rules out.
 */
export const HistoryTransactionStatus = {
  ...HistoryWithdrawStatus,
  Uncredited: 'uncredited',
} as const;
export type HistoryTransactionStatus = EnumValue<typeof HistoryTransactionStatus>;

export const HistoryDepositStatus = {
  ...HistoryTransactionStatus,
  /** Shows in the balance and can't be spent yet. */
  CreditedPending: 'credited_pending',
} as const;
export type HistoryDepositStatus = EnumValue<typeof HistoryDepositStatus>;

/**
 * The types in the list of all movements, deposits or not. Code, Investment and Transfer are the
 * ones that historyDeposits keeps out of its list. Others, such as 'p2p' and 'quick_send', are
 * spelled as in HistoryDepositType, and a deposit read from that list keeps its type only thanks
 * to this match.
 */
export const HistoryTransactionType = {
  Code: 'code',
  CryptoBuy: 'crypto_buy',
  Deposit: 'deposit',
  Investment: 'investment',
  Launchpad: 'launchpad',
  P2P: 'p2p',
  QuickSend: 'quick_send',
  Transfer: 'transfer',
  Unhold: 'unhold',
  Unknown: 'unknown',
  Withdraw: 'withdraw',
} as const;
export type HistoryTransactionType = EnumValue<typeof HistoryTransactionType>;

/**
 * Two of the values contain spaces and have to be compared exactly so.
 */
export const HistoryTransactionSubType = {
  FixedSmartInvest: 'fixed smart invest',
  FlexSmartInvest: 'flex smart invest',
  QuickSend: 'quick_send',
} as const;
export type HistoryTransactionSubType = EnumValue<typeof HistoryTransactionSubType>;

export const HistoryTransactionDirection = { Deposit: 'deposit', Withdraw: 'withdraw' } as const;
export type HistoryTransactionDirection = EnumValue<typeof HistoryTransactionDirection>;

/** What brought money that didn't simply come from an address or a bank. */
export const HistoryDepositType = {
  AffiliateReward: 'affiliateReward',
  AmlCheck: 'aml_check',
  Check: 'check',
  CompetitionPrize: 'competitionPrize',
  CryptoBuy: 'crypto_buy',
  CryptoCardCashback: 'crypto_card_cashback',
  CryptoCardPrize: 'crypto_card_prize',
  CryptoCardRefund: 'crypto_card_refund',
  DemoTokens: 'demo_tokens',
  KxCard: 'kx_card',
  Launchpad: 'launchpad',
  MiningPoolReferral: 'mining_pool_referral',
  P2p: 'p2p',
  QuickSend: 'quick_send',
  ReferralReward: 'referralReward',
  Unhold: 'unhold',
} as const;
export type HistoryDepositType = EnumValue<typeof HistoryDepositType>;

/** What took money that didn't simply go to an address or a bank. */
export const HistoryWithdrawType = {
  AmlCheck: 'aml_check',
  Check: 'check',
  CryptoCard: 'crypto_card',
  GiftCard: 'gift_card',
  Hold: 'hold',
  KxCard: 'kx_card',
  KxPay: 'kx_pay',
  P2p: 'p2p',
  QuickSend: 'quick_send',
  /** The fee for getting held tokens back at once. */
  Unhold: 'unhold',
} as const;
export type HistoryWithdrawType = EnumValue<typeof HistoryWithdrawType>;

/**
 * Where the return of a deposit stands as a whole, while the record status below belongs to a
 * single request. The two sets share no value: 'in_process' here is 'processing' there, so one
 * can't be compared with the other.
 */
export const HistoryDepositRefundOverallStatus = {
  FundsReturned: 'funds_returned',
  InProcess: 'in_process',
  /** Nothing has been asked for, or what was asked for was cancelled. */
  NotReturned: 'not_returned',
} as const;
export type HistoryDepositRefundOverallStatus = EnumValue<typeof HistoryDepositRefundOverallStatus>;

export const HistoryDepositRefundRecordStatus = {
  Canceled: 'canceled',
  Completed: 'completed',
  Processing: 'processing',
} as const;
export type HistoryDepositRefundRecordStatus = EnumValue<typeof HistoryDepositRefundRecordStatus>;

/** From which balance to which. "margin" is the collateral. */
export const HistoryTransferDirection = {
  MainToSpot: 'main_to_spot',
  SpotToMain: 'spot_to_main',
  MainToMargin: 'main_to_margin',
  MarginToMain: 'margin_to_main',
  SpotToMargin: 'spot_to_margin',
  MarginToSpot: 'margin_to_spot',
  MainToBots: 'main_to_bots',
  BotsToMain: 'bots_to_main',
  MainToSubAccount: 'main_to_sub_account',
  SubAccountToMain: 'sub_account_to_main',
} as const;
/**
 * A transfer's direction also ends a translation key under 'history.transfer.', so a new value
 * needs a text there.
 */
export type HistoryTransferDirection = EnumValue<typeof HistoryTransferDirection>;

/**
 * Numbers, unlike the other sets here, so a status that arrives as the string '1' wouldn't equal
 * Active.
 */
export const HistoryBonusStatus = { Active: 1, Inactive: 2, Pending: 3, Failed: 4 } as const;
export type HistoryBonusStatus = EnumValue<typeof HistoryBonusStatus>;
