import type { Country } from '#/shared/api/core/countries/countriesQuery';
import type { FormHandle } from '#/shared/designSystem';

/** Where the new user lives and what they agree to. */
export type AgreementsValues = {
  country?: Country;
  terms?: boolean;
  commercialEmails?: boolean;
  processingPersonalData?: boolean;
};

export type ReferralValues = {
  referralCode?: string;
  /** The affiliate who invited the user may see who they are. */
  enableShareAffiliate?: boolean;
};

export type EmailValues = ReferralValues & { email: string };
export type PasswordValues = { password: string };

export type AgreementsForm = FormHandle<AgreementsValues>;
export type PasswordForm = FormHandle<PasswordValues>;
/** Any form with the fields of an invitation. */
export type ReferralForm = FormHandle<ReferralValues>;
