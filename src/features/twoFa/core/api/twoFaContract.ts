/**
 * What the app and the exchange say to each other about second factors.
 * Types only. Every answer is in `data`, which is null where none is named; times are
 * whole seconds since 1970.
 */
import type { PasskeyAssertion } from '#/features/auth/core/api/authContract';

/**
 * The proof that a protected request carries beside its own fields: a passkey's answer or a code of
 * the authenticator app. Refusals name the field at fault: `passkey`, `totp` or `code`.
 */
export type TwoFaFields = { passkey?: PasskeyAssertion; totp?: string };

// POST /v2/verification: sends a six-digit code to the user's e-mail. It counts once, for this pair.
// Errors name a field of the form whose operation can't be confirmed: `address` for the whitelist.

export type VerificationBody = { type: string; typeId: string };

// POST /v2/settings/passkeys/authentication/start, body {}. Answers a PasskeyChallenge, which counts once.

// GET /v2/settings/passkeys

export type PasskeyEntry = {
  /** The credential's id, Base64url. */
  id: string;
  name: string;
  transports: string[];
  createdAt: number;
};

// POST /v2/settings/passkeys/register/start, body {}

export type PasskeyRegistrationOptions = PublicKeyCredentialCreationOptionsJSON & {
  rp: { id: string; name: string };
};

// POST /v2/settings/passkeys/register/finish. The factor is asked for when the user has one.
// Answers the PasskeyEntry.

/** The new credential: `PublicKeyCredential.toJSON()`. */
export type PasskeyCredential = RegistrationResponseJSON;

// POST /v2/settings/passkeys/:id/rename, body `{ name }`   Errors: `name` (1 to 64 characters)

// DELETE /v2/settings/passkeys/:id, body TwoFaFields

// POST /v2/settings/2fa/generate: a new secret, in force once toggled. Errors: `passkey`.

/** `secret` is Base32, `url` the "otpauth:" address for a QR code. */
export type TotpSetup = { secret: string; url?: string };

// POST /v2/settings/2fa/toggle. Turning on: `totp` of the new secret, and `passkey` if the user has
// one. Turning off: `totp` or `passkey`.
