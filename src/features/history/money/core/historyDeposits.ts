/*
 * Reads deposits, asks for refunds and answers questions about a deposit from its fields. Both the
 * list and the single lookup have two sources: the deposits' own path and the list of all
 * movements, whose records depositOf sorts out and brings into the same shape, so callers needn't
 * know which one answered. The refund mutation names both queries as changed by it. The functions
 * after it make no requests.
 */
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { apiErrorIsNotFound } from '#/shared/api/core/error/apiError';
import { httpPost } from '#/shared/api/core/http/httpPost';
import type { HttpRequest, HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import {
  historyPageOptions,
  historyPageOr,
  historyRecordFind,
} from '#/shared/api/core/query/historyPaging';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import { dateFromSeconds, dateOffsetBy } from '#/shared/time/date';
import { DURATION_SECOND } from '#/shared/time/duration';
import { historyGetTransactions } from '../../core/api/historyHasDeposit';
import {
  type HistoryDepositRefundOverallStatus,
  type HistoryDepositRefundRecordStatus,
  HistoryDepositStatus,
  HistoryDepositType,
  HistoryTransactionDirection,
  HistoryTransactionType,
} from './historyMoneyEnums';
import type { HistoryMovement } from './historyMovements';

/** One request to send a deposit back. */
export type HistoryDepositRefundRecord = {
  id: string;
  status: HistoryDepositRefundRecordStatus;
  amount: string;
  address: string;
  memo?: string;
  transactionHash?: string;
  /** Unix time in seconds. */
  createdAt: number;
};

export type HistoryDeposit = HistoryMovement & {
  status: HistoryDepositStatus;
  /** Absent for money that came from an address or a bank. */
  type?: HistoryDepositType;
  refund?: {
    overallStatus: HistoryDepositRefundOverallStatus;
    /** The newest last. */
    records: HistoryDepositRefundRecord[];
    canRequest?: boolean;
  };
};

function historyDepositList(searchParams: HttpSearchParams): HttpRequest {
  return { method: 'GET', url: { path: '/v2/history/deposits', searchParams } };
}

/**
 * In the list of all movements the type can be a string that HistoryDepositType doesn't have.
 */
type Movement = Omit<HistoryDeposit, 'type'> & { type?: string };

/** What the list of all movements has besides deposits. */
const OTHER_TYPES = new Set<string | undefined>([
  HistoryTransactionType.Code,
  HistoryTransactionType.Investment,
  HistoryTransactionType.Transfer,
]);

/**
 * Gives undefined for what isn't a deposit: a movement with the direction 'withdraw', or an
 * incoming one of the type 'code'. An incoming 'p2p' keeps its type. An incoming movement of a
 * type that HistoryDepositType lacks, such as 'deposit', still counts, but its type becomes
 * undefined.
 */
function depositOf(movement: Movement): HistoryDeposit | undefined {
  const { direction, type } = movement;
  if (direction !== HistoryTransactionDirection.Deposit || OTHER_TYPES.has(type)) return undefined;
  return { ...movement, type: Object.values(HistoryDepositType).find((each) => each === type) };
}

/** An exchange may tell them only among all movements. */
export function historyDepositListQuery(filters: HttpSearchParams) {
  const own = historyPageOptions<HistoryDeposit>(historyDepositList, filters, [], {
    direction: 'deposit',
  });
  // Only the queryFn of these options is used. The rest of the config comes from the deposits' own
  // options, so both sources have to work with the same paging. No direction is set here, which is
  // why depositOf has to drop the withdrawals.
  const all = historyPageOptions<Movement>(historyGetTransactions, filters);
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(historyDepositListQuery, filters),
    ...own,
    queryFn: historyPageOr(own.queryFn, all.queryFn, depositOf),
  });
}

