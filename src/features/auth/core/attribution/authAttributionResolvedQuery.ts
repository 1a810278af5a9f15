/*
 * Turns a saved code into one the server has confirmed. The saved kind picks the route to ask, but
 * the answer decides the final kind, so a referral code can come out as an affiliate's. A failed
 * request rejects the query.
 */
import type { AffiliateOffer, ReferralCodeAnswer } from '#/features/auth/core/api/authContract';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { type AuthAttribution, AuthAttributionKind } from './AuthAttribution';

/** A code that the exchange knows. */
export type AuthAttributionResolved =
  | { code: string; kind: typeof AuthAttributionKind.Referral }
  | { code: string; kind: typeof AuthAttributionKind.Affiliate; affiliateProgram: AffiliateOffer };

async function affiliateResolve(code: string): Promise<AuthAttributionResolved> {
  const data = await httpExecute<AffiliateOffer>({
    method: 'GET',
    url: { path: '/v2/validate-affiliate-code', searchParams: { affiliateCode: code } },
  });
  // This route answers with the offer itself, whereas the referral route nests it under
  // affiliateCode.
  return { affiliateProgram: data, code, kind: AuthAttributionKind.Affiliate };
}

/** Some affiliates hand out codes that look like any other user's. */
async function referralResolve(code: string): Promise<AuthAttributionResolved> {
  const data = await httpExecute<ReferralCodeAnswer>({
    method: 'GET',
    url: { path: '/v2/validate-referral-code', searchParams: { referralCode: code } },
  });
  // For example, an affiliateCode of { name: 'Anna' } gives kind Affiliate with that offer, while
  // null leaves the code a plain referral.
  return data.affiliateCode
    ? { affiliateProgram: data.affiliateCode, code, kind: AuthAttributionKind.Affiliate }
    : { code, kind: AuthAttributionKind.Referral };
}

/** Asks the exchange whose code it is. */
export function authAttributionResolvedQuery(attribution: AuthAttribution) {
  // The whole attribution is in the key, so the same code saved under both kinds is resolved
  // separately.
  return queryConfigMake({
    queryKey: queryKeyMake(authAttributionResolvedQuery, attribution),
    queryFn: () => {
      const resolve =
        attribution.kind === AuthAttributionKind.Affiliate ? affiliateResolve : referralResolve;
      return resolve(attribution.code);
    },
    enabled: true,
  });
}
