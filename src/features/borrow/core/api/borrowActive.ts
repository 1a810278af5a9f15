import { MARGIN_FIGURES } from '#/features/trade/core/collateral/marginFigures';
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { type ApiScope, apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { type HttpReadContext, httpReadPage } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { pageIsFinal } from '#/shared/api/core/query/page';
import { phantomData } from '#/shared/api/core/query/phantomData';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryConfigRealtimeMake } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { queryDependsOn } from '#/shared/api/core/query/queryDependsOn';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { type RecordRead, recordRead } from '#/shared/api/core/query/recordRead';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { SocketSilentError, tradeOwnLine } from '#/shared/api/core/socket/SocketLine';
import type { SocketTradeRequest } from '#/shared/api/core/socket/socketTradeFrame';
import { SocketTradeError } from '#/shared/api/core/socketTrade/SocketTradeError';
import { SocketTradeSimpleSubscription } from '#/shared/api/core/socketTrade/SocketTradeSimpleSubscription';
import { socketTradeDestroy, socketTradeMake } from '#/shared/api/core/socketTrade/socketTradeMake';
import { socketTradeSubscribe } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import {
  type CurrencyCache,
  currencyCacheTickerFromTrade,
} from '#/shared/currency/core/currencyCache';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { noop } from '#/shared/other/core/noop';
import { Decimal } from '#/shared/other/decimal';
import { HISTORY_BORROW_PATH, type HistoryBorrow, HistoryBorrowStatus } from '../historyBorrow';

/** A loan as the trade socket sends it. Times are seconds. */
export type BorrowPositionRecord = {
  /** A debt is negative. */
  amount: string;
  /** Trade ticker. */
  asset: string;
  ctime: number;
  /** In the stable coin; "0" where no price of the borrowed currency would end the loan. */
  liq_price: string;
  mtime: number;
  unrealized_funding: string;
};

/** Only the trade socket tells of its figures; the history knows the rest. */
export type BorrowActive = {
  amount: string;
  asset: string;
  liqPrice?: string;
  openAt: number;
  /** Accrued and not yet paid, in the borrowed currency. */
  unrealizedFunding?: string;
  updateAt?: number;
};

/** Every message holds all running loans. The stream is never ended. */
class BorrowSubscription extends SocketTradeSimpleSubscription<{
  records: BorrowPositionRecord[];
}> {
  override readonly authRequired = true;
  override readonly deprecated_supportsSubscribeAgain = false;

  requestMake(): SocketTradeRequest[] {
    return [{ method: 'borrow_positions.subscribe', params: [] }];
  }
}

const borrowSub = new BorrowSubscription('borrow_positions.update');

function borrowActiveMake(record: BorrowPositionRecord, currencies: CurrencyCache): BorrowActive {
  return {
    amount: record.amount.replace('-', ''),
    asset: currencyCacheTickerFromTrade(currencies, record.asset),
    liqPrice: record.liq_price,
    openAt: record.ctime,
    unrealizedFunding: record.unrealized_funding,
    updateAt: record.mtime,
  };
}

const PAGE_SIZE = 20;
/** Whoever has taken more loans than this waits for the socket. */
const LOANS_MAX = 200;

/** The running loans as the history tells of them, where no socket does. */
async function borrowHistoryActive(context: HttpReadContext): Promise<BorrowActive[]> {
  const loans: BorrowActive[] = [];
  for (let offset = 0; offset < LOANS_MAX; offset += PAGE_SIZE) {
    const paging = { limit: PAGE_SIZE, offset };
    const page = await httpReadPage<HistoryBorrow>(context, HISTORY_BORROW_PATH, paging);
    const running = page.data.filter(({ status }) => status !== HistoryBorrowStatus.Finished);
    for (const { createdAt, states, ticker } of recordsWhole(running, ['ticker', 'states'])) {
      loans.push({
        // What was taken is below zero.
        amount: Decimal.sum(...states.map(({ change }) => change))
          .neg()
          .toFixed(),
        asset: ticker,
        openAt: createdAt,
        updateAt: states[0]?.createdAt,
      });
    }
    if (pageIsFinal(page)) return loans;
  }
  throw new SocketSilentError();
}

