/*
 * Ties each card provider to its currency, the card types it issues, its abilities and its feature
 * flags. Currency and provider convert both ways: EUR goes with Wallester, USD with Brenholt.
 * Flags that are not loaded count as hidden and disabled, so no provider is visible until they
 * arrive.
 */
import { CryptoCardAccountProvider, CryptoCardType } from '#/shared/api/core/enums/cryptoCardEnums';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { CURRENCY_EUR, CURRENCY_USD } from '#/shared/currency/core/currencyConstants';
import type { CryptoCardFeatureFlag, CryptoCardFeatureFlags } from './api/cryptoCardService';

const { Brenholt, Wallester } = CryptoCardAccountProvider;

type MaybeProvider = CryptoCardAccountProvider | undefined;

export function cryptoCardProviderForCurrency(
  currency: string | undefined,
): CryptoCardAccountProvider {
  if (currency === CURRENCY_EUR) return Wallester;
  // An undefined currency is reported too. Like an unknown code it still gets Brenholt, so callers
  // can count on a provider.
  if (currency !== CURRENCY_USD) {
    captureException(new Error(`cryptoCardProviderForCurrency unknown currency: ${currency}`));
  }
  return Brenholt;
}

/**
 * The overloads spare callers with a known provider a check for undefined.
 */
export function cryptoCardProviderIntoCurrency(provider: CryptoCardAccountProvider): string;
export function cryptoCardProviderIntoCurrency(provider: MaybeProvider): string | undefined;
export function cryptoCardProviderIntoCurrency(provider: MaybeProvider): string | undefined {
  if (provider === Brenholt) return CURRENCY_USD;
  return provider === Wallester ? CURRENCY_EUR : undefined;
}

/** Disposable cards are not among them: those are ordered from the dashboard. */
export function cryptoCardOrderableTypes(provider: MaybeProvider): CryptoCardType[] {
  // The order matters: cryptoCardCanOrderType offers the first type that the account lacks. An
  // undefined provider gets both types.
  return provider === Brenholt
    ? [CryptoCardType.Virtual]
    : [CryptoCardType.Virtual, CryptoCardType.Physical];
}

export function cryptoCardProviderSupportsSkins(provider: MaybeProvider): boolean {
  return provider === Wallester;
}

export function cryptoCardProviderSupportsProvisioning(provider: MaybeProvider): boolean {
  return provider === Wallester;
}

export function cryptoCardFeatureIsVisible(flag: CryptoCardFeatureFlag | undefined): boolean {
  return flag?.visible ?? false;
}

export function cryptoCardFeatureIsEnabled(flag: CryptoCardFeatureFlag | undefined): boolean {
  return flag?.enabled ?? false;
}

function cryptoCardProviderIsVisible(
  flags: CryptoCardFeatureFlags | undefined,
  provider: CryptoCardAccountProvider,
): boolean {
  // The provider's enum value doubles as the key of its flag.
  return cryptoCardFeatureIsVisible(flags?.feature_flags[provider]);
}

export function cryptoCardVisibleProviders(
  flags: CryptoCardFeatureFlags | undefined,
): CryptoCardAccountProvider[] {
  // Keeps the enum's order, whatever order the flags come in.
  return Object.values(CryptoCardAccountProvider).filter((provider) =>
    cryptoCardProviderIsVisible(flags, provider),
  );
}
