/*
 * Gathers what the forms of the steps hold into the input of a registration, and makes the
 * analytics of the same sign-up. In both, the attribution's kind decides whether the single code
 * field counts as an affiliate's or a referral's. The captcha's fields are left out of the input
 * and have to be added before registrationBodyMake gets it.
 */
import { AuthAttributionKind } from '#/features/auth/core/attribution/AuthAttribution';
import type { AuthAttributionResolved } from '#/features/auth/core/attribution/authAttributionResolvedQuery';
import type { AuthRegistrationAnalytics } from '#/features/auth/utils/analytics/authCapture';
import { envAuth } from '#/shared/env/utils/envRegion';
import { mappedLocale } from '#/shared/localization/mappedLocale';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import type { RegistrationInput } from './registrationBodyMake';
import type { AgreementsValues, EmailValues, PasswordValues } from './registrationForms';

type Filled = AgreementsValues & EmailValues & PasswordValues;

type Circumstances = {
  attribution: AuthAttributionResolved | undefined;
  features: FeatureMap;
  language: string;
};

/** What the filled-in steps come to. */
export function registrationInputMake(
  { country, email, enableShareAffiliate, password, referralCode, terms, ...values }: Filled,
  { attribution, features, language }: Circumstances,
): Omit<RegistrationInput, 'captcha'> {
  // The two flags never hold together. Hiding the referral feature drops a referral code but
  // leaves an affiliate's alone.
  const withAffiliate = attribution?.kind === AuthAttributionKind.Affiliate;
  const withReferral = !withAffiliate && !featureIsHidden(features.referral);
  return {
    acceptWarning: true,
    affiliateCode: withAffiliate ? referralCode : undefined,
    affiliateIsAnonymous: withAffiliate ? !enableShareAffiliate : undefined,
    commercialEmails: envAuth().isCommercialMessagesEnabled
      ? (values.commercialEmails ?? false)
      : true,
    country: country?.alpha3code,
    email,
    locale: mappedLocale(language),
    password: password ?? '',
    referralCode: withReferral ? referralCode : undefined,
    terms: terms ?? false,
  };
}

/**
 * The computed key files the code under one of two names. Without an attribution, a code goes
 * under referralCode while both flags are false, so withReferral speaks of how the user arrived
 * and not of whether a code was filled in.
 */
export function registrationAnalyticsMake(
  referralCode: string | undefined,
  attribution: AuthAttributionResolved | undefined,
): AuthRegistrationAnalytics {
  const withAffiliate = attribution?.kind === AuthAttributionKind.Affiliate;
  return {
    [withAffiliate ? 'affiliateCode' : 'referralCode']: referralCode,
    withAffiliate,
    withReferral: attribution?.kind === AuthAttributionKind.Referral,
  };
}
