/**
 * What the app and the exchange say to each other about signing in, registering and signing out.
 * Types only. Every answer is in `data`; times are whole seconds since 1970; refusals are
 * errors whose `errors` holds the name of a field of the body, or a key that steers the app: an
 * account's state ("frozen" with its nickname as `username`, "blocked", "locked"), or what is
 * missing ("low_score", "captcha", "totp", "passkey", "code", "referralCode").
 */

/** Base64 of a libsodium sealed box (`crypto_box_seal`) for the exchange's public key. */
type Sealed = string;

/** What a captcha adds to a body, at its top level. */
export type CaptchaFields = Record<string, unknown>;

/** Where the installation came from (`captureAttributionCollect`); the exchange only keeps it. */
type AttributionIdentifiers = Record<string, unknown>;

/** The challenge that a passkey signs: `navigator.credentials.get` takes it parsed. */
export type PasskeyChallenge = PublicKeyCredentialRequestOptionsJSON & { rpId: string };

/** The signed challenge: `PublicKeyCredential.toJSON()`. */
export type PasskeyAssertion = AuthenticationResponseJSON;

// GET /api/v1/encryption/get-public-key

/** X25519, 32 bytes as Base64. */
export type PublicKeyAnswer = { key: string };

// POST /api/v1/encryption/login
// Wrong credentials: `password`. Account states: `frozen`, `blocked`, `locked`.
// Headers: "mobile-timestamp" (seconds) and "mobile-hash" (MD5 of prefix + e-mail + timestamp).

export type LoginBody = { email: Sealed; password: Sealed } & CaptchaFields;

/**
 * How far a sign-in has come. What is still due is asked for in this order: `device_verify`
 * (POST /v2/login/confirmation), then `two_fa` or `passkeys` (POST /v2/2fa/validate; either does).
 * With none of them set the session is open.
 */
export type LoginResult = {
  /** The account's id, as text. */
  user_id?: string;
  /** The device is new: a code has been sent by e-mail. */
  device_verify?: boolean;
  /** A code of the authenticator app is taken. */
  two_fa?: boolean;
  passkeys?: PasskeyChallenge | Record<string, never> | null;
  /** Sign-in by provider: see `ProviderResult`. */
  connection?: boolean;
  consent?: boolean;
};

// POST /v2/login/confirmation: the code of a new device. Answers a LoginResult. Errors: `code`.

export type DeviceVerifyBody = { code: string };

// POST /v2/login/confirmation/resend, without a body: sends the code again. Answers null.

// POST /v2/2fa/validate: the second factor of a sign-in. Answers a LoginResult.
// Errors: `totp`, `passkey`.

/**
 * One of the two. A challenge counts once; after a refused or cancelled passkey
 * POST /v2/settings/passkeys/authentication/start gives a new one, also before the session is open.
 */
export type TwoFaValidateBody = { totp?: string; passkey?: PasskeyAssertion };

// POST /logout, without a body. Answers null, also to a guest.

// POST /api/v1/encryption/register. Errors: `email`, `password`, `country`, `terms`, `referralCode`.

export type RegisterBody = {
  acceptWarning: boolean;
  /** Asks for a code by e-mail. */
  code_mode: boolean;
  commercialEmails: boolean;
  /** Three letters. */
  country?: string;
  email: Sealed;
  locale: string;
  password: Sealed;
  phone?: Sealed;
  referralCode?: string;
  terms: boolean;
  affiliateCode?: string;
  affiliateIsAnonymous?: boolean;
} & CaptchaFields;
export type RegisterAnswer = { user_id: string };

// POST /v2/register/confirmation: opens the session. Answers null. Errors: `code`.
// The code has six digits. Registering again with the same e-mail sends a new one.

export type RegisterConfirmBody = {
  appsflyer: AttributionIdentifiers;
  code: string;
  /** As typed, not sealed. */
  email: string;
};

// POST /v2/register/confirmation-token: the same by the e-mail's link, once. Errors: `token`.

