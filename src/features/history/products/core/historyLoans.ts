// Loans against the collateral, and the credit lines of institutional customers. Times are seconds.

import { HISTORY_BORROW_PATH, type HistoryBorrow } from '#/features/borrow/core/historyBorrow';
import type { InstitutionalLoanCreditLine } from '#/features/institutionalLoan/core/institutionalLoan';
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import {
  CreditLineStatus,
  type CreditLineTransactionOperation,
  CreditLineTransactionStatus,
} from '#/shared/api/core/enums/creditLineEnums';
import { httpRead } from '#/shared/api/core/http/httpRead';
import type { HttpRequest, HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { historyPageOptions, historyRecordFind } from '#/shared/api/core/query/historyPaging';
import { getPreviousPageParam } from '#/shared/api/core/query/page';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/**
 * The type and the two enums below are other names for the credit line's own. The enum objects are
 * the same ones, so their values can be compared with those from creditLineEnums.
 */
export type HistoryInstitutionalLoan = InstitutionalLoanCreditLine;
export const HistoryInstitutionalLoanStatus = CreditLineStatus;
export const HistoryInstitutionalLoanTransactionStatus = CreditLineTransactionStatus;

/** Money that a credit line gave, cost or took back. */
export type HistoryInstitutionalLoanTransaction = {
  id: string;
  operation: CreditLineTransactionOperation;
  status: CreditLineTransactionStatus;
  /**
   * A string, so turning it into a number for arithmetic can round a long amount.
   */
  amount: string;
  createdAt: number;
};

const CREDIT_LINES = '/trading-automation/credit-lines';

function historyBorrowList(searchParams: HttpSearchParams): HttpRequest {
  return { method: 'GET', url: { path: HISTORY_BORROW_PATH, searchParams } };
}

export function historyBorrowQuery(params: HttpSearchParams) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(historyBorrowQuery, params),
    ...historyPageOptions<HistoryBorrow>(historyBorrowList, params, [], { states: [] }),
    getPreviousPageParam,
  });
}

/**
 * A single loan is looked up by its id in the same list request that the pages use, and not under
 * a path of its own.
 */
export function historyBorrowDetailsQuery(id: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(historyBorrowDetailsQuery, id),
    queryFn: async (context) => {
      const loan = await historyRecordFind<HistoryBorrow>(historyBorrowList, id, context);
      // Absent states become an empty list before recordsWhole gets them, so readers of the result
      // can rely on a list being passed in.
      return { ...loan, states: recordsWhole(loan.states ?? [], ['change']) };
    },
  });
}

/**
 * The filters are part of the key, so each set of them has its own cached pages. In the request
 * the paging is spread after the filters and wins if both hold the same name.
 */
export function historyInstitutionalLoanListQuery(params: HttpSearchParams) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(historyInstitutionalLoanListQuery, params),
    ...historyPageOptions<HistoryInstitutionalLoan>((paging) => ({
      method: 'GET',
      url: { path: CREDIT_LINES, searchParams: { ...params, ...paging } },
    })),
  });
}

/**
 * A credit line, unlike a loan above, has a path of its own: the id 42 is read from
 * /trading-automation/credit-lines/42.
 */
export function historyInstitutionalLoanQuery(id: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(historyInstitutionalLoanQuery, id),
    queryFn: async (context) => {
      const path = fillPath(`${CREDIT_LINES}/:id`, { id });
      const loan = await httpRead<HistoryInstitutionalLoan>(context, path);
      // An answer without an id gets the one that was asked for. The order matters: the id has to
      // follow the spread, or an empty one from the answer would replace it.
      return { ...loan, id: loan.id ?? id };
    },
  });
}

/**
 * The id goes into both the path and the key. Without it in the key, the transactions of two
 * credit lines would share the same cached pages.
 */
export function historyInstitutionalLoanTransactionListQuery(id: string) {
  const path = fillPath(`${CREDIT_LINES}/:id/transactions`, { id });
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(historyInstitutionalLoanTransactionListQuery, id),
    ...historyPageOptions<HistoryInstitutionalLoanTransaction>((searchParams) => ({
      method: 'GET',
      url: { path, searchParams },
    })),
    getPreviousPageParam,
  });
}
