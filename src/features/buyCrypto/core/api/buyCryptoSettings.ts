/*
 * Loads what can be bought and how it can be paid for, and the figures of one chosen method, as
 * two hooks over the shared query layer. The offer is fetched together with the device's ability
 * for platform pay and narrowed to usable methods inside the query. The user's restrictions are
 * applied later, in `select`, so the cached offer doesn't depend on them. Once a method is chosen,
 * its `BuyCryptoDeposit` tells the second hook which deposit settings to ask for and which
 * provider to pick from them.
 */
import { getCryptoBuySettings } from '#/features/buyCrypto/core/api/cryptoBuyContracts';
import { depositSettingsQuery } from '#/features/deposit/core/api/fiatDeposits';
import type { DepositProvider } from '#/features/deposit/core/depositSettings';
import { platformPayAvailableQuery } from '#/features/payment/core/api/platformPay';
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import { apiErrorIsNotFound } from '#/shared/api/core/error/apiError';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { queryDependsOn } from '#/shared/api/core/query/queryDependsOn';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { always } from '#/shared/other/core/always';
import {
  type BuyCryptoDeposit,
  type BuyCryptoSettingsRaw,
  buyCryptoSettingsFromRaw,
  buyCryptoSettingsRemoveRestricted,
} from '../buyCryptoSettings';

function buyCryptoSettingsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(buyCryptoSettingsQuery),
    queryFn: async (context) => {
      const scope = apiScopeFromQuery(context);
      const [settings, isPlatformPayAvailable] = await Promise.all([
        httpContractExecute<BuyCryptoSettingsRaw>(getCryptoBuySettings(), context),
        // The other methods work on a device that can't tell.
        queryDependsOn(platformPayAvailableQuery(), { scope }).catch(() => false),
      ]);
      return buyCryptoSettingsFromRaw(settings, isPlatformPayAvailable);
    },
    enabled: always,
  });
}

/** What the user, or a guest, can buy and pay with. */
export function useBuyCryptoSettings() {
  const apiSettings = useQuery(apiSettingsQuery()).data;
  // Skipped until the API settings are there, since their restrictions decide which methods may be
  // shown.
  return useQuery(apiSettings ? buyCryptoSettingsQuery() : queryConfigSkip(), {
    select: (settings) =>
      apiSettings ? buyCryptoSettingsRemoveRestricted(settings, apiSettings) : settings,
  });
}

/** Of whom the exchange tells neither fees nor limits. One can pay all the same. */
const UNTOLD: DepositProvider = { priority: 0 };

/** The fees, limits and options of the chosen method. */
export function useBuyCryptoProvider(deposit: BuyCryptoDeposit | undefined) {
  const { data, error, isError, refetch } = useQuery(
    deposit ? depositSettingsQuery(deposit.params) : queryConfigSkip(),
    {
      // The provider's own entry comes first. When a saved card was sent along as beneficiary, the
      // first entry of the answer will do, whatever its key. Anything else counts as a provider
      // without figures.
      select: (settings) =>
        (deposit && settings[deposit.providerId]) ??
        (deposit?.params.beneficiary && Object.values(settings)[0]) ??
        UNTOLD,
    },
  );
  // A not-found answer becomes `UNTOLD` and no error, so paying stays possible. Other failures are
  // still told, for `refetch`.
  const isUntold = apiErrorIsNotFound(error);
  return { data: isUntold ? UNTOLD : data, isError: isError && !isUntold, refetch };
}
