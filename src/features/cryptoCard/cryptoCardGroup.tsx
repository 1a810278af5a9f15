import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import type { DateRange } from '#/shared/time/dateRange';
import type { CryptoCardDeliveryAddress } from './core/api/cryptoCardOrders';
import type { CryptoCardDashboardWidgetType } from './core/cryptoCardConstants';

/** A link names the account by its currency; apply it with `useCryptoCardApplyCurrencyParam`. */
type OfAccount = { currency?: string };
/** Without an id, the card that the dashboard showed last is meant. */
type OfCard = OfAccount & { cardId?: string };
type Referred = { referralId?: string };

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    CryptoCardLanding: OfAccount | undefined;
    CryptoCardKyc: undefined;
    CryptoCardKycOnboarding: undefined;
    CryptoCardKycReverification: undefined;

    CryptoCardOrder: (OfAccount & Referred) | undefined;
    CryptoCardOrderPin: Referred | undefined;
    CryptoCardOrderForm: Referred & { pin: string };
    CryptoCardOrderAggregator: Referred & { delivery: CryptoCardDeliveryAddress; pin: string };
    CryptoCardOrderSuccess: { cardId: string };

    CryptoCardDashboard:
      | (OfCard & {
          didJustCreate?: boolean;
          didAutoInvestCreate?: boolean;
          openReferralModal?: boolean | string;
          promoToken?: string;
        })
      | undefined;
    CryptoCardList: undefined;
    CryptoCardDepositCrypto: undefined;
    CryptoCardSpendPower: undefined;
    CryptoCardWidgets: undefined;
    CryptoCardWidgetDetails: { type: CryptoCardDashboardWidgetType };
    CryptoCardAutoInvestCreate: { ticker?: string } | undefined;
    CryptoCardPromoActivities: OfAccount | undefined;
    CryptoCardPizzaDay: undefined;

    CryptoCardDashboardSettings: OfCard | undefined;
    CryptoCardBenefits: OfAccount | undefined;
    CryptoCardCurrencySettings: OfAccount | undefined;
    CryptoCardCurrencyEdit: undefined;
    CryptoCardPin: { cardId: string };
    CryptoCardSkin: OfCard | undefined;
    CryptoCardSecurity: OfCard | undefined;
    CryptoCardWalletExtension: OfCard | undefined;
    CryptoCardAccountLimits: OfCard | undefined;
    CryptoCardAccountLimitDaily: (OfCard & { period?: 'daily' | 'monthly' }) | undefined;
    CryptoCardLimitRequest: { cardId: string };

    CryptoCard3DS: { id: string };
    CryptoCardTransaction: OfAccount | undefined;
    CryptoCardTransactionDetails: { id: string };
    CryptoCardTransactionStatistics: (OfAccount & { dateRange?: DateRange }) | undefined;
    CryptoCardMerchantBlockList: OfAccount | undefined;
    CryptoCardCashback: OfAccount | undefined;
    CryptoCardCashbackCategoryDetails: { categoryId: string };
    CryptoCardCashbackSettings: undefined;
  }
}

export const cryptoCardGroup: NavigationGroup = () => null;
