/*
 * Declares which parameters the card screens take and registers those screens with the app's
 * navigation. The two halves meet by route name: the types guide callers and `useRoute`, while the
 * group ties each name to its screen. Screens are handed over as functions that import them, so
 * navigation decides when their code loads. A new screen needs an entry in both halves, and one in
 * `cryptoCardLinks` if a link is to open it.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen, stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
import type { DateRange } from '#/shared/time/dateRange';
import type { CryptoCardDeliveryAddress } from './core/api/cryptoCardOrders';
import type { CryptoCardDashboardWidgetType } from './core/cryptoCardConstants';

/** A link names the account by its currency; apply it with `useCryptoCardApplyCurrencyParam`. */
type OfAccount = { currency?: string };
/** Without an id, the card that the dashboard showed last is meant. */
type OfCard = OfAccount & { cardId?: string };
/**
 * Carried through the order steps, from the first screen to the aggregator, so each step has to
 * pass it on to the next or it is lost.
 */
type Referred = { referralId?: string };

/**
 * Declaration merging adds these names to the app's shared `Routes`, with no effect at run time.
 * Where a type includes `undefined`, the route can be opened without parameters; the others must
 * be given an object.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    CryptoCardLanding: OfAccount | undefined;
    CryptoCardKyc: undefined;
    CryptoCardKycOnboarding: undefined;
    CryptoCardKycReverification: undefined;

    CryptoCardOrder: (OfAccount & Referred) | undefined;
    CryptoCardOrderPin: Referred | undefined;
    /**
     * The pin is required, so it has to be known before the form opens. The aggregator then needs
     * that pin together with a delivery address, which fixes the order of these steps.
     */
    CryptoCardOrderForm: Referred & { pin: string };
    CryptoCardOrderAggregator: Referred & { delivery: CryptoCardDeliveryAddress; pin: string };
    /**
     * The id may be missing but the object may not: a caller without an id still passes `{}`.
     */
    CryptoCardOrderSuccess: { cardId?: string };

    /**
     * A link can fill only the currency, `openReferralModal` and `promoToken`, as listed in
     * `cryptoCardLinks`. The card id and the two `did…` flags come from navigation inside the app.
     */
    CryptoCardDashboard:
      | (OfCard & {
          didJustCreate?: boolean;
          didAutoInvestCreate?: boolean;
          /**
           * Text is allowed beside a boolean, so a test for `=== true` would miss a value that
           * came as text.
           */
          openReferralModal?: boolean | string;
          promoToken?: string;
        })
      | undefined;
    CryptoCardList: undefined;
    CryptoCardDepositCrypto: undefined;
    CryptoCardSpendPower: undefined;
    CryptoCardWidgets: undefined;
    /**
     * The widget type is required, as the details have no default widget to fall back on in their
     * parameters.
     */
    CryptoCardWidgetDetails: { type: CryptoCardDashboardWidgetType };
    CryptoCardAutoInvestCreate: { ticker?: string } | undefined;
    CryptoCardPromoActivities: OfAccount | undefined;
    CryptoCardPizzaDay: undefined;

    CryptoCardDashboardSettings: OfCard | undefined;
    CryptoCardBenefits: OfAccount | undefined;
    CryptoCardCurrencySettings: OfAccount | undefined;
    /**
     * Takes no currency: the edit screen opens its gate without one and works on the account id
     * that the gate hands it.
     */
    CryptoCardCurrencyEdit: undefined;
    /**
     * Here the card must be named. Unlike the `OfCard` routes around it, this one has no fallback
     * to the card shown last.
     */
    CryptoCardPin: { cardId: string };
    CryptoCardSkin: OfCard | undefined;
    CryptoCardSecurity: OfCard | undefined;
    CryptoCardWalletExtension: OfCard | undefined;
    CryptoCardAccountLimits: OfCard | undefined;
    /**
     * The period may be left out, and so may all parameters, so the screen has to cope with
     * neither being there.
     */
    CryptoCardAccountLimitDaily: (OfCard & { period?: 'daily' | 'monthly' }) | undefined;
    /**
     * Takes the same periods as the limit screen above, but a request always names its card.
     */
    CryptoCardLimitRequest: { cardId: string; period?: 'daily' | 'monthly' };

    CryptoCard3DS: { id: string };
    CryptoCardTransaction: OfAccount | undefined;
    CryptoCardTransactionDetails: { id: string };
    /**
     * The range is an object that only code in the app passes; the link to this screen carries
     * just the currency.
     */
    CryptoCardTransactionStatistics: (OfAccount & { dateRange?: DateRange }) | undefined;
    CryptoCardMerchantBlockList: OfAccount | undefined;
    CryptoCardCashback: OfAccount | undefined;
    CryptoCardCashbackCategoryDetails: { categoryId: string };
    CryptoCardCashbackSettings: undefined;
  }
}

/**
 * Returns null once the feature is hidden for good, so none of these routes exist then and nothing
 * should navigate to them. The header titles are translated while the group is built, so a change
 * of language reaches them only when this function runs again. Some routes share a module, such as
 * the two limit screens, and are told apart by the route name given to `routeScreen`.
 */
