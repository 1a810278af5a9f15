import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';

/** The protected operation: it sends the user's proof with its request. */
export type TwoFaOperation<Result> = (twoFa: TwoFaPayload) => Promise<Result>;

export type TwoFaEmailOptions = {
  /** Sends the code by e-mail again. It shows its own failures. */
  onResend: () => unknown;
  /** Sends the first code right before the user is asked for it. */
  shouldSendInitially?: boolean;
};

export type TwoFaUserOptions = {
  user: Pick<ApiUser, 'isPasskeyEnabled' | 'isTwoFactorEnabled'>;
};

export type TwoFaOptions = TwoFaUserOptions & TwoFaEmailOptions & { skipPasskeySignal?: boolean };
