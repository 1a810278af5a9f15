/*
 * Lets a logged-in user pick how to pay for the quote. The choice starts from the route
 * parameters, lives in local state while the list is open, and passes through useRfqPaymentMethod,
 * which gives the card, the method and the list for the fiat ticker. Confirming pops to RfqPayment
 * with the result as its parameters, so leaving in another way changes nothing there.
 */
import { useState } from 'react';
import {
  BuyCryptoMethodList,
  useBuyCryptoMethodsAreLoading,
} from '#/features/buyCrypto/components/method/BuyCryptoMethodList';
import { BuyCryptoMethod } from '#/features/buyCrypto/core/buyCryptoSettings';
import { buyCryptoCardGet } from '#/features/payment/core/api/card';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import {
  ButtonSimple,
  ResultInfo,
  Screen,
  ScreenStateNotAuthorized,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { useEvent } from '#/shared/eventbus/useEvent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { RfqDeadEnd, RfqLoading, RfqScreenHeader } from '../components/RfqPaymentAmountCard';
import { useRfqCurrencies } from '../core/api/rfqCurrencies';
import { useRfqPaymentMethod } from '../core/useRfqPaymentMethod';

const { Checkout } = BuyCryptoMethod;

function MethodChoice() {
  const navigation = useNavigation();
  // With the ticker taken out, chosen has the shape of a choice and can seed the state below.
  const { fiatTicker, ...chosen } = useRoute<'RfqPaymentMethod'>().params;
  const currencies = useRfqCurrencies();
  const areLoading = useBuyCryptoMethodsAreLoading();
  const [picked, setPicked] = useState(chosen);
  const { card, method, methods } = useRfqPaymentMethod({ ...picked, fiatTicker });
  // Built from what the hook returned and not from picked, so the list highlights, and the button
  // hands back, the resolved card and method.
  const choice = { cardToken: card?.token, method };
  useEvent('buyCryptoCardToken', (cardToken) => {
    // A newly added card is selected at once together with its method. If the token leads to no
    // card, the earlier pick stays.
    if (buyCryptoCardGet(cardToken)) setPicked({ cardToken, method: Checkout });
  });

  if (!currencies.data || areLoading) return <RfqLoading query={currencies} />;
  // Checked after loading has ended; before that, a missing list wouldn't yet mean that there is
  // nothing to pay with.
  if (!methods) {
    return (
      <RfqDeadEnd Result={ResultInfo} testID="RfqPaymentMethod/none" title={t('rfq.method.none')} />
    );
  }
  return (
    <>
      <Screen.Content contentContainerStyle={{ gap: SPACE.l, paddingTop: SPACE.s }}>
        <Text>{t('rfq.method.note')}</Text>
        <BuyCryptoMethodList
          choice={choice}
          fiatTicker={fiatTicker}
          isFeeHidden
          isP2pEnabled={false}
          methods={methods}
          onAddCard={() => navigation.navigate('BuyCryptoAddCard', { isReturnBack: true })}
          onChoose={setPicked}
        />
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          disabled={!method || (method === Checkout && !card)}
          onPress={() => navigation.popTo('RfqPayment', choice)}
          testID="MethodConfirm"
          text={t('global.action.continue')}
        />
      </Screen.ButtonContainer>
    </>
  );
}

export function RfqPaymentMethodScreen() {
  const isLoggedIn = useIsLoggedIn();
  return (
    <>
      <RfqScreenHeader title={t('rfq.method.title')} />
      {isLoggedIn ? (
        <Screen testID="RfqPaymentMethod">
          <MethodChoice />
        </Screen>
      ) : (
        <ScreenStateNotAuthorized />
      )}
    </>
  );
}
