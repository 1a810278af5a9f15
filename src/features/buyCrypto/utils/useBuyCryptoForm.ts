/*
 * Builds the buy form and keeps its pair and payment method valid. Values come in from the route,
 * from the event of a newly added card and from defaults, and all of them are written into the one
 * form. On mount the route's values are applied first; the effects for the method and the pair
 * then correct what isn't on offer. A corrected currency changes the watched tickers, which runs
 * the checks again until nothing needs replacing.
 */
import { useEffect, useEffectEvent } from 'react';
import { FIAT_DECIMALS } from '#/features/deposit/core/utils/depositFees';
import {
  buyCryptoCardGet,
  buyCryptoOneTimeCardQuery,
  buyCryptoSavedCardsQuery,
} from '#/features/payment/core/api/card';
import { paymentZenChallengeQuery } from '#/features/payment/core/api/zen';
import { ConvertDirection } from '#/shared/api/core/enums/marketEnums';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { CURRENCY_BTC } from '#/shared/currency/core/currencyConstants';
import { formUnitChange, inputFilterValue, useForm, useFormValue } from '#/shared/designSystem';
import { envFiat } from '#/shared/env/utils/envRegion';
import { useEvent } from '#/shared/eventbus/useEvent';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { linkTextCorrect } from '#/shared/navigation/links/linkTexts';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { CRYPTO_DECIMALS } from '../core/api/estimate';
import {
  type BuyCryptoForm,
  type BuyCryptoFormValues,
  buyCryptoFormSetMethod,
} from '../core/buyCryptoForm';
import {
  BuyCryptoMethod,
  type BuyCryptoSettings,
  buyCryptoFormMethodDefault,
  buyCryptoSettingsDefaultFiat,
  buyCryptoSettingsGetFiat,
  buyCryptoSettingsHasCrypto,
  buyCryptoSettingsHasFiat,
} from '../core/buyCryptoSettings';

const { Checkout, P2p } = BuyCryptoMethod;
/**
 * One shared object, so the form gets the same defaults on every render.
 */
const NO_VALUES: BuyCryptoFormValues = {};

/** Keeps a usable method in the form. A card that is gone, or was used once, is none. */
function useBuyCryptoMethodDefault(form: BuyCryptoForm, settings: BuyCryptoSettings | undefined) {
  const isLoggedIn = useIsLoggedIn();
  const isP2pEnabled = featureIsEnabled(useAppFeatures().p2p);
  const fiatTicker = useFormValue(form, ({ values }) => values.fiatTicker);
  const zen = useQueryRealtime(paymentZenChallengeQuery());
  const { data: savedCards, isFetched } = useQuery(buyCryptoSavedCardsQuery());
  const oneTimeCard = useQuery(buyCryptoOneTimeCardQuery()).data;

  const methods =
    settings && fiatTicker ? buyCryptoSettingsGetFiat(settings, fiatTicker) : undefined;
  // A logged-in user's cards must have been fetched first. Otherwise a saved card would look gone
  // while the list loads and would be replaced by the default. Logged-out users don't wait.
  const isWaiting = isLoggedIn && !(isFetched && zen.isFetched);
  const isZenSupported = zen.data !== undefined;
  useEffect(() => {
    if (!methods || isWaiting) return;
    // Read from the form's state and not subscribed to, so setting a method here doesn't run the
    // effect again. The check repeats when the offer changes, for example with another currency or
    // card list.
    const { cardToken, method } = form.state.values;
    const hasCard = [oneTimeCard, ...(savedCards ?? [])].some(
      (card) => card && card.token === cardToken,
    );
    // With Checkout and token "a" while only card "b" is left, `hasCard` is false and the default
    // takes over. P2p fails in the same way once its feature is off.
    const isUsable =
      method &&
      methods[method] &&
      (method !== Checkout || hasCard) &&
      (method !== P2p || isP2pEnabled);
    if (isUsable) return;
    const offer = { isP2pEnabled, isZenSupported, savedCards, settings: methods };
    buyCryptoFormSetMethod(form, buyCryptoFormMethodDefault(offer));
  }, [form, isP2pEnabled, isWaiting, isZenSupported, methods, oneTimeCard, savedCards]);
}

