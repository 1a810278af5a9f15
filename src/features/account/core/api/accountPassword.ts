import { encrypt } from '#/features/auth/core/sealing/encrypt';
import { getPublicKeyQuery } from '#/features/auth/core/sealing/getPublicKeyQuery';
import { publicKeyEnsure } from '#/features/auth/core/sealing/publicKeyEnsure';
import type { CaptchaPayload } from '#/shared/api/core/captcha/captchaPayload';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { createPasswordRequest } from '#/shared/api/core/session/createPasswordRequest';

type PasswordCreation = {
  captcha: CaptchaPayload;
  /** From the e-mail. */
  code: string | undefined;
  newPassword: string;
  passwordConfirmation: string;
};

async function passwordCreate({ captcha, code, ...passwords }: PasswordCreation): Promise<void> {
  const key = await publicKeyEnsure();
  await httpExecute(
    createPasswordRequest({
      code,
      newPassword: encrypt(passwords.newPassword, key),
      passwordConfirmation: encrypt(passwords.passwordConfirmation, key),
      ...captcha,
    }),
  );
  await queryInvalidate(apiSettingsQuery());
}

async function passwordChange(
  oldPassword: string,
  newPassword: string,
  passwordConfirmation: string,
  captcha: CaptchaPayload,
): Promise<void> {
  const key = await publicKeyEnsure();
  await httpExecute({
    method: 'POST',
    url: { path: '/api/v1/encryption/change-password' },
    body: {
      newPassword: encrypt(newPassword, key),
      oldPassword: encrypt(oldPassword, key),
      passwordConfirmation: encrypt(passwordConfirmation, key),
      ...captcha,
    },
  });
  await queryInvalidate(apiSettingsQuery());
}

/** Gives an account its first password. The key that seals it loads with the screen. */
export function useCreatePassword() {
  useQuery(getPublicKeyQuery());
  return passwordCreate;
}

/** Replaces the password. The key that seals it loads with the screen. */
export function useChangePassword() {
  useQuery(getPublicKeyQuery());
  return passwordChange;
}
