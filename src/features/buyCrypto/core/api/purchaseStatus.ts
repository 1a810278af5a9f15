import { historyGetTransactions } from '#/features/history/core/api/historyHasDeposit';
import { recordFill } from '#/shared/api/core/answers/recordsWhole';
import { stateIsDone, stateIsRefusal, stateWaits } from '#/shared/api/core/answers/states';
import { pathSegmentEncode } from '#/shared/api/core/contract/fillPath';
import { apiErrorIsNotFound, apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { historyIsNotFound, historyRecordFind } from '#/shared/api/core/query/historyPaging';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigRealtimeMake } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { SocketBackSimpleSubscription } from '#/shared/api/core/socketEvent/SocketBackSimpleSubscription';
import { socketBackSubscribe } from '#/shared/api/core/socketEvent/socketBack';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { noop } from '#/shared/other/core/noop';
import { sleep } from '#/shared/other/core/sleep';
import { buyCryptoCapturePurchaseConfirm } from '../../utils/buyCryptoCapture';

const ASK_INTERVAL = 5_000;

/** Whatever isn't a success is a failure. */
export const BuyCryptoTransactionStatus = { Canceled: 'canceled', Success: 'success' } as const;
export type BuyCryptoTransactionStatus = EnumValue<typeof BuyCryptoTransactionStatus>;

/** How a purchase has ended. What an exchange leaves out is known from the order, but for the crypto. */
export type BuyCryptoDepositStatus = {
  /** Its `transactionId`. */
  externalId: string;
  status: BuyCryptoTransactionStatus;
  cryptoAmount?: string;
  cryptoTicker: string;
  fiatAmount: string;
  fiatTicker: string;
};

type PurchaseOrder = Pick<BuyCryptoDepositStatus, 'cryptoTicker' | 'fiatAmount' | 'fiatTicker'>;

/** One that was shown stays known, since its end may be heard a second time. */
type KnownPurchase = {
  id: string;
  end?: BuyCryptoDepositStatus;
  isShown?: boolean;
  order?: PurchaseOrder;
};

const cryptoBuyStatusSub = new SocketBackSimpleSubscription<BuyCryptoDepositStatus>(
  'cryptoBuyStatus',
);

/** The purchases of this session. */
export function buyCryptoDepositStatusQuery(): QueryConfig<KnownPurchase[]> {
  return queryConfigRealtimeMake<KnownPurchase[]>({
    queryKey: queryKeyMake(buyCryptoDepositStatusQuery),
    // Each open purchase is asked for, too.
    fedBy: [],
    queryFn: async () => {
      const arrived: BuyCryptoDepositStatus[] = [];
      const unsubscribe = socketBackSubscribe(cryptoBuyStatusSub, {
        onMessage: (purchase) => !stateWaits(purchase.status) && arrived.push(purchase),
        onCommit: () => arrived.splice(0).forEach(endNote),
        onConnect: noop,
      });
      return { data: purchasesGet(), unsubscribe };
    },
    gcTime: Number.POSITIVE_INFINITY,
  });
}

function purchasesGet(): KnownPurchase[] {
  return queryGet(buyCryptoDepositStatusQuery()) ?? [];
}

function purchaseGet(id: string): KnownPurchase | undefined {
  return purchasesGet().find((each) => each.id === id);
}

function purchaseChange(id: string, change: Omit<KnownPurchase, 'id'>): void {
  queryUpdate(buyCryptoDepositStatusQuery(), (known) => [
    ...known.filter((each) => each.id !== id),
    { ...purchaseGet(id), ...change, id },
  ]);
}

function endNote(told: BuyCryptoDepositStatus): void {
  const id = told.externalId;
  const status = stateIsDone(told.status) ? BuyCryptoTransactionStatus.Success : told.status;
  const end = { ...told, status };
  if (purchaseGet(id)?.end?.status === status) return;
  buyCryptoCapturePurchaseConfirm({ id, status });
  purchaseChange(id, { end, isShown: false });
}

/** Where an exchange tells of no single purchases, this one is among all movements of money. */
async function listedFind(id: string): Promise<BuyCryptoDepositStatus> {
  const context = { signal: new AbortController().signal };
  type Movement = BuyCryptoDepositStatus & { id?: string; amount?: string; ticker?: string };
  const movement = await historyRecordFind<Movement>(historyGetTransactions, id, context, {
    // One without an id may be any.
    keyOf: (each) => each.id ?? '',
  });
  // It may be that of the money which was paid.
  const isCrypto = movement.ticker === purchaseGet(id)?.order?.cryptoTicker;
  return { ...movement, cryptoAmount: isCrypto ? movement.amount : undefined };
}

/** Null while the purchase is open, which an exchange may also say in words. */
async function endAsk(id: string): Promise<BuyCryptoDepositStatus | null> {
  const path = `/v2/crypto-buy/deposits/${pathSegmentEncode(id, 'A purchase needs its id')}`;
  const request = { method: 'GET', url: { path } } as const;
  const purchase = await httpExecute<BuyCryptoDepositStatus | null>(request, {
    orNull: true,
  }).catch((error) => {
    if (apiErrorIsNotFound(error)) return listedFind(id);
    throw error;
  });
  const status = purchase?.status;
  const hasEnded = stateIsDone(status) || stateIsRefusal(status);
  return purchase && hasEnded ? { ...purchase, externalId: id } : null;
}

/**
 * Asks for a purchase's end until it is known or the session is over. The socket tells it only
 * once, and a phone is often away at that moment: in the bank's app.
 */
export async function buyCryptoPurchaseFollow(id: string, order: PurchaseOrder): Promise<void> {
  const isOpen = () => purchasesGet().some((each) => each.id === id && !each.end);
  purchaseChange(id, { order });
  let pause = ASK_INTERVAL;
  await sleep(pause);
  while (isOpen()) {
    try {
      const end = await endAsk(id);
      if (end && isOpen()) endNote(end);
    } catch (error) {
      if (apiErrorIsRefusal(error)) return;
      // It may never be listed under its id.
      if (historyIsNotFound(error as Error)) pause *= 2;
    }
    await sleep(pause);
  }
}

/** The end that the user has yet to see: that of the given purchase, or else the oldest. */
export function buyCryptoDepositStatusFind(purchases: KnownPurchase[] | undefined, id?: string) {
  const found = purchases?.find((each) => each.end && !each.isShown && (!id || each.id === id));
  return found?.end && recordFill(found.end, found.order ?? {});
}

/** Hands that end over, once. */
export function buyCryptoDepositStatusTake(id?: string): BuyCryptoDepositStatus | undefined {
  const end = buyCryptoDepositStatusFind(purchasesGet(), id);
  if (end) purchaseChange(end.externalId, { isShown: true });
  return end;
}
