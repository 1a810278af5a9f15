/*
 * Asks for the code from the e-mail and sends it together with the provider and its token. The
 * token serves twice: its e-mail is read out for the texts, and the token itself goes unchanged
 * into the request. A successful submit resolves the modal with the LoginResult, from which the
 * caller goes on with the sign-in, while closing the modal rejects it.
 */
import { z } from 'zod';
import { AUTH_PROVIDER_NAMES, type AuthProvider } from '#/features/auth/core/api/AuthProvider';
import { authAccountConnectMutation } from '#/features/auth/core/api/authAccountConnectMutation';
import type { LoginResult } from '#/features/auth/core/api/authContract';
import { authSessionRecover } from '#/features/auth/utils/login/authSessionRecover';
import { parseJwt } from '#/features/auth/utils/parseJwt';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  FormFieldInputEmailCode,
  FormModal,
  Modal,
  type ModalProps,
  SPACE,
  useForm,
} from '#/shared/designSystem';
import { validationNotEmpty } from '#/shared/designSystem/components/formHeadless/formValidators';
import { t } from '#/shared/localization/t';

type Payload = { provider: AuthProvider; token: string };

/**
 * Asks only that something was entered. Whether the code is right is for the answer to the request
 * to say.
 */
const schema = z.object({ code: z.string().superRefine(validationNotEmpty) });

/**
 * Links an existing account with the provider's, once a code from its e-mail has proven that both
 * belong to one person. Resolves with how far the sign-in has come.
 */
export function AuthProviderLinkModal({
  onReject,
  onResolve,
  payload: { provider, token },
}: ModalProps<Payload, LoginResult>) {
  const names = { provider: AUTH_PROVIDER_NAMES[provider], email: parseJwt(token).email };
  const form = useForm({
    defaultValues: { code: '' },
    validators: { onSubmit: schema },
    onSubmit: async ({ value: { code } }) => {
      const body = { provider, token, code };
      // A failed request goes through authSessionRecover first. If that returns a result, the
      // modal resolves with it as with a normal answer. If it throws, onResolve is not reached and
      // the error goes to the form.
      onResolve(
        await mutationExecute(authAccountConnectMutation(), body).catch(authSessionRecover),
      );
    },
  });

  return (
    <FormModal
      form={form}
      onClose={onReject}
      submitText={t('global.action.confirm')}
      testID="AuthProviderLinkModal"
    >
      <Modal.Content contentContainerStyle={{ gap: SPACE.s }}>
        <Modal.Title>{t('auth.providerLink.title', names)}</Modal.Title>
        <Modal.Text>{t('auth.providerLink.text', names)}</Modal.Text>
        <FormFieldInputEmailCode
          autoFocus
          filter="digits"
          form={form}
          label={t('global.code.email')}
          name="code"
        />
      </Modal.Content>
    </FormModal>
  );
}
