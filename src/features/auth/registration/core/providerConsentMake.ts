/*
 * Builds the consent body of a sign-up through a provider from the consents that came with the
 * parameters, the form's values and the circumstances. Consents that came along win over the
 * form's. The one code of the form goes out either as an affiliate's or as a referral's, never as
 * both. The result type leaves out `appsflyer`, which has to be added elsewhere.
 */
import type { ProviderConsentBody } from '#/features/auth/core/api/authContract';
import { AuthAttributionKind } from '#/features/auth/core/attribution/AuthAttribution';
import type { AuthAttributionResolved } from '#/features/auth/core/attribution/authAttributionResolvedQuery';
import type { RegisterConsentParams } from '#/features/auth/core/RegisterConsentParams';
import { isFieldEmpty } from '#/shared/designSystem/components/formHeadless/formRequired';
import { envAuth } from '#/shared/env/utils/envRegion';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import type { AgreementsValues, ReferralValues } from './registrationForms';

type Circumstances = {
  attribution: AuthAttributionResolved | undefined;
  features: FeatureMap;
};

/** What somebody registers with who has an account of a provider. */
export function providerConsentMake(
  { consents = {}, provider, token }: RegisterConsentParams,
  { country, ...values }: AgreementsValues & ReferralValues,
  { attribution, features }: Circumstances,
): Omit<ProviderConsentBody, 'appsflyer'> {
  // An empty field becomes undefined, so neither of the two code fields below is sent blank.
  const code = isFieldEmpty(values.referralCode) ? undefined : values.referralCode;
  const withAffiliate = attribution?.kind === AuthAttributionKind.Affiliate;
  // Since `??` passes over only null and undefined, a consent of false in the parameters stands
  // even if the form says true. With an affiliate and the code 'anna', affiliateCode is 'anna' and
  // referralCode is undefined; with an affiliate and no code, the spread adds nothing.
  return {
    acceptWarning: true,
    commercialEmails: envAuth().isCommercialMessagesEnabled
      ? Boolean(consents.commercialEmails ?? values.commercialEmails)
      : true,
    country: consents.country ?? country?.alpha3code,
    processingPersonalData: consents.processingPersonalData ?? values.processingPersonalData,
    referralCode: withAffiliate || featureIsHidden(features.referral) ? undefined : code,
    terms: consents.terms ?? values.terms ?? false,
    ...(withAffiliate &&
      code && { affiliateCode: code, affiliateIsAnonymous: !values.enableShareAffiliate }),
    provider,
    token,
  };
}
