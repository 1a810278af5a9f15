/*
 * Works out how a quote would be paid from the offer's currencies, the saved cards and the state
 * of Zen. The fiat currency's methods yield a default, the user's own choice goes before it, and
 * the resulting method decides whether a card is looked for. Nothing is stored: the result is
 * derived anew on each render, and what rests on the settings stays undefined until they arrive.
 */
import {
  BuyCryptoMethod,
  type BuyCryptoMethodChoice,
  buyCryptoSettingsFiatDefaultMethod,
  buyCryptoSettingsFiatIntoDeposit,
  buyCryptoSettingsGetFiat,
} from '#/features/buyCrypto/core/buyCryptoSettings';
import { buyCryptoSavedCardsQuery, useBuyCryptoCard } from '#/features/payment/core/api/card';
import { paymentZenChallengeQuery, zenIsConnected } from '#/features/payment/core/api/zen';
import { isDateValid } from '#/features/payment/core/savedCard';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { useRfqCurrencies } from './api/rfqCurrencies';

type RfqPaymentChoice = BuyCryptoMethodChoice & { fiatTicker?: string };

/** What a quote would be paid with: the user's choice, completed by the defaults. */
export function useRfqPaymentMethod({ cardToken, fiatTicker = '', ...chosen }: RfqPaymentChoice) {
  const settings = useRfqCurrencies().data;
  const savedCards = useQuery(buyCryptoSavedCardsQuery()).data;
  const zen = useQueryRealtime(paymentZenChallengeQuery()).data;
  const chosenCard = useBuyCryptoCard(cardToken);

  const methods = settings && buyCryptoSettingsGetFiat(settings, fiatTicker);
  const defaultMethod = methods && buyCryptoSettingsFiatDefaultMethod(methods, !!zen, false);
  const method = chosen.method ?? defaultMethod;
  // Only `Checkout` takes a card. The chosen one wins; without it the first saved card with a
  // valid date is used, so expired ones are passed over.
  const card =
    method === BuyCryptoMethod.Checkout
      ? (chosenCard ?? savedCards?.find(({ expirationDate }) => isDateValid(expirationDate)))
      : undefined;
  // `methodId` is what the fiat currency's methods hold under `method`, and is undefined when the
  // chosen method isn't among them. `deposit` gets the token of the card settled on above, which
  // may be a saved one that the user never picked.
  return {
    card,
    defaultMethod,
    deposit:
      methods &&
      buyCryptoSettingsFiatIntoDeposit(methods, { cardToken: card?.token, fiatTicker, method }),
    /** Zen is chosen, but the user's wallet isn't linked. */
    isZenLinkNeeded: method === BuyCryptoMethod.Zen && !zenIsConnected(zen),
    method,
    methodId: method && methods?.[method],
    methods,
  };
}
