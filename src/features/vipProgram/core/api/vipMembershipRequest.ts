/*
 * Sends one set of form values to two places: as they are to the exchange, and renamed into sales
 * fields for the lead. The two calls don't know of each other, so their order and the repeating of
 * a failed one are up to the caller.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import type { HttpRequest } from '#/shared/api/core/http/httpRequest';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { EnvRegion } from '#/shared/env/core/EnvRegion';
import { SalesField, salesRequestMake } from '../salesRequest';

/**
 * Each key is required, so an optional contact left blank is still passed as a string.
 */
export type VipRequestValues = Record<
  'balance' | 'email' | 'name' | 'telegram' | 'volume' | 'whatsapp',
  string
>;

function requestVipMembership(body: VipRequestValues): HttpRequest {
  return { method: 'POST', url: { path: '/v2/membership-requests' }, body };
}

/** Files the request with the exchange. The lead follows apart, so that it can be repeated alone. */
export function vipMembershipRequestMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(vipMembershipRequestMutation),
    mutationFn: (values: VipRequestValues) => httpExecute(requestVipMembership(values)),
    changes: [],
  });
}

/**
 * The full name goes into the last name field and no first name is sent. The region decides the
 * lead source.
 */
export function vipProgramSalesRequest(region: EnvRegion, values: VipRequestValues): Promise<void> {
  return salesRequestMake(region.vipProgramSalesName, {
    [SalesField.BalanceSize]: values.balance,
    [SalesField.Email]: values.email,
    [SalesField.LastName]: values.name,
    [SalesField.Telegram]: values.telegram,
    [SalesField.TradingVolume]: values.volume,
    [SalesField.WhatsAppVip]: values.whatsapp,
  });
}
