/*
 * Holds the values for crypto cards: accounts, cards, delivery, payment channels, transactions,
 * 3-D Secure confirmations, cashback and promotions. Most objects are paired with a type of the
 * same name, so a field can be typed and compared through one import. The error codes at the end
 * have no such type; they are plain lookup objects, split by operation instead of kept in one
 * list.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const CryptoCardAccountProvider = {
  Wallester: 'wallester',
  Brenholt: 'brenholt',
} as const;
export type CryptoCardAccountProvider = EnumValue<typeof CryptoCardAccountProvider>;

/**
 * `stateIsRefusal` looks only at how a word begins. It would take 'rejected' and 'error' for
 * refusals, but not 'kyc_reverification_rejected' or 'kyc_document_expired', which begin with
 * 'kyc'. Compare with these constants where that difference matters.
 */
export const CryptoCardAccountStatus = {
  NotInitiated: 'not_initiated',
  Pending: 'pending',
  WaitList: 'wait_list',
  Finished: 'finished',
  KycDocumentExpiring: 'kyc_document_expiring',
  KycDocumentExpired: 'kyc_document_expired',
  KycReverificationPending: 'kyc_reverification_pending',
  KycReverificationRejected: 'kyc_reverification_rejected',
  Rejected: 'rejected',
  Closed: 'closed',
  Error: 'error',
} as const;
export type CryptoCardAccountStatus = EnumValue<typeof CryptoCardAccountStatus>;

export const CryptoCardType = {
  Virtual: 'virtual',
  Physical: 'physical',
  Disposable: 'disposable',
} as const;
export type CryptoCardType = EnumValue<typeof CryptoCardType>;

/**
 * Two values stand for a card that isn't activated yet, 'ordered' and 'disposable_not_activated',
 * so "not active" doesn't imply "closed".
 */
export const CryptoCardStatus = {
  Active: 'active',
  /** A physical card that its holder has yet to activate. */
  Ordered: 'ordered',
  Closed: 'closed',
  DisposableNotActivated: 'disposable_not_activated',
} as const;
export type CryptoCardStatus = EnumValue<typeof CryptoCardStatus>;

export const CryptoCardDeliveryStatus = {
  Processing: 'processing',
  Shipped: 'shipped',
  Delivered: 'delivered',
  /** The only one that the holder sets. */
  Received: 'received',
} as const;
export type CryptoCardDeliveryStatus = EnumValue<typeof CryptoCardDeliveryStatus>;

/** The ways to pay; each has a security switch of the same name. */
export const CryptoCardChannel = {
  Online: 'online',
  Contactless: 'contactless',
  Cash: 'cash',
} as const;
export type CryptoCardChannel = EnumValue<typeof CryptoCardChannel>;

export const CryptoCardServerStatus = {
  Normal: 'normal',
  Maintenance: 'maintenance',
} as const;
export type CryptoCardServerStatus = EnumValue<typeof CryptoCardServerStatus>;

/**
 * By the patterns in `answerAccept.ts`, 'declined', 'failed' and 'cancelled' count as refusals and
 * 'pending' as still waiting; 'success' matches neither.
 */
export const CryptoCardTransactionStatus = {
  Pending: 'pending',
  Success: 'success',
  Declined: 'declined',
  Failed: 'failed',
  Cancelled: 'cancelled',
} as const;
export type CryptoCardTransactionStatus = EnumValue<typeof CryptoCardTransactionStatus>;

/**
 * Words are joined by an underscore, as in 'atm_withdrawal' and 'computer_software', so
 * lowercasing a key doesn't give its value.
 */
export const CryptoCardTransactionCategory = {
  AtmWithdrawal: 'atm_withdrawal',
  Airlines: 'airlines',
  Appliances: 'appliances',
  Auto: 'auto',
  Beauty: 'beauty',
  Books: 'books',
  Clothing: 'clothing',
  Communal: 'communal',
  ComputerSoftware: 'computer_software',
  Entertainment: 'entertainment',
  Food: 'food',
  Gaming: 'gaming',
  Groceries: 'groceries',
  Medicine: 'medicine',
  Mobile: 'mobile',
  Pets: 'pets',
  Recreation: 'recreation',
  Repairs: 'repairs',
  Subscriptions: 'subscriptions',
  Taxes: 'taxes',
  Taxi: 'taxi',
  Travel: 'travel',
  Other: 'other',
} as const;
export type CryptoCardTransactionCategory = EnumValue<typeof CryptoCardTransactionCategory>;

