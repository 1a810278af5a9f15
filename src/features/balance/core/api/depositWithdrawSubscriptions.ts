// Notices that deposits or withdrawals of a currency work again.
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpReadRecords } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/**
 * Describes both an entry of the list that is read and the body of a change that is sent.
 */
export type DepositWithdrawChangeParams = {
  ticker: string;
  type: 'deposit' | 'withdraw';
  network?: string;
  provider?: string;
};

/**
 * The two lists are independent, and either may be empty.
 */
export type SubscriptionChanges = {
  subParams: DepositWithdrawChangeParams[];
  unsubParams: DepositWithdrawChangeParams[];
};

const PATH = '/v2/deposit-withdraw-change';

export function subscriptionsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(subscriptionsQuery),
    // Names the two fields that every entry has. `network` and `provider` are optional, so an
    // entry without them is still complete.
    queryFn: (context) =>
      httpReadRecords<DepositWithdrawChangeParams>(context, `${PATH}/subscriptions`, [
        'ticker',
        'type',
      ]),
  });
}

/**
 * The name of the change is also the last part of the path, so it can't be renamed without
 * changing the request.
 */
function changeSend(change: 'subscribe' | 'unsubscribe', body: DepositWithdrawChangeParams) {
  return httpPost<unknown>(`${PATH}/${change}`, body);
}

export function subscribeMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(subscribeMutation),
    mutationFn: (params: DepositWithdrawChangeParams) => changeSend('subscribe', params),
    changes: [subscriptionsQuery],
    changesAwaited: true,
  });
}

export function unsubscribeMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(unsubscribeMutation),
    mutationFn: (params: DepositWithdrawChangeParams) => changeSend('unsubscribe', params),
    changes: [subscriptionsQuery],
    changesAwaited: true,
  });
}

/** Sends the changes one by one and stops at the first that fails. */
export function subUnsubMutation() {
  // Names the subscription list as changed once for the whole batch, not after each request.
  return mutationConfigMake({
    mutationKey: queryKeyMake(subUnsubMutation),
    // New subscriptions go first, then the removals, each waiting for the one before. Nothing is
    // rolled back: if the second of two subscriptions fails, the first stays in force and no
    // removal is sent.
    mutationFn: async ({ subParams, unsubParams }: SubscriptionChanges) => {
      for (const params of subParams) await changeSend('subscribe', params);
      for (const params of unsubParams) await changeSend('unsubscribe', params);
      // The same result for any batch that went through, also for one with both lists empty, which
      // sends nothing.
      return 1;
    },
    changes: [subscriptionsQuery],
    changesAwaited: true,
  });
}
