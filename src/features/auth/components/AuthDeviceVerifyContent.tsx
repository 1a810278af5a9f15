/*
 * Asks for the e-mailed code, checks its length and sends it to confirm the device. The answer,
 * joined with the params that the login passed along in `asked`, decides through
 * authLoginStepContinue where the user goes next. The code is sent either by the button or by
 * typing the last digit, and a new one can be requested below.
 */
import { z } from 'zod';
import {
  authVerifyDeviceMutation,
  authVerifyDeviceResendMutation,
} from '#/features/auth/core/api/authVerifyDevice';
import {
  authDueAfterDevice,
  authLoginStepContinue,
  type DeviceVerifyAuthParams,
} from '#/features/auth/utils/login/authLoginContinue';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  ButtonPrimaryWhite,
  ButtonSecondaryWhiteA40,
  FormFieldInputEmailCode,
  FormSubmitButton,
  SPACE,
  useForm,
} from '#/shared/designSystem';
import { numericOrEmpty } from '#/shared/designSystem/components/formHeadless/formValidators';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { AuthHeading } from './AuthHeading';
import { AuthSupport } from './AuthSupport';
import { ResendButton } from './ResendButton';

/**
 * The schema, its message and the automatic submit all use this, so they agree on when a code is
 * complete.
 */
const CODE_LENGTH = 6;

const schema = z.object({
  code: numericOrEmpty.refine(({ length }) => length === CODE_LENGTH, {
    // A function, so the text is translated when the check fails and not when the module loads,
    // before the language may be known.
    error: () => t('validation.length', { length: CODE_LENGTH }),
  }),
});

/** Confirms a device that the exchange doesn't know with the code that it has sent by e-mail. */
export function AuthDeviceVerifyContent({ asked }: { asked: DeviceVerifyAuthParams }) {
  const navigation = useNavigation();
  const form = useForm({
    defaultValues: { code: '' },
    validators: { onSubmit: schema },
    onSubmit: async ({ value }) => {
      // Not awaited here: the pending promise is handed on, so a refused code reaches
      // authLoginStepContinue as a rejection instead of throwing at this line.
      const step = mutationExecute(authVerifyDeviceMutation(), value);
      await authLoginStepContinue(
        step.then((answer) => authDueAfterDevice(answer, asked)),
        navigation,
      );
    },
  });

  // The automatic submit fires on exactly six characters, so five do nothing. The button stays
  // useful for sending the same code again after a failure, when the text doesn't change.
  return (
    <>
      <AuthHeading subTitle="auth.deviceVerify.subTitle" title="auth.deviceVerify.title" />
      <FormFieldInputEmailCode
        autoFocus
        filter="digits"
        form={form}
        label={t('global.code.email')}
        name="code"
        onChangeText={(text) => {
          // The field takes the text over right after this.
          if (text.length === CODE_LENGTH) setTimeout(form.handleSubmit);
        }}
        style={{ marginTop: SPACE.xl }}
      />
      <FormSubmitButton
        Button={ButtonPrimaryWhite}
        form={form}
        size="l"
        style={{ marginTop: SPACE.s }}
        testID="DeviceVerifySubmit"
        text={t('global.action.confirm')}
      />
      <ResendButton
        Button={ButtonSecondaryWhiteA40}
        buttonSize="l"
        label={t('global.code.resend')}
        onResend={() => mutationExecute(authVerifyDeviceResendMutation(), undefined)}
        style={{ marginTop: SPACE.m }}
        timerLabel={t('global.code.resendIn')}
      />
      <AuthSupport question={t('auth.deviceVerify.lost')} />
    </>
  );
}
