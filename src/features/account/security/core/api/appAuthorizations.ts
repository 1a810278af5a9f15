import { textFind } from '#/shared/api/core/answers/fields';
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';

export type AppAuthorizationScope = { name: string };

export type AppAuthorizationToken = {
  clientId?: string;
  /** Names this one grant when it is taken back. */
  usedId?: string;
  clientName: string;
  scopes: AppAuthorizationScope[];
  /** In whole seconds since 1970. */
  createdAt?: number;
};

type TokenList = { tokens: AppAuthorizationToken[] | null };

/** The applications that may act for the user. */
export function appAuthorizationTokensQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(appAuthorizationTokensQuery),
    queryFn: async (context) => {
      const { tokens } = await httpRead<TokenList>(context, '/v2/auth/user/tokens');
      const standIn = (token: AppAuthorizationToken) => ({
        clientName:
          textFind(token, 'clientName', /name|title/i) ?? token.clientId ?? FORMAT_MISSING,
        scopes: [],
      });
      return { tokens: recordsWhole(tokens ?? [], [], standIn) };
    },
  });
}

/** Takes access back: from one grant, from one application, or, when neither is named, from all of them. */
export function appAuthorizationRemoveMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(appAuthorizationRemoveMutation),
    mutationFn: (body: { clientId?: string; usedId?: string }) => httpPost('/v2/auth/revoke', body),
    changes: [appAuthorizationTokensQuery],
  });
}