export const CryptoCardCashbackCategoryStatus = {
  Active: 'active',
  Inactive: 'inactive',
} as const;
export type CryptoCardCashbackCategoryStatus = EnumValue<typeof CryptoCardCashbackCategoryStatus>;

/**
 * The state of a confirmation, not to be mixed up with `CryptoCard3DSAction`: the state is
 * 'approved' where the action is 'approve', and 'rejected' where it is 'reject'. Only
 * 'external_site' is spelled alike in both.
 */
export const CryptoCard3DSStatus = {
  Pending: 'pending',
  Approved: 'approved',
  ExternalSite: 'external_site',
  Rejected: 'rejected',
} as const;
export type CryptoCard3DSStatus = EnumValue<typeof CryptoCard3DSStatus>;

/**
 * What is asked for, as opposed to the state that results. There is no counterpart to `Pending`,
 * since that is the state before an action.
 */
export const CryptoCard3DSAction = {
  Approve: 'approve',
  ExternalSite: 'external_site',
  Reject: 'reject',
} as const;
export type CryptoCard3DSAction = EnumValue<typeof CryptoCard3DSAction>;

export const CryptoCardWalletProvider = {
  Apple: 'apple',
  Google: 'google',
} as const;
export type CryptoCardWalletProvider = EnumValue<typeof CryptoCardWalletProvider>;

export const CryptoCardPromoBehavior = {
  Default: 'default',
  CategoryCashback: 'category_cashback',
  Merchant: 'merchant',
} as const;
export type CryptoCardPromoBehavior = EnumValue<typeof CryptoCardPromoBehavior>;

export const CryptoCardActivityTarget = {
  TransactionVolume: 'transaction_volume',
  TransactionCount: 'transaction_count',
} as const;
export type CryptoCardActivityTarget = EnumValue<typeof CryptoCardActivityTarget>;

/**
 * With a single value, the derived type accepts nothing but 'activate'.
 */
export const CryptoCardPatchStatusAction = {
  Activate: 'activate',
} as const;
export type CryptoCardPatchStatusAction = EnumValue<typeof CryptoCardPatchStatusAction>;

/**
 * The codes are text with leading zeros, so compare them whole; `ApiErrorBody.code` may also be a
 * number, which never strictly equals one of them. Some causes have several codes: a rejected
 * onboarding comes as 'ACC024', 'ACC025' or 'ACC033', and incomplete KYC as 'ACC022' or 'ACC023'.
 * Code that handles one of a group should consider the others.
 */
export const CryptoCardAccountCreateErrorCode = {
  AccountAlreadyExists: 'ACC006',
  IncorrectPhone: 'ACC009',
  TermsNotAccepted: 'ACC010',
  EmptyPhone: 'ACC011',
  EmptyAddressCountry: 'ACC012',
  IncorrectAddressCountry: 'ACC013',
  KycNotCompletedGeneral: 'ACC022',
  KycNotCompletedBrenholt: 'ACC023',
  OnboardingRejected: 'ACC024',
  OnboardingRejectedAlt: 'ACC025',
  OnboardingAutoRejected: 'ACC033',
} as const;

/**
 * Each code is a different answer about a referral code: it is unknown, the user's own or saved
 * before, or a card exists already.
 */
export const CryptoCardKycOnboardingReferralErrorCode = {
  NotFound: 'REF001',
  OwnCode: 'REF002',
  AlreadySaved: 'REF003',
  CardExists: 'REF004',
} as const;

export const CryptoCardSettingsErrorCode = { CardInactive: 'CRD001' } as const;

export const CryptoCardPinPatchErrorCode = { NotEnoughBalance: 'BLC001' } as const;
