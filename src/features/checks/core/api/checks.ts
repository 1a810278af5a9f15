// Checks as their writer handles them. A check's id is its key: whoever has it can open the check.

import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { pdfPrint } from '#/platform/pdfPrint';
import { tickersFind } from '#/shared/api/core/answers/recordsFind';
import { fillPath, pathSegmentEncode } from '#/shared/api/core/contract/fillPath';
import { httpAsk } from '#/shared/api/core/http/httpAsk';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead, httpReadOrNull, httpReadPages } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { envRegion } from '#/shared/env/utils/envRegion';
import { envServer } from '#/shared/env/utils/envServer';
import {
  CheckSecurityType,
  type CheckStatusCode,
  type CheckStatusReason,
  type ChecksDashboardTabType,
} from '../checksEnums';

/**
 * The shape of a check in the list as well as on its own. Amounts are decimal strings and should
 * be reckoned with Decimal, since a JavaScript number would round long ones.
 */
export type CheckDetails = {
  id: string;
  amount: string;
  ticker: string;
  status: CheckStatusCode;
  /** Of a cancelled check. */
  statusReason?: CheckStatusReason | null;
  securityType: CheckSecurityType;
  /** The check was mailed with an access code, which its recipient has yet to replace. */
  isPasswordReassigned: boolean;
  /** Where a claim under way goes; empty otherwise. */
  address: string;
  note?: string | null;
  /** Unix times in seconds. */
  createdAt?: number;
  /**
   * A Date counts in milliseconds, so multiply by 1000 first.
   */
  expiresAt?: number;
};

/** `minAmount` is in the stable coin. */
export type CheckAdditionalData = { minAmount?: string };
/**
 * Names a transaction that still has to be confirmed; the check's token comes only with
 * CheckConfirmResult.
 */
export type CheckCreateResult = { transactionId: string; type: string };
export type CheckConfirmResult = { checkToken: string };

type CheckCreateRequest = {
  amount: string;
  ticker: string;
  type: CheckSecurityType;
  securityCode?: string;
  note?: string;
};
type CheckConfirmRequest = Pick<TwoFaPayload, 'code' | 'passkey' | 'totp'> & {
  id: string;
  type: string;
  typeId: string;
};

/**
 * Checks asked for at a time. The dashboard filters them again after loading, so a page may show
 * fewer.
 */
const PAGE_SIZE = 20;

/**
 * The id is encoded as a single segment, so a slash within it doesn't split the path. The rest is
 * appended as it stands and has to bring its own slash: ('a1', '/validate') gives
 * /v2/kx-checks/a1/validate.
 */
export function checkPath(checkId: string, rest = ''): string {
  return `/v2/kx-checks/${pathSegmentEncode(checkId, 'A check needs an id')}${rest}`;
}

/** Tickers. */
export function checkAvailableCurrenciesQuery() {
  // The function itself identifies the query in its key. That is why mutations can list query
  // functions under changes instead of writing out keys.
  return queryConfigMake({
    queryKey: queryKeyMake(checkAvailableCurrenciesQuery),
    queryFn: async (context) =>
      tickersFind(await httpReadOrNull(context, '/v2/kx-checks/currencies')),
    refetchInterval: false,
  });
}

export function checkAdditionalDataQuery(ticker: string) {
  // The ticker is part of the key, so the minimum of one currency is never served for another.
  return queryConfigMake({
    queryKey: queryKeyMake(checkAdditionalDataQuery, { ticker }),
    queryFn: (context) =>
      httpRead<CheckAdditionalData>(
        context,
        fillPath('/v2/kx-checks/additional-data/:ticker', { ticker }),
      ),
    refetchInterval: false,
  });
}

/**
 * The filter goes into both the key and the request, so each pair of tab and currency has its own
 * cached pages. Called without a filter, it sends only the limit.
 */