export function historyDepositQuery(value: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(historyDepositQuery, value),
    queryFn: (context) =>
      historyRecordFind<HistoryDeposit>(historyDepositList, value, context, {
        known: { direction: 'deposit', id: value },
      }).catch(async (error) => {
        // Only "not found" leads to the second source. Other failures go up as they are, so a
        // broken connection isn't taken for a deposit that the first list lacks.
        if (!apiErrorIsNotFound(error)) throw error;
        const movement = await historyRecordFind<Movement>(historyGetTransactions, value, context);
        // The id may belong to a withdrawal or a transfer. The first "not found" error is then
        // given back, as if nothing had been there. When the second lookup itself fails, its own
        // error goes up instead.
        return depositOf(movement) ?? Promise.reject(error);
      }),
  });
}

type RefundRequest = { id: string; address: string; memo?: string; twoFa: TwoFaPayload };

/** Asks for an uncredited deposit back. The exchange takes one request at a time. */
export function historyDepositRefundMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(historyDepositRefundMutation),
    // The id goes into the path and the rest into the body, where the parts of twoFa lie flat
    // beside the address.
    mutationFn: async ({ address, id, memo, twoFa }: RefundRequest) => {
      const { code, passkey, totp } = twoFa;
      await httpPost(fillPath('/v2/history/deposits/:id/refund', { id }), {
        address,
        memo,
        code,
        passkey,
        totp,
      });
    },
    adds: false,
    changes: [historyDepositQuery, historyDepositListQuery],
  });
}

type Typed = Pick<HistoryDeposit, 'status' | 'type'>;

export function historyDepositIsFromCryptoCard({ type }: Pick<HistoryDeposit, 'type'>): boolean {
  return type === HistoryDepositType.CryptoCardRefund;
}

/** Until when an open P2P deposit can be paid. */
export function historyDepositP2pExpiresAt({
  additionalData,
  createdAt,
  status,
  type,
}: Typed & Pick<HistoryDeposit, 'additionalData' | 'createdAt'>): Date | undefined {
  // The lifetime is in seconds and is turned into milliseconds for the offset. A deposit created
  // at 1000 with a lifetime of 900 expires at 1900. A lifetime of 0 counts as none, so the result
  // is undefined.
  const lifetime = additionalData?.invoiceTtl;
  const isOpen = type === HistoryDepositType.P2p && status === HistoryDepositStatus.Unconfirmed;
  if (!isOpen || !lifetime) return undefined;
  return dateOffsetBy(dateFromSeconds(createdAt), lifetime * DURATION_SECOND);
}

/**
 * Only 'canceled' and 'success' end a P2P deposit here; 'partially' doesn't.
 */
export function historyDepositP2pIsFinished({ status, type }: Typed): boolean {
  const isEnded =
    status === HistoryDepositStatus.Canceled || status === HistoryDepositStatus.Success;
  return type === HistoryDepositType.P2p && isEnded;
}

export function historyDepositRefundCanRequest({
  refund,
}: Pick<HistoryDeposit, 'refund'>): boolean {
  // An explicit false wins, because ?? passes over only null and undefined. Without canRequest the
  // presence of a refund decides, so a deposit without one gives false.
  return refund?.canRequest ?? !!refund;
}

type MemoSettings = Partial<Pick<CurrencyMeta, 'isMemo' | 'withdrawMemoRequired'>> & {
  networks?: Record<string, { memo: { exists: boolean; required: boolean } }>;
};

/** Whether an address for a deposit's return has a memo. The network's own word wins. */
export function historyDepositMemoInfo(
  deposit: Pick<HistoryDeposit, 'network'> | undefined,
  settings: MemoSettings | undefined,
): { exists: boolean; required: boolean } {
  // Each field falls back on its own through ??, so a network's false is kept and doesn't give way
  // to the currency's true. A deposit without a network, or with one that the settings don't list,
  // takes the currency's values.
  const memo = deposit?.network ? settings?.networks?.[deposit.network]?.memo : undefined;
  return {
    exists: memo?.exists ?? settings?.isMemo ?? false,
    required: memo?.required ?? settings?.withdrawMemoRequired ?? false,
  };
}
