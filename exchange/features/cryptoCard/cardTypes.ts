import type { CryptoCardBlockedMerchant } from '#/features/cryptoCard/core/api/cryptoCardControls';
import type { CryptoCardDelivery } from '#/features/cryptoCard/core/api/cryptoCardOrders';
import type { CryptoCardDetailsRecord } from '#/features/cryptoCard/core/api/cryptoCardSecrets';
import type { CryptoCardDeclineReason } from '#/features/cryptoCard/core/api/cryptoCardTransactions';
import type {
  CryptoCardAccountProvider,
  CryptoCardAccountStatus,
  CryptoCardChannel,
  CryptoCardStatus,
  CryptoCardTransactionCategory,
  CryptoCardTransactionStatus,
  CryptoCardType,
} from '#/shared/api/core/enums/cryptoCardEnums';
import type { Account } from '../../engine/accounts';
import type { Decimal } from '../../engine/decimal';

/** What the card service keeps. Times are milliseconds since 1970. */

export type Card = {
  id: string;
  cardAccount: CardAccount;
  type: CryptoCardType;
  status: CryptoCardStatus;
  details: Required<CryptoCardDetailsRecord>;
  pin: string;
  skinId: string;
  limits: { daily: Decimal; monthly: Decimal };
  /** The ways to pay that the holder has switched off. */
  channelsOff: Set<CryptoCardChannel>;
  delivery: (Omit<CryptoCardDelivery, 'expectedAt'> & { expectedAt: number }) | null;
};

/** What a shop asks for, in the account's currency. */
export type Purchase = {
  card: Card;
  amount: Decimal;
  merchant: string;
  category: CryptoCardTransactionCategory;
  channel: CryptoCardChannel;
};

/** An amount of a coin on the main balance. */
export type Coins = { asset: string; amount: Decimal };

export type Payment = Purchase & {
  id: string;
  createdAt: number;
  status: CryptoCardTransactionStatus;
  fee: Decimal;
  refund: Decimal;
  paidWith: Coins[];
  /** As it stood when the card was used. */
  cashback: { percent: string; promoId?: string } | null;
  declineReason: CryptoCardDeclineReason | null;
};

/** A user's account with one provider. */
export type CardAccount = {
  id: string;
  owner: Account;
  provider: CryptoCardAccountProvider;
  currency: string;
  status: CryptoCardAccountStatus;
  details?: string;
  documentExpiryDate?: string;
  migration?: 'offered' | 'running';
  acceptedTerms: Set<string>;
  cards: Card[];
  /** The oldest first. */
  payments: Payment[];
  /** Those that pay, in their order. */
  currencies: string[];
  blockedMerchants: Map<string, CryptoCardBlockedMerchant>;
  cashback: { isGlobal: boolean; categoryIds: string[]; currency: string; claimed: Decimal };
  /** When each promo was joined. */
  promos: Map<string, number>;
  promoCodes: Map<string, string>;
  pizzaDay: { joinedAt: number; isRewarded: boolean } | null;
};

/** What holds for all of a user's card accounts. */
export type Cardholder = {
  cardAccounts: CardAccount[];
  /** The latest identity check at the second provider's verifier. */
  verification: { result: 'open' | 'passed' | 'failed' } | null;
  failedVerifications: number;
  isOnboarded: boolean;
  referrer: Account | null;
  claimedSkins: Set<string>;
};
