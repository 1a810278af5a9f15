/*
 * Confirms an e-mail registration with a typed code. Submitting the form collects attribution,
 * sends the code, and on success reports the new account, calls onRegistered and resolves the
 * modal. A failure is reported and thrown on to the form. The modal also remembers whether an
 * earlier attempt ended without an answer, since a later refusal may then mean that the account is
 * already open, and offers the login instead of the hint.
 */
import { useRef, useState } from 'react';
import { z } from 'zod';
import { authRegistrationConfirmMutation } from '#/features/auth/core/api/authRegistration';
import {
  type AuthRegistrationAnalytics,
  authCaptureEmailAccountCreate,
  authCaptureEmailRegisterModalConfirm,
  authCaptureEmailVerificationConfirmError,
} from '#/features/auth/utils/analytics/authCapture';
import { authSessionRecover } from '#/features/auth/utils/login/authSessionRecover';
import { apiAnswerIsLost } from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { captureAttributionCollect } from '#/shared/capture/core/captureAttribution';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import {
  AlertSimple,
  ButtonSecondary,
  ButtonSimple,
  FormFieldInputEmailCode,
  FormModal,
  Modal,
  type ModalProps,
  SPACE,
  Text,
  useForm,
} from '#/shared/designSystem';
import { validationNotEmpty } from '#/shared/designSystem/components/formHeadless/formValidators';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

type AuthRegistrationConfirmPayload = {
  analyticsParams: AuthRegistrationAnalytics;
  email: string;
  /** Called once the account is confirmed. */
  onRegistered: () => void;
  userId: string | undefined;
};

/**
 * Checked on submit, so an empty code never reaches the request.
 */
const schema = z.object({ code: z.string().superRefine(validationNotEmpty) });

/** Asks for the code that was sent to the new user's e-mail address. */
export function AuthRegistrationConfirmModal({
  payload: { analyticsParams, email, onRegistered },
  onReject,
  onResolve,
}: ModalProps<AuthRegistrationConfirmPayload>) {
  const navigation = useNavigation();
  // A ref, because a lost answer alone changes nothing on the screen; it only matters to the next
  // failure. It stays set for the life of the modal.
  const isAnswerLost = useRef(false);
  // Example: attempt one loses its answer and only sets the ref; attempt two is refused with an
  // answer, and this becomes true. A refusal on the first attempt leaves it false.
  const [mayBeOpen, setMayBeOpen] = useState(false);

  const confirm = async (code: string) => {
    // Sent for each attempt, before its outcome is known.
    authCaptureEmailRegisterModalConfirm(analyticsParams);
    const appsflyer = await captureAttributionCollect();
    // A failed request goes to authSessionRecover first. If that resolves, the steps below run as
    // after a success; if it rejects, the error reaches the catch in onSubmit.
    await mutationExecute(authRegistrationConfirmMutation(), { appsflyer, code, email }).catch(
      authSessionRecover,
    );
    // Must stay after the awaited request, or refused codes would be counted as created accounts.
    authCaptureEmailAccountCreate(analyticsParams);
    onRegistered();
    onResolve();
  };

  const form = useForm({
    defaultValues: { code: '' },
    validators: { onSubmit: schema },
    onSubmit: async ({ value: { code } }) => {
      try {
        await confirm(code);
      } catch (error) {
        authCaptureEmailVerificationConfirmError(captureErrorMake(error));
        // A code counts once: the attempt whose answer was lost may have used it up.
        if (apiAnswerIsLost(error)) isAnswerLost.current = true;
        else if (isAnswerLost.current) setMayBeOpen(true);
        // Thrown on so that the submission does not end as a success.
        throw error;
      }
    },
  });

  // Closes the modal as rejected before the login screen is pushed; onRegistered is not called on
  // this way.
  const logIn = () => {
    onReject();
    navigation.push('Login');
  };

  return (
    <FormModal
      form={form}
      onClose={onReject}
      submitText={t('auth.signUp.confirm.submit')}
      testID="AuthRegistrationConfirmModal"
    >
      <Modal.Content contentContainerStyle={{ gap: SPACE.s }}>
        <Modal.Title>{t('auth.signUp.confirm.title')}</Modal.Title>
        <Modal.Text>{t('auth.signUp.confirm.text', { email })}</Modal.Text>
        <FormFieldInputEmailCode
          autoFocus
          filter="digits"
          form={form}
          label={t('global.code.email')}
          name="code"
        />
        {mayBeOpen ? (
          <AlertSimple
            accessibilityRole="alert"
            text={t('auth.signUp.confirm.mayBeOpen.text')}
            title={t('auth.signUp.confirm.mayBeOpen.title')}
          >
            <ButtonSimple
              Button={ButtonSecondary}
              onPress={logIn}
              size="s"
              testID="SignUpLogIn"
              text={t('global.action.login')}
            />
          </AlertSimple>
        ) : (
          <Text variant="body-s">{t('auth.signUp.confirm.hint')}</Text>
        )}
      </Modal.Content>
    </FormModal>
  );
}
