// Whether the user has accepted the disclaimer of flexible plans.
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpReadOrNull } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

const PATH = '/v2/consents/smartInvestFlex';

type EarnFlexConsent = { accepted: boolean };

/** Null while the user has never answered. */
export function earnFlexConsentQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(earnFlexConsentQuery),
    queryFn: async (context) => {
      const consent = await httpReadOrNull<Partial<EarnFlexConsent>>(context, `${PATH}/last`);
      // A missing record and a record without `accepted` both become null, since `== null` also
      // matches undefined. An explicit `{ accepted: false }` passes through unchanged, so callers
      // must tell false from null. This check is what makes the cast from `Partial` hold.
      return consent?.accepted == null ? null : (consent as EarnFlexConsent);
    },
  });
}

export function earnFlexConsentMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(earnFlexConsentMutation),
    // Takes no variables, as acceptance is the one answer that can be sent from here.
    mutationFn: () => httpPost(PATH, { accepted: true }, { acts: false }),
    changes: [earnFlexConsentQuery],
  });
}