/** What a link, the method screen or the card screen has put into the route, applied once. */
function useRouteValues(form: BuyCryptoForm) {
  const navigation = useNavigation();
  const { params } = useRoute<'Convert'>();
  // As an effect event it sees the latest form and navigation, while the effect below depends on
  // the route's parameters alone.
  const apply = useEffectEvent((given: NonNullable<typeof params>) => {
    const { amount, buyCryptoCard, buyCryptoMethod, from, side, to } = given;
    // Also ends the cycle: replaceParams below drops these fields, so the run it causes returns
    // here. `side` alone counts for nothing, as it only qualifies an amount.
    if (!(amount || buyCryptoCard || buyCryptoMethod || from || to)) return;
    // The pair goes before the amount, because formUnitChange is handed the amount field of the
    // side that it changes. A side missing from the route stays as it is.
    buyCryptoFormSetPair(form, {
      ...(from && { fiatTicker: from.toUpperCase() }),
      ...(to && { cryptoTicker: to.toUpperCase() }),
    });
    // Without a `side` the amount is taken as fiat and filtered to fiat precision.
    const isReceive = side === ConvertDirection.To;
    const precision = isReceive ? CRYPTO_DECIMALS : FIAT_DECIMALS;
    const typed = amount && inputFilterValue(amount, { filter: 'decimal', precision });
    if (typed) {
      buyCryptoFormSetAmount(form, { amount: typed, isReceive });
      linkTextCorrect('amount', amount, typed);
    }

    // A known card wins over the method and implies Checkout. Checkout without a known card is
    // skipped, and the list of values keeps out arbitrary text from a link.
    if (buyCryptoCardGet(buyCryptoCard))
      buyCryptoFormSetMethod(form, { method: Checkout, cardToken: buyCryptoCard });
    else if (
      buyCryptoMethod !== Checkout &&
      Object.values(BuyCryptoMethod).includes(buyCryptoMethod!)
    ) {
      buyCryptoFormSetMethod(form, { method: buyCryptoMethod });
    }
    // Dropping the applied values keeps a later run from overwriting what the user has changed
    // since.
    navigation.replaceParams({ flow: given.flow, source: given.source, type: given.type });
  });
  useEffect(() => {
    if (params?.type === ConvertType.Buy) apply(params);
  }, [params]);
}

/** An amount stays with the currency that it was typed in. */
export function buyCryptoFormSetPair(
  form: BuyCryptoForm,
  { cryptoTicker, fiatTicker }: Pick<BuyCryptoFormValues, 'cryptoTicker' | 'fiatTicker'>,
): void {
  if (fiatTicker) formUnitChange(form, { fiatTicker }, ['fiatAmount']);
  if (cryptoTicker) formUnitChange(form, { cryptoTicker }, ['cryptoAmount']);
}

/**
 * Writes one side only; the other field keeps its old value, and `isReceive` tells which one
 * counts. `isChip` defaults to false, so typing after a chip clears its mark.
 */
export function buyCryptoFormSetAmount(
  form: BuyCryptoForm,
  { amount, isChip = false, isReceive }: { amount: string; isChip?: boolean; isReceive: boolean },
): void {
  form.setFieldValue(isReceive ? 'cryptoAmount' : 'fiatAmount', amount);
  form.setFieldValue('isReceive', isReceive);
  form.setFieldValue('isReceiveChips', isChip);
}

/** The buy form, which always holds a pair that is on offer and a method for it. */
export function useBuyCryptoForm(settings: BuyCryptoSettings | undefined): BuyCryptoForm {
  const form = useForm({ defaultValues: NO_VALUES });
  const { cryptoTicker, fiatTicker } = useFormValue(form, ({ values }) => ({
    cryptoTicker: values.cryptoTicker,
    fiatTicker: values.fiatTicker,
  }));
  useRouteValues(form);
  useBuyCryptoMethodDefault(form, settings);
  // Sent by the card screen when it was opened with `isReturnBack`. A token that isn't found
  // leaves the method alone.
  useEvent('buyCryptoCardToken', (cardToken) => {
    if (buyCryptoCardGet(cardToken)) buyCryptoFormSetMethod(form, { method: Checkout, cardToken });
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: the route may have changed the pair since this render.
  useEffect(() => {
    if (!settings) return;
    const { values } = form.state;
    // The form's own currency is kept if it is on offer, then the region's is tried, then the
    // settings' default. For crypto the order is the form's coin, BTC, then the first one listed.
    const fiat = [values.fiatTicker, envFiat()].find(
      (each) => each && buyCryptoSettingsHasFiat(settings, each),
    );
    const crypto = [values.cryptoTicker, CURRENCY_BTC].find(
      (each) => each && buyCryptoSettingsHasCrypto(settings, each),
    );
    buyCryptoFormSetPair(form, {
      fiatTicker: fiat ?? buyCryptoSettingsDefaultFiat(settings),
      cryptoTicker: crypto ?? settings.crypto[0],
    });
  }, [cryptoTicker, fiatTicker, form, settings]);
  return form;
}
