/*
 * Defines the two requests of the form: one begins it and reads what can be filled in beforehand,
 * the other submits the finished declaration.
 */
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpReadByPost } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { kycTierListQuery } from './kycTiers';

/** The declaration of who owns the funds in the account. */
export type KycFormA = {
  address: string;
  /** "YYYY-MM-DD". */
  dateOfBirth: string;
  firstName: string;
  lastName: string;
  nationality: string;
};

/** What the exchange knows already. */
export type KycFormATemplate = { [Field in keyof KycFormA]?: string | null };

/** Begins the form at the exchange. */
export function kycFormATemplateQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(kycFormATemplateQuery),
    // Read by POST, since the request also begins the form; `refetchInterval: false` keeps a timer
    // from repeating it.
    queryFn: (context) => httpReadByPost<KycFormATemplate>(context, '/v2/tiers/forma/init'),
    refetchInterval: false,
  });
}

export function kycFormASubmitMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(kycFormASubmitMutation),
    // Takes all five fields as strings, while the template may lack some or hold null, so the gaps
    // must be filled first.
    mutationFn: (body: KycFormA) => httpPost('/v2/tiers/forma', body),
    changes: [kycTierListQuery],
  });
}
