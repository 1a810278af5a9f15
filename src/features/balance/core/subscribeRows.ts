/*
 * Turns a currency's networks or providers into switch rows, and compares the switches with the
 * subscriptions that exist. The rows come first: their keys index the toggle state, and their
 * params are both matched against the list and handed back as changes. Reading the state and
 * working out the changes therefore need rows built from the same currency and base.
 */
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import type {
  DepositWithdrawChangeParams,
  SubscriptionChanges,
} from './api/depositWithdrawSubscriptions';

type Params = DepositWithdrawChangeParams;

type SubscribeRow = { key: string; params: Params; title: string };

/** Row key to whether its switch is on; a missing key is off. */
export type SubscribeToggles = Record<string, boolean>;

/** One row for each way in which the currency travels. */
export function subscribeModalRows(
  currency: Pick<CurrencyMeta, 'networks' | 'providers'> | undefined,
  base: Pick<Params, 'ticker' | 'type'>,
): SubscribeRow[] {
  const networks = Object.keys(currency?.networks ?? {});
  if (networks.length > 0) {
    return networks.map((network) => ({
      key: network,
      params: { ...base, network },
      title: network,
    }));
  }
  const providers = Object.entries(currency?.providers ?? {});
  if (providers.length > 0) {
    return providers.map(([id, { name }]) => ({
      key: id,
      params: { ...base, provider: id.split('_').slice(1).join('_') },
      title: name,
    }));
  }
  // Also reached while the currency is undefined, so the result has at least one row.
  return [{ key: base.ticker, params: base, title: base.ticker }];
}

function subscribeModalIsSubscribed(params: Params, list: readonly Params[]): boolean {
  const fields = ['ticker', 'type', 'network', 'provider'] as const;
  // Null and absent count as equal, but an entry without a network doesn't match a row that has
  // one.
  return list.some((entry) =>
    fields.every((field) => (entry[field] ?? null) === (params[field] ?? null)),
  );
}

export function subscribeModalToggleState(
  rows: SubscribeRow[],
  list: readonly Params[],
): SubscribeToggles {
  return Object.fromEntries(
    rows.map(({ key, params }) => [key, subscribeModalIsSubscribed(params, list)]),
  );
}

/** What has to be sent so that the list says what the switches say. */
export function subscribeModalChanges(
  rows: SubscribeRow[],
  toggles: SubscribeToggles,
  list: readonly Params[],
): SubscriptionChanges {
  // A switch that agrees with the list lands in neither result: on and already listed gives
  // nothing to send.
  const turned = (isOn: boolean) =>
    rows
      .filter(({ key }) => (toggles[key] ?? false) === isOn)
      .map(({ params }) => params)
      .filter((params) => subscribeModalIsSubscribed(params, list) !== isOn);
  return { subParams: turned(true), unsubParams: turned(false) };
}
