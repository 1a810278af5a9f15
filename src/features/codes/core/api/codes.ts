/*
 * Describes the requests about codes: the paged history, the look-up of one code, and the
 * mutations that create, confirm and activate. Creation takes two calls: the first answers with an
 * id and a type, and the second sends them back with the second factor. Query and mutation keys
 * are built from the functions themselves, and the mutations name the affected queries by those
 * same functions.
 */
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { httpAsk } from '#/shared/api/core/http/httpAsk';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpReadPages } from '#/shared/api/core/http/httpRead';
import { historyRecordFind } from '#/shared/api/core/query/historyPaging';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { CodeStatus } from '../codesEnums';

export type CodeRecord = {
  id: string;
  /** Worth its amount to whoever reads it, while it is active. */
  code: string;
  /**
   * Text and not a number, so that no decimal digits are lost to floating point.
   */
  amount: string;
  ticker: string;
  /** Unix time in seconds. */
  date: number;
  status: CodeStatus;
  source: 'web' | 'api' | 'mobile';
  hasPassword?: boolean;
  description: string | null;
};

export type CodeCreateRequest = {
  amount: string;
  ticker: string;
  password?: string;
  description?: string;
};
export type CodeCreateResult = { id: string; type: string };
/**
 * Here typeId is the id from CodeCreateResult, and type is passed on from there unchanged.
 */
type CodeCreateConfirmRequest = { twoFa: TwoFaPayload; type: string; typeId: string };
type CodeActivateRequest = { code: string; password?: string };

/** Times are unix seconds. */
type CodesFilter = { from?: number; status?: CodeStatus; ticker?: string; to?: number };

const LIST = '/v2/history/codes';
const PAGE_SIZE = 20;

/**
 * The filter is part of the key, so each combination of times, status and ticker keeps its own
 * pages.
 */
export function codesQuery(filter: CodesFilter) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(codesQuery, filter),
    ...httpReadPages<CodeRecord>(LIST, { limit: PAGE_SIZE, ...filter }, [], () => ({ code: '' })),
  });
}

/**
 * Searches the same history as the list and accepts a record by its id alone. With a staleTime of
 * 0 a cached status counts as old at once, since the code may have been used meanwhile.
 */
export function codeQuery(id: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(codeQuery, id),
    queryFn: (context) =>
      historyRecordFind<CodeRecord>(
        (searchParams) => ({ method: 'GET', url: { path: LIST, searchParams } }),
        id,
        context,
        // A record without an id may be another code's.
        { keyOf: (code) => code.id ?? '' },
      ),
    staleTime: 0,
  });
}

/** Moves nothing: the code is made by its confirmation. */
export function codeCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(codeCreateMutation),
    // The two names at the end are the fields that the confirmation is built from.
    mutationFn: (body: CodeCreateRequest) =>
      httpAsk<CodeCreateResult>({ method: 'POST', url: { path: '/v2/codes' }, body }, [
        'id',
        'type',
      ]),
    changes: [],
  });
}

export function codeCreateConfirmMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(codeCreateConfirmMutation),
    // Takes the second factor apart, so that code, passkey and totp stand in the body beside type
    // and typeId. The code in this body comes from the twoFa payload; it isn't the code being
    // created.
    mutationFn: ({ twoFa: { code, passkey, totp }, ...purpose }: CodeCreateConfirmRequest) =>
      httpPost<CodeRecord>('/v2/codes/confirm', { ...purpose, code, passkey, totp }),
    changes: [codesQuery],
  });
}

/** With a code of one's own, this takes the funds back. */
export function codeActivateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(codeActivateMutation),
    // Activation changes the status of the code, which shows both in the lists and in the look-up
    // of one code, so both queries are named.
    mutationFn: (body: CodeActivateRequest) =>
      httpPost<CodeRecord>('/v2/codes/activate', body, { mayWait: false }),
    changes: [codesQuery, codeQuery],
  });
}
