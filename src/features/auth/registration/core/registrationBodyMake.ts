/*
 * Turns the plain input of a registration into the body of its request. E-mail, password and phone
 * are encrypted with the given public key, and the rest passes in clear.
 */
import type { CaptchaFields, RegisterBody } from '#/features/auth/core/api/authContract';
import { encrypt } from '#/features/auth/core/sealing/encrypt';
import { envAuth } from '#/shared/env/utils/envRegion';

/** What a new user registers with, in clear. */
export type RegistrationInput = {
  acceptWarning: boolean;
  affiliateCode?: string;
  affiliateIsAnonymous?: boolean;
  captcha: CaptchaFields;
  code_mode?: boolean;
  commercialEmails: boolean;
  /** Three letters. */
  country?: string;
  email: string;
  locale: string;
  password: string;
  phone?: string;
  referralCode?: string;
  terms: boolean;
};

/** What is sent of it, with the credentials sealed for the exchange's key. */
export function registrationBodyMake(
  { captcha, affiliateCode, affiliateIsAnonymous, ...input }: RegistrationInput,
  publicKey: string,
): RegisterBody {
  // A non-empty affiliateCode displaces the referral code, so the body carries one of them at
  // most; an empty one adds no affiliate fields. A missing or empty phone skips the encryption and
  // stays as it is. The code mode is on unless the input says false.
  return {
    acceptWarning: input.acceptWarning,
    code_mode: input.code_mode ?? true,
    commercialEmails: input.commercialEmails,
    country: envAuth().isCountrySelectEnabled ? input.country : undefined,
    email: encrypt(input.email, publicKey),
    locale: input.locale,
    password: encrypt(input.password, publicKey),
    phone: input.phone && encrypt(input.phone, publicKey),
    referralCode: affiliateCode ? undefined : input.referralCode,
    terms: input.terms,
    ...captcha,
    ...(affiliateCode && { affiliateCode, affiliateIsAnonymous }),
  };
}
