/*
 * Defines the settings query and the five mutations of a Vessim, along with the refresh that
 * follows them. The mutations share one sender, and those that need a second factor flatten it
 * into the body first. Every mutation names the same three views as changed and gives the same
 * delay, because the new state can't be read back immediately.
 */
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import type { Web3Proof } from '#/features/web3/core/web3Api';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryInvalidateAll } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { VESSIM_PATH, VESSIM_REFETCH_INTERVAL, vessimDashboardQuery } from './vessimDashboardQuery';
import type { VessimSettings } from './vessimRecords';

/** How long the network takes to record a change. */
const RECORDING_TIME = 3000;

/**
 * Mixed into the request types of the address mutations, so that the compiler refuses a call
 * without a second factor.
 */
type Confirmed = { twoFa: TwoFaPayload };

export function vessimSettingsQuery() {
  // The function itself serves as the identity in the key, which is why queries can be listed in
  // VIEWS as functions and needn't be called there. The settings are read again every 10 seconds,
  // so a change in availability shows without a reload.
  return queryConfigMake({
    queryKey: queryKeyMake(vessimSettingsQuery),
    queryFn: (context) => httpRead<VessimSettings>(context, `${VESSIM_PATH}/settings`),
    enabled: true,
    refetchInterval: VESSIM_REFETCH_INTERVAL,
  });
}

/** Whatever shows the user's Vessim. */
const VIEWS = [vessimDashboardQuery, vessimSettingsQuery, apiSettingsQuery];

/**
 * Settles when all three invalidations have, and rejects if one of them does. Callers that don't
 * want to wait discard the promise.
 */
export function vessimInvalidateDependQueries(): Promise<unknown> {
  return Promise.all(VIEWS.map(queryInvalidateAll));
}

/** The first reading only shows that the network is busy; the one after its delay brings the change. */
const busyShow = () => void vessimInvalidateDependQueries();

/**
 * The path is appended to the common base, so it must be empty or start with a slash.
 */
function send(method: 'DELETE' | 'POST', path: string, body: object) {
  return httpExecute({ method, url: { path: VESSIM_PATH + path }, body });
}

/**
 * Lifts the factor out of its wrapper to the top level of the body: { address: '0xA', twoFa: {
 * totp: '123456' } } becomes address, passkey and totp side by side, with passkey undefined. The
 * parameter type names only twoFa, but the rest pattern carries along whatever else was passed,
 * such as the address or the wallet's proof.
 */
function withFactor({ twoFa: { passkey, totp }, ...fields }: Confirmed) {
  return { ...fields, passkey, totp };
}

export function vessimCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(vessimCreateMutation),
    // The empty path posts to the base address itself. No second factor is part of this body.
    mutationFn: (body: { hideHold: boolean }) => send('POST', '', body),
    changes: VIEWS,
    changesDelay: RECORDING_TIME,
    onSuccess: busyShow,
  });
}

export function vessimHideHoldMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(vessimHideHoldMutation),
    mutationFn: (body: { hideHold: boolean }) => send('POST', '/hide-hold', body),
    changes: VIEWS,
    changesDelay: RECORDING_TIME,
    onSuccess: busyShow,
  });
}

export function vessimPrimaryAddressMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(vessimPrimaryAddressMutation),
    mutationFn: (request: Confirmed & { address: string }) =>
      send('POST', '/primary', withFactor(request)),
    changes: VIEWS,
    changesDelay: RECORDING_TIME,
    onSuccess: busyShow,
  });
}

export function vessimAddAddressMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(vessimAddAddressMutation),
    // The challenge and signature of the proof pass through withFactor unchanged. The body carries
    // no separate address field.
    mutationFn: (request: Confirmed & Web3Proof) => send('POST', '/address', withFactor(request)),
    changes: VIEWS,
    changesDelay: RECORDING_TIME,
  });
}

export function vessimDeleteAddressMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(vessimDeleteAddressMutation),
    // Shares its path with the adding of an address; the method alone tells the two apart.
    mutationFn: (request: Confirmed & { address: string }) =>
      send('DELETE', '/address', withFactor(request)),
    changes: VIEWS,
    changesDelay: RECORDING_TIME,
  });
}
