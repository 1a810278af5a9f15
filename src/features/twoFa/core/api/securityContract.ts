/**
 * What the app and the exchange say to each other about an account's security.
 * Types only. Every answer is `{ data: … }`, or `{ data: null }` where none is named; times are
 * whole seconds since 1970.
 */
import type {
  Answer,
  PasskeyAssertion,
  PasskeyChallenge,
} from '#/features/auth/core/api/authContract';

/**
 * The proof that a protected request carries beside its own fields: a passkey's answer or a code of
 * the authenticator app. Refusals name the field at fault: `passkey`, `totp` or `code`.
 */
export type TwoFaFields = { passkey?: PasskeyAssertion; totp?: string };

// POST /v2/verification: sends a six-digit code to the user's e-mail. It counts once, for this pair.

export type VerificationBody = { type: string; typeId: string };

// POST /v2/settings/passkeys/authentication/start, body {}. A challenge counts once.

export type PasskeyChallengeAnswer = Answer<PasskeyChallenge>;

// GET /v2/settings/passkeys

export type PasskeyEntry = {
  /** The credential's id, Base64url. */
  id: string;
  name: string;
  transports: string[];
  createdAt: number;
};
export type PasskeyListAnswer = Answer<PasskeyEntry[]>;

// POST /v2/settings/passkeys/register/start, body {}

export type PasskeyRegistrationOptions = PublicKeyCredentialCreationOptionsJSON & {
  rp: { id: string; name: string };
};
export type PasskeyRegistrationStartAnswer = Answer<PasskeyRegistrationOptions>;

// POST /v2/settings/passkeys/register/finish. The factor is asked for when the user has one.

/** The new credential: `PublicKeyCredential.toJSON()`. */
export type PasskeyCredential = RegistrationResponseJSON;
export type PasskeyRegistrationFinishAnswer = Answer<PasskeyEntry>;

// POST /v2/settings/passkeys/:id/rename, body `{ name }`   Errors: `name` (1 to 64 characters)

// DELETE /v2/settings/passkeys/:id, body TwoFaFields

// POST /v2/settings/2fa/generate: a new secret, in force once toggled. Errors: `passkey`.

/** `secret` is Base32, `url` the "otpauth:" address for a QR code. */
export type TotpSetup = { secret: string; url: string };
export type TotpGenerateAnswer = Answer<TotpSetup>;

// POST /v2/settings/2fa/toggle. Turning on: `totp` of the new secret, and `passkey` if the user has
// one. Turning off: `totp` or `passkey`.

// GET /v2/settings/antiPhishing/info

export type AntiPhishingInfo = {
  antiPhishingCode?: string | null;
  isAntiPhishingCodeEnabled: boolean;
};
export type AntiPhishingInfoAnswer = Answer<AntiPhishingInfo>;

// GET /v2/settings/antiPhishing/history, the oldest first

export type AntiPhishingHistoryAnswer = Answer<{
  antiPhishingCodeHistory: { code: string; date: number }[];
}>;

// POST /v2/settings/antiPhishing. Errors: `antiPhishingCode` (4 to 20 Latin letters and digits).

export type AntiPhishingChangeBody = TwoFaFields & { antiPhishingCode: string };

// GET /v2/common/logoutTimes, also for guests

/** How long the account may lie idle before it is signed out. */
type LogoutTime = { minutes: number };
export type LogoutTimesAnswer = Answer<LogoutTime[]>;

// POST /v2/settings/general. Afterwards the user's `autoexit` is 1 and `logoutTime` what was sent.

export type GeneralSettingsBody = { logoutTime: number };

// POST /v2/settings/qr-login/enable, POST /v2/settings/qr-login/disable, without a body.
// The feature `qrLogin` is "enabled" or "disabled" accordingly.

// GET /v2/settings/session

export type AccountSession = {
  id: string;
  isCurrent: boolean;
  lastActivity: number;
  createdAt: number;
  userAgent: string;
  ipAddress: string;
  /** The country's name in English. */
  country: string;
};
export type AccountSessionListAnswer = Answer<{ sessions: AccountSession[] }>;

// POST /v2/settings/session/:id/terminate, POST /v2/settings/session/terminate (all the others)

// GET /v2/settings/login-history?limit=…&offset=…: a `Page` of these, the newest first

export type LoginRecord = {
  id: string;
  date: number;
  isSuccessful: boolean;
  userAgent: string;
  ipAddress: string;
  country: string;
};

// GET /v2/auth/user/tokens

export type AppAuthorizationScope = { name: string };
export type AppAuthorizationToken = {
  clientId: string;
  /** Names this one grant in `AppAuthorizationRevokeBody`. */
  usedId: string;
  clientName: string;
  scopes: AppAuthorizationScope[];
  createdAt: number;
};
export type AppAuthorizationTokensAnswer = Answer<{ tokens: AppAuthorizationToken[] }>;

// POST /v2/auth/revoke: one grant, one client's grants, or with neither field all of them

export type AppAuthorizationRevokeBody = { clientId?: string; usedId?: string };

// GET /v2/auth/client?clientId=…&scope=…   `scope`: names parted by blanks; 404 for an unknown client

export type OAuthScope = { scope_name: string; scope_description: string };
export type OAuthClient = {
  client_name: string;
  client_description: string;
  /** The consent belongs to the client's request for an API key. */
  is_api_key: boolean;
  scopes: OAuthScope[];
};
export type OAuthClientAnswer = Answer<OAuthClient>;

// GET /auth/cookie/jwt on the origin "auth": the pass that names the user, for `userToken`

export type OAuthUserTokenAnswer = Answer<{ token: string }>;

// POST /v2/auth/authorize

export type OAuthAuthorizeBody = {
  /** The other parameters of the link, as they came: `redirect_uri`, `state`, `response_type` … */
  [parameter: string]: unknown;
  allowed: boolean;
  clientId: string;
  scopes: OAuthScope[];
  userToken: string;
};
/** Leads back to the client; taken from the client's registration, never from the link alone. */
export type OAuthAuthorizeAnswer = Answer<{ redirectUrl: string }>;