export function checksListQuery(filter: { state?: ChecksDashboardTabType; ticker?: string } = {}) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(checksListQuery, filter),
    ...httpReadPages<CheckDetails>('/v2/kx-checks', { limit: PAGE_SIZE, ...filter }, ['id']),
  });
}

export function checkDetailsQuery(checkId: string) {
  // Serves the recipient too: the mutations in checkClaims name it as changed. Like their query
  // for networks it sets enabled itself, which the queries above leave to queryConfigMake.
  return queryConfigMake({
    queryKey: queryKeyMake(checkDetailsQuery, { checkId }),
    queryFn: (context) => httpRead<CheckDetails>(context, checkPath(checkId)),
    enabled: true,
  });
}

/** Whatever shows checks. */
const CHECKS = [checksListQuery, checkDetailsQuery];

/** Moves nothing: the check is made by its confirmation. */
export function checkCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(checkCreateMutation),
    mutationFn: async ({ note, securityCode, ...check }: CheckCreateRequest) => {
      // A code goes along only with an unrecoverable check: type 1 with the code "123456" is sent
      // without it. An empty code or note is left out of the body altogether rather than sent as
      // an empty string.
      const hasCode = check.type === CheckSecurityType.Unrecoverable && securityCode;
      const body = { ...check, ...(hasCode && { securityCode }), ...(note && { note }) };
      const url = { path: '/v2/kx-checks/create' };
      return httpAsk<CheckCreateResult>({ method: 'POST', url, body }, ['transactionId', 'type']);
    },
    changes: [],
  });
}

/**
 * The second step, which makes the check. Hence list and details count as changed here, whereas
 * checkCreateMutation names no changes.
 */
export function checkCreateConfirmMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(checkCreateConfirmMutation),
    mutationFn: async (body: CheckConfirmRequest) =>
      httpPost<CheckConfirmResult>('/v2/kx-checks/confirm', body),
    adds: false,
    changes: CHECKS,
  });
}

export function checkSendByEmailMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(checkSendByEmailMutation),
    // The id is used for the path and taken out of the body, which holds just the address and, if
    // there is one, the code.
    mutationFn: ({ check, ...body }: { check: string; code?: string; email: string }) =>
      httpPost(checkPath(check, '/send-by-email'), body),
    changes: CHECKS,
    changesAwaited: true,
  });
}

export function checkCancelMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(checkCancelMutation),
    mutationFn: (body: { check: string }) =>
      httpPost('/v2/kx-checks/cancel', body, { mayWait: false }),
    // The path names no check, so the id comes from the variables.
    recordOf: ({ check }) => check,
    adds: false,
    changes: CHECKS,
  });
}

/** Prints the very bytes that were fetched: a frame would ask for them without the app's headers. */
async function printCheckPdf(checkId: string): Promise<void> {
  // Asked for as the raw Response, because the body has to be read as bytes and not as parsed
  // JSON.
  const pdf = await httpExecute<Response>({
    method: 'GET',
    url: { path: checkPath(checkId, '/download') },
    headers: { Accept: 'application/pdf,application/json' },
  });
  await pdfPrint('check.pdf', new Uint8Array(await pdf.arrayBuffer()));
}

export function checkPrintPdfMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(checkPrintPdfMutation),
    // The promise is handed back, so a failed download or print also fails the mutation.
    mutationFn: ({ check }: { check: string }) => printCheckPdf(check),
    changes: [],
  });
}

/**
 * Only builds the address and requests nothing. The ending belongs to the pattern: the id a1 gives
 * /v1/canvas/check/a1.png, followed by the region.
 */
export function checksImageUrl({ checkId }: { checkId: string }): string {
  return `${envServer().bff}${fillPath('/v1/canvas/check/:checkId.png', { checkId })}?region=${envRegion().id}`;
}

/** The link that the writer hands on. */
export function checksFrontUrl(checkId: string): string {
  return envServer().frontend + fillPath('/kx-check/activate/intro/:checkId', { checkId });
}
