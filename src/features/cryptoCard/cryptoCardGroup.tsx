import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    CryptoCardLanding: { currency?: string } | undefined;
    CryptoCardDashboard:
      | { currency?: string; openReferralModal?: boolean | string; promoToken?: string }
      | undefined;
    CryptoCardOrder: { currency?: string; referralId?: string } | undefined;
    CryptoCardKycReverification: undefined;
    CryptoCardCashback: { currency?: string } | undefined;
    CryptoCardTransaction: { currency?: string } | undefined;
    CryptoCardTransactionStatistics: { currency?: string } | undefined;
    CryptoCardBenefits: { currency?: string } | undefined;
    CryptoCardMerchantBlockList: { currency?: string } | undefined;
    CryptoCardPromoActivities: { currency?: string } | undefined;
    CryptoCardDashboardSettings: { currency?: string } | undefined;
    CryptoCardAccountLimits: { currency?: string } | undefined;
    CryptoCardSecurity: { currency?: string } | undefined;
    CryptoCardCurrencySettings: { currency?: string } | undefined;
  }
}

export const cryptoCardGroup: NavigationGroup = () => null;