export type RegisterMagicBody = { appsflyer: AttributionIdentifiers; token: string };

// POST /v2/password/forgot: sends a link, if there is such an account. Always answers null.

export type PasswordForgotBody = { email: string } & CaptchaFields;

// POST /v2/password/reset. Answers null; every session, begun sign-in and older link of the account ends.
// Errors: `token`, `email`, `password`, `password_confirmation`.

export type PasswordResetBody = {
  email: string;
  password: string;
  password_confirmation: string;
  /** From the link in the e-mail. */
  token: string;
} & CaptchaFields;

// POST /v2/connection/auth/login: sign-in with an account of Google or Apple. Errors: `token`.

/** The values of `AuthProvider`. */
export type AuthProviderName = 'google' | 'apple';

/** `token` is the provider's identity token, a JSON Web Token. */
export type ProviderLoginBody = { provider: AuthProviderName; token: string };

type ProviderStep = {
  /** Absent while `consent` or `connection` is due. */
  userId?: string;
  deviceVerify?: boolean;
  passkeys?: PasskeyChallenge | Record<string, never> | null;
  /** No account has this e-mail: POST /v2/connection/auth/consent creates one. */
  consent: boolean;
  /**
   * An account has this e-mail but isn't linked with the provider. A code has been sent by e-mail:
   * POST /v2/connection/auth/link takes it. Signing in by provider again sends another.
   */
  connection: boolean;
};
export type ProviderLoginAnswer = ProviderStep & { totp?: boolean };

// POST /v2/connection/auth/consent: creates the account and opens the session.
// Errors: `token`, `country`, `terms`, `referralCode`.

export type ProviderConsentBody = {
  acceptWarning: boolean;
  appsflyer: AttributionIdentifiers;
  commercialEmails: boolean;
  country?: string;
  processingPersonalData?: boolean;
  referralCode?: string;
  terms: boolean;
  affiliateCode?: string;
  affiliateIsAnonymous?: boolean;
  provider: AuthProviderName;
  token: string;
};
export type ProviderConsentAnswer = ProviderStep & { twoFa?: boolean };

// POST /v2/connection/auth/link: links the account of the same e-mail and goes on with the sign-in.
// Answers a LoginResult. Errors: `code`, `token`.

export type ProviderLinkBody = { provider: AuthProviderName; token: string; code: string };

// GET, POST /v2/settings/auth-connections, DELETE /v2/settings/auth-connections/:provider
// Errors: `totp`, `passkey`, `token`; a provider that is the only way in can't be removed: `provider`.

export type ProviderList = Partial<Record<AuthProviderName, { connectionId: string }>>;
export type ProviderAddBody = {
  provider: AuthProviderName;
  token: string;
  passkey?: PasskeyAssertion;
  totp?: string;
};
export type ProviderDeleteBody = { passkey?: PasskeyAssertion; totp?: string };

// GET /v2/validate-affiliate-code?affiliateCode=…   404 when unknown
// GET /v2/validate-referral-code?referralCode=…     404 when unknown

/** What an affiliate offers to those who register with their code. */
export type AffiliateOffer = {
  /** The affiliate's public name. */
  name?: string;
  /** Percent off the trading fees, as a decimal text. */
  feeDiscount?: string;
  /** How many days it holds; `null` for ever. */
  discountDays?: number | null;
};
/** With an offer, the referral code is an affiliate's. */
export type ReferralCodeAnswer = { affiliateCode?: AffiliateOffer | null };

// GET /v2/login/qr/info/:code   404 when the code is unknown or too old

/** The computer that waits to be signed in. */
export type QrLoginInfo = {
  code?: string;
  browser?: string;
  os?: string;
  ip?: string;
  location?: string;
  /** The account that it would be signed in to. */
  email?: string;
  createdAt?: number;
};

// POST /v2/login/qr/confirm, POST /v2/login/qr/decline. Answer null. A code is decided once.

export type QrLoginDecideBody = { code: string };
