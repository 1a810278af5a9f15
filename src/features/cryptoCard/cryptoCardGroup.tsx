import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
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
    CryptoCardLimitRequest: { cardId: string; period?: 'daily' | 'monthly' };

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

export const cryptoCardGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.cryptoCard) ? null : (
    <>
      {stackScreen({
        name: 'CryptoCardLanding',
        getComponent: () =>
          import('./landing/CryptoCardLandingScreen').then((m) => m.CryptoCardLandingScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardKyc',
        getComponent: () =>
          import('./opening/CryptoCardKycScreen').then((m) => m.CryptoCardKycScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardKycOnboarding',
        getComponent: () =>
          import('./opening/kycScreens').then((m) => m.CryptoCardKycOnboardingScreen),
        options: { headerTitle: t('cryptoCard.kyc.title') },
      })}
      {stackScreen({
        name: 'CryptoCardKycReverification',
        getComponent: () =>
          import('./opening/kycScreens').then((m) => m.CryptoCardKycReverificationScreen),
        options: { headerTitle: t('cryptoCard.kyc.title') },
      })}
      {stackScreen({
        name: 'CryptoCardOrder',
        getComponent: () =>
          import('./ordering/CryptoCardOrderScreen').then((m) => m.CryptoCardOrderScreen),
        options: { headerTitle: t('cryptoCard.order.title') },
      })}
      {stackScreen({
        name: 'CryptoCardOrderPin',
        getComponent: () =>
          import('./ordering/CryptoCardOrderPinScreen').then((m) => m.CryptoCardOrderPinScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardOrderForm',
        getComponent: () =>
          import('./ordering/CryptoCardOrderFormScreen').then((m) => m.CryptoCardOrderFormScreen),
        options: { headerTitle: t('cryptoCard.order.address.title') },
      })}
      {stackScreen({
        name: 'CryptoCardOrderAggregator',
        getComponent: () =>
          import('./ordering/CryptoCardOrderAggregatorScreen').then(
            (m) => m.CryptoCardOrderAggregatorScreen,
          ),
        options: { headerTitle: t('cryptoCard.order.delivery.title') },
      })}
      {stackScreen({
        name: 'CryptoCardOrderSuccess',
        getComponent: () =>
          import('./ordering/CryptoCardOrderSuccessScreen').then(
            (m) => m.CryptoCardOrderSuccessScreen,
          ),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardPin',
        getComponent: () =>
          import('./settings/CryptoCardPinScreen').then((m) => m.CryptoCardPinScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardSkin',
        getComponent: () =>
          import('./settings/CryptoCardSkinScreen').then((m) => m.CryptoCardSkinScreen),
        options: { headerTitle: t('cryptoCard.CardSkin.title') },
      })}
      {stackScreen({
        name: 'CryptoCard3DS',
        getComponent: () =>
          import('./approvals/CryptoCard3DSScreen').then((m) => m.CryptoCard3DSScreen),
        options: { headerTitle: t('cryptoCard.3ds.title') },
      })}
      {stackScreen({
        name: 'CryptoCardTransaction',
        getComponent: () =>
          import('./transactions/CryptoCardTransactionScreen').then(
            (m) => m.CryptoCardTransactionScreen,
          ),
        options: { headerTitle: t('cryptoCard.dashboard.transaction.title') },
      })}
      {stackScreen({
        name: 'CryptoCardTransactionDetails',
        getComponent: () =>
          import('./transactions/CryptoCardTransactionDetailsScreen').then(
            (m) => m.CryptoCardTransactionDetailsScreen,
          ),
        options: { headerTitle: t('cryptoCard.transactionDetails.title') },
      })}
      {stackScreen({
        name: 'CryptoCardTransactionStatistics',
        getComponent: () =>
          import('./transactions/CryptoCardTransactionStatisticsScreen').then(
            (m) => m.CryptoCardTransactionStatisticsScreen,
          ),
        options: { headerTitle: t('cryptoCard.statistics.title') },
      })}
      {stackScreen({
        name: 'CryptoCardMerchantBlockList',
        getComponent: () =>
          import('./transactions/CryptoCardMerchantBlockListScreen').then(
            (m) => m.CryptoCardMerchantBlockListScreen,
          ),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardCashback',
        getComponent: () =>
          import('./cashback/CryptoCardCashbackScreen').then((m) => m.CryptoCardCashbackScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardCashbackCategoryDetails',
        getComponent: () =>
          import('./cashback/CryptoCardCashbackCategoryDetailsScreen').then(
            (m) => m.CryptoCardCashbackCategoryDetailsScreen,
          ),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardCashbackSettings',
        getComponent: () =>
          import('./cashback/CryptoCardCashbackSettingsScreen').then(
            (m) => m.CryptoCardCashbackSettingsScreen,
          ),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardAccountLimits',
        getComponent: () =>
          import('./limits/limitScreens').then((m) => m.CryptoCardAccountLimitsScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardAccountLimitDaily',
        getComponent: () =>
          import('./limits/limitScreens').then((m) => m.CryptoCardAccountLimitDailyScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardLimitRequest',
        getComponent: () =>
          import('./limits/CryptoCardLimitRequestScreen').then(
            (m) => m.CryptoCardLimitRequestScreen,
          ),
        options: { headerTitle: t('cryptoCard.limitRequest.title') },
      })}
      {stackScreen({
        name: 'CryptoCardSecurity',
        getComponent: () =>
          import('./limits/CryptoCardSecurityScreen').then((m) => m.CryptoCardSecurityScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardDashboard',
        getComponent: () =>
          import('./dashboard/CryptoCardDashboardScreen').then((m) => m.CryptoCardDashboardScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardList',
        getComponent: () =>
          import('./menu/CryptoCardListScreen').then((m) => m.CryptoCardListScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardDashboardSettings',
        getComponent: () =>
          import('./menu/CryptoCardDashboardCommonSettingsScreen').then(
            (m) => m.CryptoCardDashboardCommonSettingsScreen,
          ),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardBenefits',
        getComponent: () =>
          import('./menu/CryptoCardBenefitsScreen').then((m) => m.CryptoCardBenefitsScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardWalletExtension',
        getComponent: () =>
          import('./menu/CryptoCardWalletExtensionScreen').then(
            (m) => m.CryptoCardWalletExtensionScreen,
          ),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardCurrencySettings',
        getComponent: () =>
          import('./currencies/currencyListScreens').then(
            (m) => m.CryptoCardCurrencySettingsScreen,
          ),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardDepositCrypto',
        getComponent: () =>
          import('./currencies/currencyListScreens').then((m) => m.CryptoCardDepositCryptoScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardCurrencyEdit',
        getComponent: () =>
          import('./currencies/CryptoCardCurrencyEditScreen').then(
            (m) => m.CryptoCardCurrencyEditScreen,
          ),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardSpendPower',
        getComponent: () =>
          import('./spendPower/CryptoCardSpendPowerScreen').then(
            (m) => m.CryptoCardSpendPowerScreen,
          ),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardWidgets',
        getComponent: () =>
          import('./widgets/widgetScreens').then((m) => m.CryptoCardWidgetsScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardWidgetDetails',
        getComponent: () =>
          import('./widgets/widgetScreens').then((m) => m.CryptoCardWidgetDetailsScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardAutoInvestCreate',
        getComponent: () =>
          import('./autoInvest/CryptoCardAutoInvestCreateScreen').then(
            (m) => m.CryptoCardAutoInvestCreateScreen,
          ),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardPromoActivities',
        getComponent: () =>
          import('./promos/CryptoCardPromoActivitiesScreen').then(
            (m) => m.CryptoCardPromoActivitiesScreen,
          ),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CryptoCardPizzaDay',
        getComponent: () =>
          import('./promos/CryptoCardPizzaDayScreen').then((m) => m.CryptoCardPizzaDayScreen),
        options: NO_TITLE,
      })}
    </>
  );
