/*
 * Reads, creates and deletes price alerts, turning each contract into a query or mutation config.
 * Both list queries share alertsRead, and every mutation names both of them as changed. The
 * deletions also edit the cached full list on success, so removed alerts vanish from it without
 * waiting for a new read.
 */
import {
  createPriceAlert,
  deleteAllPriceAlerts,
  deletePriceAlert,
  getPriceAlerts,
  getPriceAlertsByMarket,
} from '#/features/trade/core/priceAlert/priceAlertContracts';
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { type HttpContract, httpContractExecute } from '#/shared/api/core/contract/httpContract';
import type { HttpReadContext } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { DURATION_ZERO } from '#/shared/time/duration';
import type { PriceAlert, PriceAlertBody } from './PriceAlert';

async function alertsRead(context: HttpReadContext, contract: HttpContract): Promise<PriceAlert[]> {
  const alerts = await httpContractExecute<PriceAlert[]>(contract, context);
  // The alertId is the required field here, since deletion tells alerts apart by it.
  return recordsWhole(alerts, ['alertId']);
}

export function tradeAlertListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(tradeAlertListQuery),
    queryFn: (context) => alertsRead(context, getPriceAlerts()),
    gcTime: DURATION_ZERO,
  });
}

export function tradeAlertListByMarketQuery(market: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(tradeAlertListByMarketQuery, market),
    queryFn: (context) => alertsRead(context, getPriceAlertsByMarket(market)),
    gcTime: DURATION_ZERO,
  });
}

/**
 * Holds the query functions themselves, the same values that their keys begin with, so a mutation
 * needn't know which markets have a list.
 */
const ALERTS = [tradeAlertListQuery, tradeAlertListByMarketQuery];

export function tradeAlertCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradeAlertCreateMutation),
    mutationFn: (body: PriceAlertBody) => httpContractExecute<PriceAlert>(createPriceAlert(body)),
    changes: ALERTS,
  });
}

/**
 * Edits the full list alone; the lists by market depend on the changes entry of each mutation.
 */
function alertsKeep(isKept: (alert: PriceAlert) => boolean): void {
  queryUpdate<PriceAlert[]>(tradeAlertListQuery(), (alerts) => alerts.filter(isKept));
}

export function tradeAlertDeleteMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradeAlertDeleteMutation),
    mutationFn: (alertId: string) => httpContractExecute(deletePriceAlert(alertId)),
    changes: ALERTS,
    // Runs only after the server has accepted the deletion, so a failed one leaves the list as it
    // was.
    onSuccess: (_, alertId) => alertsKeep((alert) => alert.alertId !== alertId),
  });
}

export function tradeAlertDeleteAllMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradeAlertDeleteAllMutation),
    mutationFn: () => httpContractExecute(deleteAllPriceAlerts()),
    changes: ALERTS,
    // Keeps no alert, which leaves an empty list in the cache.
    onSuccess: () => alertsKeep(() => false),
  });
}
