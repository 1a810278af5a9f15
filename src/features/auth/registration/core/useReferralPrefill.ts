/*
 * Writes the attribution's code into the referral field. It runs again only for another code or
 * form, so the user's edits survive other renders.
 */
import { useEffect } from 'react';
import type { AuthAttributionResolved } from '#/features/auth/core/attribution/authAttributionResolvedQuery';
import type { ReferralForm } from './registrationForms';

/** Fills in the code that the user came with. */
export function useReferralPrefill(
  form: ReferralForm,
  attribution: AuthAttributionResolved | undefined,
): void {
  const code = attribution?.code;
  useEffect(() => {
    if (code) form.setFieldValue('referralCode', code);
  }, [code, form]);
}
