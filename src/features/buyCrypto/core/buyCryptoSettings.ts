/*
 * Decides which payment methods are offered for a fiat currency, which one is preselected and what
 * the choice means for the deposit. The exchange's settings are narrowed twice:
 * `buyCryptoSettingsFromRaw` keeps what the app knows and the device can do, and
 * `buyCryptoSettingsRemoveRestricted` what the user may use. The methods of one currency then give
 * the list and its default. The choice becomes a `BuyCryptoDeposit`, with which the provider is
 * looked up, and from that provider come the limits.
 */
import { cryptoCardLastDigits } from '#/features/cryptoCard/core/cryptoCardLastDigits';
import type { DepositSettingsParams } from '#/features/deposit/core/api/fiatDeposits';
import {
  type DepositProvider,
  depositProviderIsRestricted,
  depositProviderSchedules,
} from '#/features/deposit/core/depositSettings';
import { isDateValid, type SavedCard } from '#/features/payment/core/savedCard';
import type { ApiSettings } from '#/shared/api/core/session/apiSettingsTypes';
import type { Translator } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { Decimal } from '#/shared/other/decimal';

/**
 * The values are also the keys under which the exchange lists its providers, so changing one here
 * hides that method.
 */
export const BuyCryptoMethod = {
  ApplePay: 'APPLE_PAY',
  Checkout: 'CHECKOUT',
  GooglePay: 'GOOGLE_PAY',
  Ivy: 'IVY_OPEN_BANKING',
  P2p: 'P2P_EXPRESS',
  Zen: 'ZEN',
} as const;
export type BuyCryptoMethod = EnumValue<typeof BuyCryptoMethod>;

/** The id of the provider behind each method of one fiat currency. */
export type BuyCryptoFiatSettings = Partial<Record<BuyCryptoMethod, string>>;

export type BuyCryptoSettings = { crypto: string[]; fiat: Record<string, BuyCryptoFiatSettings> };

/** As the exchange tells them, with methods that the app may not know. */
export type BuyCryptoSettingsRaw = {
  crypto: string[];
  fiat: Record<string, Record<string, string>>;
};

export type BuyCryptoMethodChoice = { method?: BuyCryptoMethod; cardToken?: string };

const { ApplePay, Checkout, GooglePay, Ivy, P2p, Zen } = BuyCryptoMethod;

export function buyCryptoMethodPlatform(): BuyCryptoMethod {
  return GooglePay;
}

export function buyCryptoMethodHasSwissDisclaimer(method: BuyCryptoMethod | undefined): boolean {
  return method === GooglePay || method === Ivy;
}

export function buyCryptoMethodTitle({
  card,
  method,
  t,
  zenPhone,
}: {
  card?: SavedCard | null;
  method: BuyCryptoMethod | undefined;
  t: Translator;
  zenPhone?: string | null;
}): string | undefined {
  switch (method) {
    case ApplePay:
      return t('buyCrypto.applePay.title');
    case Checkout:
      // Without a card the title invites the user to add one.
      return card ? `**** ${cryptoCardLastDigits(card.cardNumber)}` : t('buyCrypto.addCard.text');
    case GooglePay:
      return t('buyCrypto.googlePay.title');
    case Ivy:
      return t('buyCrypto.openBanking.title');
    case P2p:
      return t('buyCrypto.p2pExpress.title');
    case Zen:
      return zenPhone
        ? t('buyCrypto.zen.titleSelected', { phoneNumber: zenPhone })
        : t('buyCrypto.zen.title');
    default:
      return undefined;
  }
}

/** A fiat currency that is left without a method isn't offered. */
function fiatMap<Value>(
  fiat: Record<string, Value>,
  methodsOf: (value: Value) => [string, string][],
): BuyCryptoSettings['fiat'] {
  // `flatMap` filters and maps in one go: a currency gives one pair, or none when it has no
  // methods. The order of the currencies is kept, on which the default one depends.
  return Object.fromEntries(
    Object.entries(fiat).flatMap(([ticker, value]) => {
      const methods = methodsOf(value);
      return methods.length > 0 ? [[ticker, Object.fromEntries(methods)]] : [];
    }),
  );
}

export function buyCryptoSettingsFromRaw(
  { crypto, fiat }: BuyCryptoSettingsRaw,
  isPlatformPayAvailable: boolean,
): BuyCryptoSettings {
  // The lookup goes by this list and not by the exchange's keys, so a method that the app doesn't
  // know falls away, as does one without a provider id.
  const usable = [Checkout, ...(isPlatformPayAvailable ? [GooglePay] : []), Ivy, P2p, Zen];
  return {
    crypto,
    fiat: fiatMap(fiat, (methods) =>
      usable.flatMap((method) => {
        const id = methods[method];
        return id ? [[method, id]] : [];
      }),
    ),
  };
}

