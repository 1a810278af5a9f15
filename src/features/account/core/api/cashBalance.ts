/*
 * Reads and stores the user's decision about the cash balance evaluation, and finds the version of
 * the document it is about. The decision is kept by the API, while the version comes from the web
 * site, asked for by the document's own path. Storing a decision has the last one read again.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpReadOrNull } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { languageGet } from '#/shared/localization/t';
import type { AccountCashBalanceConsent, ContentVersion } from '../cashBalanceConsent';

/**
 * Decisions are posted here; the latest is read from `/last` below it.
 */
const CONSENT_PATH = '/v2/consents/cashBalanceEvaluation';

/** Of the document on the web site, in the app's language. */
export function accountCashBalanceDocumentPath(): string {
  return `/turkey/${languageGet()}/cash-balance-evaluation`;
}

/** Null for a user who has never decided. */
export function accountCashBalanceConsentQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(accountCashBalanceConsentQuery),
    queryFn: async (context) => {
      // An answer can also be an object without `accepted`. The loose comparison turns this, a
      // null answer and a null `accepted` into null, while `accepted: false` is a decision and is
      // kept.
      type Answer = AccountCashBalanceConsent | { accepted?: undefined };
      const consent = await httpReadOrNull<Answer>(context, `${CONSENT_PATH}/last`);
      return consent?.accepted == null ? null : consent;
    },
  });
}

export function accountCashBalanceConsentMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(accountCashBalanceConsentMutation),
    // The version goes along with the choice, so a stored decision tells which text it was made
    // on.
    mutationFn: ({ accepted, version }: AccountCashBalanceConsent) =>
      httpPost(CONSENT_PATH, { accepted, version }),
    changes: [accountCashBalanceConsentQuery],
  });
}

export function accountCashBalanceContentVersionQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(accountCashBalanceContentVersionQuery),
    // The path is built when the query runs, with the same function that gives the document's
    // path, so version and document match in language.
    queryFn: () =>
      httpExecute<ContentVersion>({
        method: 'GET',
        url: {
          origin: 'web',
          path: '/internal/content/version',
          searchParams: { collection: 'turkey', path: accountCashBalanceDocumentPath() },
        },
      }),
    enabled: true,
  });
}
