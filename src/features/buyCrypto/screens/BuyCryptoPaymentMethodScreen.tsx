/*
 * Lets the user pick a payment method for the pair given in the route. The choice starts with the
 * route's method and card, lives in local state while the list changes it, and reaches the buy tab
 * when the confirm button pops back to the convert screen. Adding a card skips that button: the
 * card screen is opened without `isReturnBack`, so it pops to the convert screen itself.
 */
import { useState } from 'react';
import {
  PaymentMethodUnavailable,
  PaymentScreenState,
} from '#/features/payment/components/PaymentScreenState';
import { useBuyCryptoCard } from '#/features/payment/core/api/card';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { ButtonPlainLink, ButtonSimple, Screen, SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import {
  BuyCryptoMethodList,
  useBuyCryptoMethodsAreLoading,
} from '../components/method/BuyCryptoMethodList';
import { BuyCryptoP2PDisclaimer } from '../components/method/methodRows';
import { useBuyCryptoSettings } from '../core/api/buyCryptoSettings';
import {
  BuyCryptoMethod,
  type BuyCryptoMethodChoice,
  buyCryptoSettingsGetFiat,
} from '../core/buyCryptoSettings';
import { buyCryptoPopToConvert } from '../utils/buyCryptoPopToConvert';

/** Chooses how the purchase on the buy tab is paid. */
export function BuyCryptoPaymentMethodScreen() {
  const navigation = useNavigation();
  // What remains after the two tickers is the method and card that the form holds now.
  const { cryptoTicker, fiatTicker, ...chosen } = useRoute<'BuyCryptoPaymentMethod'>().params;
  const features = useAppFeatures();
  const isLoggedIn = useIsLoggedIn();
  const settings = useBuyCryptoSettings();
  // The route only seeds the state; later changes to its parameters don't reset a choice made
  // here.
  const [choice, setChoice] = useState<BuyCryptoMethodChoice>(chosen);
  // Looks up the chosen token, so that Checkout can be confirmed only while its card is found. A
  // token alone isn't enough.
  const card = useBuyCryptoCard(choice.cardToken);
  const areLoading = useBuyCryptoMethodsAreLoading();

  // The early returns stand below the hooks, which must run in the same order on every render.
  if (!isLoggedIn || !settings.data || areLoading) {
    return <PaymentScreenState queries={[settings]} title={t('buyCrypto.form.failed')} />;
  }
  const methods = buyCryptoSettingsGetFiat(settings.data, fiatTicker);
  // The settings have loaded but list nothing for this currency, so there is no choice to offer.
  if (!methods) return <PaymentMethodUnavailable />;

  // useRouteValues in useBuyCryptoForm picks these up. It takes a known card as Checkout and
  // ignores Checkout without one, a case in which the button below is disabled.
  const confirm = () =>
    buyCryptoPopToConvert(navigation, {
      type: ConvertType.Buy,
      buyCryptoCard: choice.cardToken,
      buyCryptoMethod: choice.method,
    });
  return (
    <Screen testID="BuyCryptoPaymentMethod">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
        <BuyCryptoMethodList
          choice={choice}
          fiatTicker={fiatTicker}
          isP2pEnabled={featureIsEnabled(features.p2p)}
          methods={methods}
          onAddCard={() => navigation.navigate('BuyCryptoAddCard')}
          onChoose={setChoice}
        />
        {choice.method === BuyCryptoMethod.P2p && (
          <BuyCryptoP2PDisclaimer cryptoTicker={cryptoTicker} />
        )}
        {methods[BuyCryptoMethod.Checkout] && (
          <ButtonSimple
            Button={ButtonPlainLink}
            onPress={() => navigation.navigate('SavedCards')}
            style={{ alignSelf: 'center' }}
            testID="ManageCards"
            text={t('buyCrypto.paymentMethod.manageCards')}
          />
        )}
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          disabled={!choice.method || (choice.method === BuyCryptoMethod.Checkout && !card)}
          onPress={confirm}
          testID="MethodConfirm"
          text={t('global.action.continue')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