export function buyCryptoSettingsRemoveRestricted(
  { crypto, fiat }: BuyCryptoSettings,
  apiSettings: Pick<ApiSettings, 'user'>,
): BuyCryptoSettings {
  // Restrictions are by provider and not by method: with `USD_3` restricted, Checkout goes from
  // USD but stays in a currency where another provider is behind it.
  return {
    crypto,
    fiat: fiatMap(fiat, (methods) =>
      Object.entries(methods).filter(([, id]) => !depositProviderIsRestricted(id, apiSettings)),
    ),
  };
}

export function buyCryptoSettingsHasCrypto({ crypto }: BuyCryptoSettings, ticker: string): boolean {
  return crypto.includes(ticker);
}

export function buyCryptoSettingsHasFiat({ fiat }: BuyCryptoSettings, ticker: string): boolean {
  // Own keys only, so that a ticker such as `constructor` isn't found on the object's prototype.
  return Object.hasOwn(fiat, ticker);
}

export function buyCryptoSettingsGetFiat(
  settings: BuyCryptoSettings,
  ticker: string,
): BuyCryptoFiatSettings | undefined {
  return buyCryptoSettingsHasFiat(settings, ticker) ? settings.fiat[ticker] : undefined;
}

/**
 * The first in the order of the settings, or undefined when no currency is left.
 */
export function buyCryptoSettingsDefaultFiat({ fiat }: BuyCryptoSettings): string | undefined {
  return Object.keys(fiat)[0];
}

/** The offered methods, those that ask least of the user first. */
export function buyCryptoSettingsFiatMethods(
  methods: BuyCryptoFiatSettings,
  isZenSupported: boolean,
  isP2pEnabled: boolean,
): BuyCryptoMethod[] {
  // The order of this array is the order on the screen and also picks the default. Zen and P2P
  // need their flag besides a provider: with Checkout, Zen and P2P offered but Zen unsupported,
  // Checkout and P2P remain.
  return [GooglePay, Checkout, Ivy, Zen, P2p].filter(
    (method) =>
      methods[method] && (method !== Zen || isZenSupported) && (method !== P2p || isP2pEnabled),
  );
}

export function buyCryptoSettingsFiatDefaultMethod(
  methods: BuyCryptoFiatSettings,
  isZenSupported: boolean,
  isP2pEnabled: boolean,
): BuyCryptoMethod | undefined {
  return buyCryptoSettingsFiatMethods(methods, isZenSupported, isP2pEnabled)[0];
}

/** Whoever has kept a card wants to pay with it. */
export function buyCryptoFormMethodDefault(offer: {
  isP2pEnabled: boolean;
  isZenSupported: boolean;
  savedCards: SavedCard[] | undefined;
  settings: BuyCryptoFiatSettings;
}): BuyCryptoMethodChoice {
  const { isP2pEnabled, isZenSupported, savedCards, settings } = offer;
  // The first card that is still valid wins, in the order in which the cards come. None is found
  // while they are still loading.
  const card = savedCards?.find(({ expirationDate }) => isDateValid(expirationDate));
  // A card helps only where the currency offers Checkout. Otherwise the default is taken, without
  // a token, and may be undefined.
  if (card && settings[Checkout]) return { method: Checkout, cardToken: card.token };
  return { method: buyCryptoSettingsFiatDefaultMethod(settings, isZenSupported, isP2pEnabled) };
}

/** Whom to pay, and what to ask `depositSettingsQuery` for that provider's fees and limits. */
export type BuyCryptoDeposit = { providerId: string; params: DepositSettingsParams };

export function buyCryptoSettingsFiatIntoDeposit(
  methods: BuyCryptoFiatSettings,
  { cardToken, fiatTicker, method }: BuyCryptoMethodChoice & { fiatTicker: string },
): BuyCryptoDeposit | undefined {
  const providerId = method && methods[method];
  // Either nothing is chosen yet, or the currency doesn't offer the method, as may happen after a
  // change of currency.
  if (!providerId) return undefined;
  // With a saved card, `ticker` carries the provider's id and the card goes along as beneficiary;
  // otherwise it is the fiat currency. For Checkout behind `USD_3` that means `USD_3` with a card
  // and `USD` without one.
  return method === Checkout && cardToken
    ? { providerId, params: { beneficiary: { cardToken }, ticker: providerId } }
    : { providerId, params: { ticker: fiatTicker } };
}

/** The widest limits of the provider's schedules; null where one of them has none. */
export function buyCryptoLimitsForDeposit(provider: DepositProvider | undefined) {
  const schedules = depositProviderSchedules(provider).map((each) => each.provider);
  // Needed before `widest`, whose `reduce` has no initial value and would throw on an empty list.
  if (schedules.length === 0) return undefined;
  // A null means no limit and beats any number, so once kept it stays. Numbers are compared as
  // decimals, since as text `20` would come before `5`: minimums of 20 and 5 give 5, and maximums
  // of null and 500 give null.
  const widest = (side: 'minAmount' | 'maxAmount', isWider: 'lt' | 'gt') =>
    schedules
      .map((each) => each[side] ?? null)
      .reduce((kept, each) =>
        kept !== null && (each === null || new Decimal(each)[isWider](kept)) ? each : kept,
      );
  return { maxAmount: widest('maxAmount', 'gt'), minAmount: widest('minAmount', 'lt') };
}
