/*
 * Reads the anti-phishing code and its history and changes the code. Both reads turn a null answer
 * into an empty but valid value, so screens get one shape. A change names both queries as
 * affected, because it alters the current code and the history alike.
 */
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpReadOrNull } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

export type AntiPhishingInfo = {
  /**
   * May be missing or null, so check it apart from the flag below.
   */
  antiPhishingCode?: string | null;
  isAntiPhishingCodeEnabled: boolean;
};

/** Dates are whole seconds since 1970. */
type AntiPhishingHistory = { antiPhishingCodeHistory: { code: string; date: number }[] };

/** The word that genuine e-mails of the exchange repeat. */
export function antiPhishingInfoQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(antiPhishingInfoQuery),
    queryFn: async (context): Promise<AntiPhishingInfo> => {
      const info = await httpReadOrNull<AntiPhishingInfo>(
        context,
        '/v2/settings/antiPhishing/info',
      );
      // Null is taken as "not set up": the flag is false and there is no code.
      return info ?? { isAntiPhishingCodeEnabled: false };
    },
  });
}

/** The user's earlier anti-phishing codes, the oldest first. */
export function antiPhishingHistoryQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(antiPhishingHistoryQuery),
    queryFn: async (context): Promise<AntiPhishingHistory> => {
      const path = '/v2/settings/antiPhishing/history';
      const history = await httpReadOrNull<AntiPhishingHistory>(context, path);
      // A null answer becomes an empty list, so callers can go through the history without a
      // check.
      return history ?? { antiPhishingCodeHistory: [] };
    },
  });
}

/**
 * The second factor travels with the new code in the same request, so it has to be collected
 * before the mutation runs.
 */
type Variables = { antiPhishingCode: string; twoFa: TwoFaPayload };

export function antiPhishingCodeChangeMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(antiPhishingCodeChangeMutation),
    mutationFn: async ({ antiPhishingCode, twoFa: { passkey, totp } }: Variables) => {
      // passkey and totp are lifted out of twoFa, because the body carries them beside the code
      // and not nested.
      const body = { antiPhishingCode, passkey, totp };
      await httpPost('/v2/settings/antiPhishing', body);
    },
    changes: [antiPhishingInfoQuery, antiPhishingHistoryQuery],
  });
}
