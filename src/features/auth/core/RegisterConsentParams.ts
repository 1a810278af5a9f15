import type { AuthProvider } from './api/AuthProvider';

/** What a guest agreed to before choosing a provider. */
export type RegisterConsents = {
  /** Three letters. */
  country?: string;
  commercialEmails?: boolean;
  processingPersonalData?: boolean;
  terms?: boolean;
};

/** The parameters of the route "RegisterConsent". */
export type RegisterConsentParams = {
  provider: AuthProvider;
  token: string;
  consents?: RegisterConsents;
};
