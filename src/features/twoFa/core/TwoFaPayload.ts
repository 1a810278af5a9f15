import type { PasskeyAssertion } from '#/features/auth/core/api/authContract';
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const TwoFaPayloadKind = {
  EmailOnly: 'emailOnly',
  EmailTotp: 'emailTotp',
  Passkey: 'passkey',
  Totp: 'totp',
} as const;
export type TwoFaPayloadKind = EnumValue<typeof TwoFaPayloadKind>;

/**
 * The user's proof for a protected operation, which copies `passkey` and `totp` into its request,
 * and `code` when it is confirmed by e-mail.
 */
export type TwoFaPayload = {
  kind: TwoFaPayloadKind;
  passkey?: PasskeyAssertion;
  /** Of the passkey challenge, also when the user answered with a code after it had failed. */
  rpId?: string;
  /** From the authenticator app. */
  totp?: string;
  /** From the e-mail. */
  code?: string;
};