export function borrowActiveListQuery(): QueryConfig<BorrowActive[]> {
  return queryConfigRealtimeMake<BorrowActive[]>({
    queryKey: queryKeyMake(borrowActiveListQuery),
    fedBy: [tradeOwnLine],
    askFn: borrowHistoryActive,
    hasRows: (loans) => loans.length > 0,
    queryFn: async (context) => {
      const scope = apiScopeFromQuery(context);
      const currencies = await queryDependsOn(currencyListQuery(), { scope });
      let pending: BorrowActive[] | undefined;
      const unsubscribe = socketTradeSubscribe(borrowSub, {
        params: {},
        onMessage: ({ records }) => {
          pending = records.map((record) => borrowActiveMake(record, currencies));
        },
        onCommit: () => {
          if (pending) queryUpdate(borrowActiveListQuery(), pending);
          pending = undefined;
        },
        onConnect: () => {
          pending = undefined;
        },
      });
      return { data: phantomData(), unsubscribe };
    },
    meta: { holdings: true },
  });
}

/** Who begins to listen is told all loans: so a connection of its own asks for them. */
function borrowRecordsAsk({ signal }: ApiScope): Promise<BorrowPositionRecord[]> {
  const socket = socketTradeMake();
  const subscription = new BorrowSubscription('borrow_positions.update');
  const asked = new Promise<BorrowPositionRecord[]>((resolve, reject) => {
    signal.addEventListener('abort', () => reject(SocketTradeError.failed()));
    const onMessage = ({ records }: { records: BorrowPositionRecord[] }) => resolve(records);
    subscription.onListener({ onCommit: noop, onConnect: noop, onMessage });
  });
  socket.subscribe(subscription);
  return asked.finally(() => socketTradeDestroy(socket));
}

async function borrowActiveAsk(context: HttpReadContext): Promise<BorrowActive[]> {
  const scope = apiScopeFromQuery(context);
  const currencies = await queryDependsOn(currencyListQuery(), { scope });
  const records = await borrowRecordsAsk(scope);
  return records.map((record) => borrowActiveMake(record, currencies));
}

/** The running loans as the exchange has them now: the live list may be some seconds late. */
function borrowActiveNowQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(borrowActiveNowQuery),
    queryFn: async (context) => {
      const ask = tradeOwnLine.isSilent ? borrowHistoryActive : borrowActiveAsk;
      const loans = await ask(context);
      queryUpdate(borrowActiveListQuery(), () => loans);
      return loans;
    },
    gcTime: 0,
    retry: false,
  });
}

/** Gives nothing once the loan has ended. */
export function borrowActiveRead(ticker: string): RecordRead<BorrowActive | undefined> {
  return recordRead(borrowActiveNowQuery(), (loans) => loans.find(({ asset }) => asset === ticker));
}

/** Nothing while the list isn't there, and when it has no such loan. */
export function useBorrowActive(ticker: string): BorrowActive | undefined {
  return useQueryRealtime(borrowActiveListQuery()).data?.find(({ asset }) => asset === ticker);
}

type BorrowCloseBody = { currency: string };

/** Repays a loan out of the collateral, selling what it must. */
export function borrowCloseMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(borrowCloseMutation),
    mutationFn: (body: BorrowCloseBody) =>
      httpPost('/v2/trade/borrow/positions/close', body, { mayWait: false }),
    recordOf: ({ currency }) => currency,
    adds: false,
    changes: MARGIN_FIGURES,
  });
}

/** Repays a loan out of the spot balance. */
export function borrowSpotCloseMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(borrowSpotCloseMutation),
    mutationFn: (body: BorrowCloseBody) =>
      httpPost('/v2/trade/borrow/positions/spot-close', body, { mayWait: false }),
    recordOf: ({ currency }) => currency,
    adds: false,
    changes: MARGIN_FIGURES,
  });
}
