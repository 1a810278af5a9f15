/*
 * Declares the parameters of the gift card routes and registers a screen for each of them. Every
 * screen comes through a dynamic import, so its code stays out of the startup path.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen, stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
import type { GiftCardOrder } from './core/api/giftCardPurchases';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    GiftCardCreate: { category?: string; country?: string } | undefined;
    /** `country` is the code of the one that the catalogue was showing. */
    GiftCardAbout: { slug: string; country?: string };
    GiftCardLanding: undefined;
    /** Something to pay, or a purchase to follow. */
    GiftCardPayment: { order: GiftCardOrder } | { requestId: string };
    GiftCardTerms: { terms: string };
    GiftCardOwned: undefined;
    GiftCardOwnedInfo: { requestId: string };
  }
}

/**
 * Both screens of owned cards live in one module, so they share this import.
 */
const owned = () => import('./screens/myGiftCardScreens');

/**
 * Null registers no routes at all. A feature that is only disabled keeps its routes, and screens
 * such as the catalogue then say themselves that it is not available.
 */
export const giftCardGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.giftCard) ? null : (
    <>
      {stackScreen({
        name: 'GiftCardCreate',
        getComponent: () =>
          import('./screens/CreateGiftCardScreen').then((m) => m.CreateGiftCardScreen),
      })}
      {stackScreen({
        name: 'GiftCardAbout',
        // The slug tells one brand's screen from another's, so two brands can lie on the stack
        // together. The country is not part of the identity.
        getId: ({ params }) => params.slug,
        getComponent: () =>
          import('./screens/AboutGiftCardScreen').then((m) => m.AboutGiftCardScreen),
      })}
      {routeScreen('GiftCardLanding', () => import('./screens/GiftCardLandingScreen'), {
        headerTitle: t('giftcard.about.header'),
      })}
      {routeScreen('GiftCardPayment', () => import('./screens/GiftCardPaymentScreen'))}
      {routeScreen('GiftCardTerms', () => import('./screens/GiftCardTermsScreen'), {
        headerTitle: t('giftcard.payment.termsAndConditions'),
      })}
      {stackScreen({
        name: 'GiftCardOwned',
        getComponent: () => owned().then((m) => m.MyGiftCardsScreen),
      })}
      {stackScreen({
        name: 'GiftCardOwnedInfo',
        getComponent: () => owned().then((m) => m.MyGiftCardInfoScreen),
      })}
    </>
  );
