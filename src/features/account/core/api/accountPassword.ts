/*
 * Sets an account's first password or replaces the present one. Each hook starts loading the
 * public key and returns a function that runs its mutation. The mutation makes sure of the key,
 * encrypts each password with it and posts the results together with the captcha's fields.
 * Afterwards the API settings are read again.
 */
import { encrypt } from '#/features/auth/core/sealing/encrypt';
import { getPublicKeyQuery } from '#/features/auth/core/sealing/getPublicKeyQuery';
import { publicKeyEnsure } from '#/features/auth/core/sealing/publicKeyEnsure';
import type { CaptchaPayload } from '#/shared/api/core/captcha/captchaPayload';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { createPasswordRequest } from '#/shared/api/core/session/createPasswordRequest';

type PasswordCreation = {
  captcha: CaptchaPayload;
  /** From the e-mail. */
  code: string | undefined;
  /**
   * As the user typed it; it is encrypted only inside the mutation.
   */
  newPassword: string;
  passwordConfirmation: string;
};

type PasswordReplacement = {
  captcha: CaptchaPayload;
  newPassword: string;
  oldPassword: string;
  passwordConfirmation: string;
};

function passwordCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(passwordCreateMutation),
    // Taking `captcha` and `code` out leaves just the two texts to be encrypted in `passwords`.
    mutationFn: async ({ captcha, code, ...passwords }: PasswordCreation) => {
      // The key has to be there before the body is built. If it can't be had, the error ends the
      // mutation and no request goes out.
      const key = await publicKeyEnsure();
      await httpExecute(
        createPasswordRequest({
          code,
          newPassword: encrypt(passwords.newPassword, key),
          passwordConfirmation: encrypt(passwords.passwordConfirmation, key),
          ...captcha,
        }),
      );
    },
    // The variables hold no id, so creating and changing both name the same fixed record.
    recordOf: () => 'password',
    adds: false,
    changes: [apiSettingsQuery],
    changesAwaited: true,
  });
}

export function passwordChangeMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(passwordChangeMutation),
    mutationFn: async ({ captcha, ...passwords }: PasswordReplacement) => {
      const key = await publicKeyEnsure();
      // All three passwords are encrypted one by one, the confirmation too, so none of them is in
      // the body as plain text.
      await httpPost('/api/v1/encryption/change-password', {
        newPassword: encrypt(passwords.newPassword, key),
        oldPassword: encrypt(passwords.oldPassword, key),
        passwordConfirmation: encrypt(passwords.passwordConfirmation, key),
        ...captcha,
      });
    },
    recordOf: () => 'password',
    adds: false,
    changes: [apiSettingsQuery],
    changesAwaited: true,
  });
}

/** Gives an account its first password. The key that seals it loads with the screen. */
export function useCreatePassword() {
  // The result is not used: the call is here for the loading, and the mutation gets the key itself
  // through `publicKeyEnsure`.
  useQuery(getPublicKeyQuery());
  return (creation: PasswordCreation) => mutationExecute(passwordCreateMutation(), creation);
}

/** Replaces the password. The key that seals it loads with the screen. */
export function useChangePassword() {
  useQuery(getPublicKeyQuery());
  // The first three arguments are all strings, so the compiler won't notice a swapped order: old,
  // new, confirmation.
  return (
    oldPassword: string,
    newPassword: string,
    passwordConfirmation: string,
    captcha: CaptchaPayload,
  ) =>
    mutationExecute(passwordChangeMutation(), {
      captcha,
      newPassword,
      oldPassword,
      passwordConfirmation,
    });
}
