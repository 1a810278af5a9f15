import type { ApiSettings } from '#/shared/api/core/session/apiSettingsTypes';
import type { EnumValue } from '#/shared/other/core/EnumValue';

/** An id that holds two of these belongs to the earlier one. */
export const DepositMethod = {
  ApplePay: 'APPLE_PAY',
  Checkout: 'CHECKOUT',
  ClearJunction: 'SEPA_CLEAR_JUNCTION',
  GooglePay: 'GOOGLE_PAY',
  Ivy: 'IVY_OPEN_BANKING',
  P2p: 'P2P_EXPRESS_WEPAY',
  Zen: 'ZEN',
} as const;
export type DepositMethod = EnumValue<typeof DepositMethod>;

/** One way in for a fiat currency. Amounts are in that currency; what is absent doesn't apply. */
export type DepositProvider = {
  /** The higher, the earlier its method is offered. */
  priority: number;
  minAmount?: string | null;
  maxAmount?: string | null;
  fixedFee?: string | null;
  /** "2" is 2 %. */
  flexPercent?: string | null;
  flexMinFee?: string | null;
  flexMaxFee?: string | null;
  options?: {
    /** Further fee schedules, by name. */
    additional?: Record<string, DepositProvider>;
    isNeedAdditinalKYCVerification?: boolean;
    isNeedBillingInfo?: boolean;
  };
};

/** The providers of one currency by id, in the exchange's order. */
export type DepositSettings = Record<string, DepositProvider>;

export function depositMethodPlatform(): DepositMethod {
  return DepositMethod.GooglePay;
}

function depositMethodMatchesId(method: DepositMethod, id: string): boolean {
  return id.includes(method);
}

export function depositMethodFromId(id: string): DepositMethod | undefined {
  return Object.values(DepositMethod).find((method) => depositMethodMatchesId(method, id));
}

export function depositProviderIsRestricted(id: string, { user }: Pick<ApiSettings, 'user'>) {
  return user?.restrictedProviders?.deposit?.includes(id) ?? false;
}

export function depositSettingsRemoveRestricted(
  settings: DepositSettings,
  apiSettings: Pick<ApiSettings, 'user'>,
): DepositSettings {
  return Object.fromEntries(
    Object.entries(settings).filter(([id]) => !depositProviderIsRestricted(id, apiSettings)),
  );
}

/** The first in the exchange's order, whatever its priority. */
export function depositSettingsGetId(
  settings: DepositSettings,
  method: DepositMethod,
): string | undefined {
  return Object.keys(settings).find((id) => depositMethodMatchesId(method, id));
}

export function depositSettingsGetProvider(
  settings: DepositSettings,
  method: DepositMethod,
): DepositProvider | undefined {
  const id = depositSettingsGetId(settings, method);
  return id === undefined ? undefined : settings[id];
}

function depositSettingsSortedIds(settings: DepositSettings): string[] {
  return Object.entries(settings)
    .sort(([, a], [, b]) => b.priority - a.priority)
    .map(([id]) => id);
}

/** Each method once, at the place of its provider of the highest priority. */
export function depositSettingsSortedMethods(settings: DepositSettings): DepositMethod[] {
  return [
    ...new Set(depositSettingsSortedIds(settings).flatMap((id) => depositMethodFromId(id) ?? [])),
  ];
}

export function depositSettingsProviderList(provider: DepositProvider): DepositProvider[] {
  return [provider, ...Object.values(provider.options?.additional ?? {})];
}

/** The schedules that a payer is shown: the further ones stand in the provider's own place. */
export function depositProviderSchedules(
  provider: DepositProvider | undefined,
): { name?: string; provider: DepositProvider }[] {
  const additional = Object.entries(provider?.options?.additional ?? {});
  if (additional.length > 0) return additional.map(([name, each]) => ({ name, provider: each }));
  return provider ? [{ provider }] : [];
}
