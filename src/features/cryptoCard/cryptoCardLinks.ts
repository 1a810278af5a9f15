/*
 * Maps link paths to card routes, together with the parameters that each link may carry. The keys
 * are route names from `cryptoCardGroup`, and the parameter names must match the types declared
 * there.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

/**
 * A bare string stands for a path without parameters. As an example,
 * `crypto-card/cashback?currency=EUR` means the cashback screen with `{ currency: 'EUR' }`. Card
 * ids are not listed, so a link to the limits or security names an account at most.
 */
export const cryptoCardLinks = linkPathsMake({
  CryptoCardLanding: { path: 'crypto-card/landing', query: ['currency'] },
  CryptoCardDashboard: {
    path: 'crypto-card/dashboard',
    query: ['currency', 'openReferralModal', 'promoToken'],
  },
  CryptoCardCashback: { path: 'crypto-card/cashback', query: ['currency'] },
  CryptoCardOrder: { path: 'crypto-card/order', query: ['currency'], texts: ['referralId'] },
  CryptoCardKycReverification: 'crypto-card/kyc-update',
  CryptoCardTransaction: { path: 'crypto-card/transactions', query: ['currency'] },
  CryptoCardTransactionStatistics: {
    path: 'crypto-card/transactions/statistics',
    query: ['currency'],
  },
  CryptoCardBenefits: { path: 'crypto-card/benefits', query: ['currency'] },
  CryptoCardMerchantBlockList: { path: 'crypto-card/merchants/block-list', query: ['currency'] },
  CryptoCardPromoActivities: { path: 'crypto-card/promo-activities', query: ['currency'] },
  CryptoCardDashboardSettings: { path: 'crypto-card/settings', query: ['currency'] },
  CryptoCardAccountLimits: { path: 'crypto-card/settings/limits', query: ['currency'] },
  CryptoCardSecurity: { path: 'crypto-card/settings/security', query: ['currency'] },
  CryptoCardCurrencySettings: {
    path: 'crypto-card/settings/spending-priority',
    query: ['currency'],
  },
});
