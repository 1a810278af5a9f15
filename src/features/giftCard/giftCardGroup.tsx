import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';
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

const owned = () => import('./screens/myGiftCardScreens');

export const giftCardGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.giftCard) ? null : (
    <StackGroup screenOptions={NO_TITLE}>
      {stackScreen({
        name: 'GiftCardCreate',
        getComponent: () =>
          import('./screens/CreateGiftCardScreen').then((m) => m.CreateGiftCardScreen),
      })}
      {stackScreen({
        name: 'GiftCardAbout',
        getId: ({ params }) => params.slug,
        getComponent: () =>
          import('./screens/AboutGiftCardScreen').then((m) => m.AboutGiftCardScreen),
      })}
      {stackScreen({
        name: 'GiftCardLanding',
        getComponent: () =>
          import('./screens/GiftCardLandingScreen').then((m) => m.GiftCardLandingScreen),
        options: { headerTitle: t('giftcard.about.header') },
      })}
      {stackScreen({
        name: 'GiftCardPayment',
        getComponent: () =>
          import('./screens/GiftCardPaymentScreen').then((m) => m.GiftCardPaymentScreen),
      })}
      {stackScreen({
        name: 'GiftCardTerms',
        getComponent: () =>
          import('./screens/GiftCardTermsScreen').then((m) => m.GiftCardTermsScreen),
        options: { headerTitle: t('giftcard.payment.termsAndConditions') },
      })}
      {stackScreen({
        name: 'GiftCardOwned',
        getComponent: () => owned().then((m) => m.MyGiftCardsScreen),
      })}
      {stackScreen({
        name: 'GiftCardOwnedInfo',
        getComponent: () => owned().then((m) => m.MyGiftCardInfoScreen),
      })}
    </StackGroup>
  );
