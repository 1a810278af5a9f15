import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const cryptoCardLinks: LinkPaths = {
  CryptoCardLanding: 'crypto-card/landing',
  CryptoCardDashboard: 'crypto-card/dashboard',
  CryptoCardCashback: 'crypto-card/cashback',
  CryptoCardOrder: 'crypto-card/order',
  CryptoCardKycReverification: 'crypto-card/kyc-update',
  CryptoCardTransaction: 'crypto-card/transactions',
  CryptoCardTransactionStatistics: 'crypto-card/transactions/statistics',
  CryptoCardBenefits: 'crypto-card/benefits',
  CryptoCardMerchantBlockList: 'crypto-card/merchants/block-list',
  CryptoCardPromoActivities: 'crypto-card/promo-activities',
  CryptoCardDashboardSettings: 'crypto-card/settings',
  CryptoCardAccountLimits: 'crypto-card/settings/limits',
  CryptoCardSecurity: 'crypto-card/settings/security',
  CryptoCardCurrencySettings: 'crypto-card/settings/spending-priority',
};