export const cryptoCardGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.cryptoCard) ? null : (
    <>
      {routeScreen('CryptoCardLanding', () => import('./landing/CryptoCardLandingScreen'))}
      {routeScreen('CryptoCardKyc', () => import('./opening/CryptoCardKycScreen'))}
      {routeScreen('CryptoCardKycOnboarding', () => import('./opening/kycScreens'), {
        headerTitle: t('cryptoCard.kyc.title'),
      })}
      {routeScreen('CryptoCardKycReverification', () => import('./opening/kycScreens'), {
        headerTitle: t('cryptoCard.kyc.title'),
      })}
      {routeScreen('CryptoCardOrder', () => import('./ordering/CryptoCardOrderScreen'), {
        headerTitle: t('cryptoCard.order.title'),
      })}
      {routeScreen('CryptoCardOrderPin', () => import('./ordering/CryptoCardOrderPinScreen'))}
      {routeScreen('CryptoCardOrderForm', () => import('./ordering/CryptoCardOrderFormScreen'), {
        headerTitle: t('cryptoCard.order.address.title'),
      })}
      {routeScreen(
        'CryptoCardOrderAggregator',
        () => import('./ordering/CryptoCardOrderAggregatorScreen'),
        { headerTitle: t('cryptoCard.order.delivery.title') },
      )}
      {routeScreen(
        'CryptoCardOrderSuccess',
        () => import('./ordering/CryptoCardOrderSuccessScreen'),
      )}
      {routeScreen('CryptoCardPin', () => import('./settings/CryptoCardPinScreen'))}
      {routeScreen('CryptoCardSkin', () => import('./settings/CryptoCardSkinScreen'), {
        headerTitle: t('cryptoCard.CardSkin.title'),
      })}
      {routeScreen('CryptoCard3DS', () => import('./approvals/CryptoCard3DSScreen'), {
        headerTitle: t('cryptoCard.3ds.title'),
      })}
      {routeScreen(
        'CryptoCardTransaction',
        () => import('./transactions/CryptoCardTransactionScreen'),
        { headerTitle: t('cryptoCard.dashboard.transaction.title') },
      )}
      {routeScreen(
        'CryptoCardTransactionDetails',
        () => import('./transactions/CryptoCardTransactionDetailsScreen'),
        { headerTitle: t('cryptoCard.transactionDetails.title') },
      )}
      {routeScreen(
        'CryptoCardTransactionStatistics',
        () => import('./transactions/CryptoCardTransactionStatisticsScreen'),
        { headerTitle: t('cryptoCard.statistics.title') },
      )}
      {routeScreen(
        'CryptoCardMerchantBlockList',
        () => import('./transactions/CryptoCardMerchantBlockListScreen'),
      )}
      {routeScreen('CryptoCardCashback', () => import('./cashback/CryptoCardCashbackScreen'))}
      {routeScreen(
        'CryptoCardCashbackCategoryDetails',
        () => import('./cashback/CryptoCardCashbackCategoryDetailsScreen'),
      )}
      {routeScreen(
        'CryptoCardCashbackSettings',
        () => import('./cashback/CryptoCardCashbackSettingsScreen'),
      )}
      {routeScreen('CryptoCardAccountLimits', () => import('./limits/limitScreens'))}
      {routeScreen('CryptoCardAccountLimitDaily', () => import('./limits/limitScreens'))}
      {routeScreen(
        'CryptoCardLimitRequest',
        () => import('./limits/CryptoCardLimitRequestScreen'),
        { headerTitle: t('cryptoCard.limitRequest.title') },
      )}
      {routeScreen('CryptoCardSecurity', () => import('./limits/CryptoCardSecurityScreen'))}
      {routeScreen('CryptoCardDashboard', () => import('./dashboard/CryptoCardDashboardScreen'))}
      {routeScreen('CryptoCardList', () => import('./menu/CryptoCardListScreen'))}
      {stackScreen({
        name: 'CryptoCardDashboardSettings',
        // The component is not named after its route plus `Screen`, as
        // `CryptoCardDepositCryptoScreen` is, so it is picked from the module by hand here.
        // Renaming either side means changing this line.
        getComponent: () =>
          import('./menu/CryptoCardDashboardCommonSettingsScreen').then(
            (m) => m.CryptoCardDashboardCommonSettingsScreen,
          ),
      })}
      {routeScreen('CryptoCardBenefits', () => import('./menu/CryptoCardBenefitsScreen'))}
      {routeScreen(
        'CryptoCardWalletExtension',
        () => import('./menu/CryptoCardWalletExtensionScreen'),
      )}
      {routeScreen('CryptoCardCurrencySettings', () => import('./currencies/currencyListScreens'))}
      {routeScreen('CryptoCardDepositCrypto', () => import('./currencies/currencyListScreens'))}
      {routeScreen(
        'CryptoCardCurrencyEdit',
        () => import('./currencies/CryptoCardCurrencyEditScreen'),
      )}
      {routeScreen('CryptoCardSpendPower', () => import('./spendPower/CryptoCardSpendPowerScreen'))}
      {routeScreen('CryptoCardWidgets', () => import('./widgets/widgetScreens'))}
      {routeScreen('CryptoCardWidgetDetails', () => import('./widgets/widgetScreens'))}
      {routeScreen(
        'CryptoCardAutoInvestCreate',
        () => import('./autoInvest/CryptoCardAutoInvestCreateScreen'),
      )}
      {routeScreen(
        'CryptoCardPromoActivities',
        () => import('./promos/CryptoCardPromoActivitiesScreen'),
      )}
      {routeScreen('CryptoCardPizzaDay', () => import('./promos/CryptoCardPizzaDayScreen'))}
    </>
  );
