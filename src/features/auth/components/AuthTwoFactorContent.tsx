/*
 * Finishes a sign-in with a passkey or with a code from the authenticator app. Without hasTotp
 * there is only the passkey button; with it there is the code field, and the passkey button below
 * it if a challenge has come. Both ways meet in validate, which sends the answer and lets
 * authLoginStepContinue lead on from the result. Submitting a code first drops the passkey
 * request, so that the two don't run side by side.
 */
import KeyRound from 'lucide-react-native/icons/key-round';
import { z } from 'zod';
import type { TwoFaValidateBody } from '#/features/auth/core/api/authContract';
import { authValidateTwoFaMutation } from '#/features/auth/core/api/authValidateTwoFaMutation';
import {
  authLoginStepContinue,
  type TwoFactorAuthParams,
} from '#/features/auth/utils/login/authLoginContinue';
import { authLoginHandleError } from '#/features/auth/utils/login/authLoginHandleError';
import { useLoginPasskey } from '#/features/auth/utils/passkey/useLoginPasskey';
import { twoFaCodeSchema } from '#/features/twoFa/core/twoFaCodeSchema';
import { MAIN_BUTTON } from '#/platform/formMarks';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  ButtonPrimaryWhite,
  ButtonSecondaryWhiteA40,
  ButtonSimple,
  SPACE,
  useZodForm,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { noop } from '#/shared/other/core/noop';
import { AuthHeading } from './AuthHeading';
import { AuthSeparatorOr } from './AuthSeparatorOr';
import { AuthSupport } from './AuthSupport';
import { TwoFactorComponent } from './TwoFactorComponent';

const schema = z.object({ totp: twoFaCodeSchema });

/** The second factor of a sign-in: a passkey or a code, as the account has them. */
export function AuthTwoFactorContent({ challenge, hasTotp }: TwoFactorAuthParams) {
  const navigation = useNavigation();
  const { form, handleSubmit } = useZodForm(schema, { defaultValues: { totp: '' } });

  const validate = async (body: TwoFaValidateBody) => {
    try {
      // The running request is handed over without being awaited, so that authLoginStepContinue
      // sees a refusal as well as a result. Awaited here, a refusal would go straight to the catch
      // and pass it by.
      await authLoginStepContinue(mutationExecute(authValidateTwoFaMutation(), body), navigation);
    } catch (error) {
      // The error ends here unless the handler throws, so validate resolves after a refusal too
      // and its callers can't tell the difference from the promise.
      authLoginHandleError(error, navigation);
    }
  };
  // A passkey is due when a challenge has come or when no code can be asked for. No challenge with
  // hasTotp true gives false; no challenge with hasTotp false still gives true, as the passkey is
  // then the only way on.
  const { passkeyAsk, passkeyDrop } = useLoginPasskey({
    challenge,
    isDue: !!challenge || !hasTotp,
    onPasskey: (passkey) => validate({ passkey }),
    // The sign-in may be over, which then leads back to the password as after a code.
    onRefused: (error) => authLoginStepContinue(Promise.reject(error), navigation).catch(noop),
  });
  // Shared by the confirm button and by a code that has just become complete. The callback runs
  // only for a code that the schema accepts, so an invalid one leaves the passkey request alone.
  // Returning the promise keeps isSubmitting true, and the button loading, until the answer is
  // there.
  const totpSubmit = handleSubmit((body) => {
    passkeyDrop();
    return validate(body);
  });

  if (!hasTotp) {
    return (
      <>
        <AuthHeading subTitle="twoFactor.passkey.description" title="twoFactor.passkey.heading" />
        <ButtonSimple
          autoLoading
          Button={ButtonPrimaryWhite}
          IconLeft={KeyRound}
          onPress={passkeyAsk}
          size="l"
          style={{ marginTop: SPACE.xl }}
          testID="TwoFactorPasskey"
          text={t('twoFactor.passkey.button')}
        />
        <AuthSupport question={t('twoFactor.passkey.lost')} />
      </>
    );
  }
  // With a challenge the code field doesn't take the focus by itself, so the keyboard stays closed
  // while the passkey is due.
  return (
    <>
      <TwoFactorComponent
        autoFocus={!challenge}
        control={form.control}
        name="totp"
        onSuccess={totpSubmit}
      />
      <ButtonSimple
        {...MAIN_BUTTON}
        Button={ButtonPrimaryWhite}
        loading={form.formState.isSubmitting}
        onPress={totpSubmit}
        size="l"
        style={{ marginTop: SPACE.s }}
        testID="TwoFactorSubmit"
        text={t('global.action.confirm')}
      />
      {challenge && (
        <>
          <AuthSeparatorOr style={{ marginVertical: SPACE.l }} />
          <ButtonSimple
            autoLoading
            Button={ButtonSecondaryWhiteA40}
            IconLeft={KeyRound}
            onPress={passkeyAsk}
            size="l"
            testID="TwoFactorPasskey"
            text={t('twoFactor.passkey.button')}
          />
        </>
      )}
      <AuthSupport question={t('twoFactor.lost')} />
    </>
  );
}
