// What a user agrees to before the first bot: the terms, and in some regions a consent besides.
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead, httpReadOrNull } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { envRegionBots } from '#/shared/env/utils/envRegion';
import { botSend } from './botRequests';

/**
 * Like `BotConsent` it holds one flag, but `botTermsQuery` passes its answer on as it comes,
 * without the check that `botConsentQuery` makes.
 */
type BotTerms = { accepted: boolean };
export type BotConsent = { accepted: boolean };

/**
 * The accepting POST goes to this very path, while the latest answer is read from `/last` below
 * it.
 */
const CONSENT_PATH = '/v2/consents/tradingBot';

export function botTermsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(botTermsQuery),
    queryFn: (context) => httpRead<BotTerms>(context, '/bots/terms'),
    refetchInterval: false,
  });
}

export function botAcceptTerms() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(botAcceptTerms),
    mutationFn: () => botSend<BotTerms>('POST', '/bots/accept-terms', undefined, { acts: false }),
    changes: [botTermsQuery],
  });
}

/**
 * The region is looked up on every call, so the result isn't fixed when the module loads.
 */
export function botConsentIsRequired(): boolean {
  return envRegionBots().consent;
}

/** Null while the user has never answered. */
export function botConsentQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(botConsentQuery),
    queryFn: async (context): Promise<BotConsent | null> => {
      const consent = await httpReadOrNull<BotConsent>(context, `${CONSENT_PATH}/last`);
      // Only an answer with a real boolean counts: `{}` becomes null, while `{ accepted: false }`
      // is kept, so a refusal stays distinct from no answer.
      return typeof consent?.accepted === 'boolean' ? consent : null;
    },
  });
}

/**
 * It can only say yes: the body is fixed and the mutation takes no variables. Naming
 * `botConsentQuery` in `changes` ties the stored answer to it.
 */
export function botConsentMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(botConsentMutation),
    mutationFn: () => httpPost(CONSENT_PATH, { accepted: true }, { acts: false }),
    changes: [botConsentQuery],
  });
}
