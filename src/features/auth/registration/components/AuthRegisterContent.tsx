/*
 * Lays out the sign-up: progress, title, the current step and one button. The forms and the step
 * live in the registration passed in; this component only reads them and submits the form of the
 * step in force. Moving on is left to the registration, so the button never changes the step
 * itself.
 */
import { View } from 'react-native';
import { AuthHeading } from '#/features/auth/components/AuthHeading';
import { MAIN_BUTTON } from '#/platform/formMarks';
import { CaptchaNotice } from '#/shared/api/core/captcha/CaptchaNotice';
import {
  ButtonPrimaryWhite,
  ButtonSimple,
  SPACE,
  Styles,
  useFormState,
  useFormValue,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { agreementsAreComplete } from '../core/agreementsAreComplete';
import { type Registration, RegistrationStep } from '../core/useRegistration';
import { AuthRegisterCountryStep } from './AuthRegisterCountryStep';
import { AuthRegisterEmailStep } from './AuthRegisterEmailStep';
import { AuthRegisterPasswordStep } from './AuthRegisterPasswordStep';
import { AuthStepProgress } from './AuthStepProgress';
import { AuthStepContainer } from './steps/AuthStepContainer';

/**
 * A new step needs a title here, a case in `renderStep` and an entry in `buttons`.
 */
const TITLES = {
  [RegistrationStep.Country]: 'auth.signUp.countryTitle',
  [RegistrationStep.Email]: 'auth.signUp.emailTitle',
  [RegistrationStep.Password]: 'auth.signUp.passwordTitle',
};
/**
 * Taken from the titles, so three titles make three marks in the progress.
 */
const STEP_COUNT = Object.keys(TITLES).length;

/** The sign-up panel: one step after the other, with one button that leads on. */
export function AuthRegisterContent({ registration }: { registration: Registration }) {
  const { agreementsForm, emailForm, passwordForm, step } = registration;
  // Followed live, so the button opens up as soon as the last required answer is given.
  const isAgreed = useFormValue(agreementsForm, ({ values }) => agreementsAreComplete(values));
  const email = useFormValue(emailForm, ({ values }) => values.email);
  const { isSubmitting } = useFormState(passwordForm);

  // Takes the place as an argument instead of reading `step`, which leaves it to the container
  // which step it draws.
  const renderStep = (place: number) => {
    switch (place) {
      case RegistrationStep.Country:
        return <AuthRegisterCountryStep form={agreementsForm} usModalEnabled />;
      case RegistrationStep.Email:
        return <AuthRegisterEmailStep form={emailForm} />;
      case RegistrationStep.Password:
        return (
          <AuthRegisterPasswordStep
            attribution={registration.attribution}
            email={email}
            form={passwordForm}
            onReferralIsOpenChange={registration.onReferralIsOpenChange}
            referralForm={registration.referralForm}
            referralIsOpen={registration.referralIsOpen}
          />
        );
    }
  };

  // What goes wrong is shown by the forms themselves.
  const buttons = {
    [RegistrationStep.Country]: {
      disabled: !isAgreed,
      onPress: () => agreementsForm.handleSubmit(),
      text: t('global.action.continue'),
    },
    [RegistrationStep.Email]: {
      disabled: !email.trim(),
      // An address of nothing but spaces counts as empty. Whether it is a valid one is for the
      // form to say on submit.
      onPress: () => emailForm.handleSubmit(),
      text: t('global.action.continue'),
    },
    [RegistrationStep.Password]: {
      loading: isSubmitting,
      // After a code was sent the same submission runs again, and only the label changes to
      // resending. The button isn't disabled for a weak password; it shows loading while the form
      // submits.
      onPress: () => passwordForm.handleSubmit(),
      text: t(registration.isCodeSent ? 'global.code.resend' : 'auth.signUp.submit'),
    },
  };

  // The entry for the step is spread last on the button, so its props win over the shared ones.
  return (
    <View style={styles.content}>
      <AuthStepProgress count={STEP_COUNT} index={step} />
      <AuthHeading style={styles.heading} title={TITLES[step]} />
      <View style={styles.steps}>
        <AuthStepContainer index={step} renderStep={renderStep} />
      </View>
      <ButtonSimple
        {...MAIN_BUTTON}
        Button={ButtonPrimaryWhite}
        size="l"
        style={styles.button}
        testID="SignUpContinue"
        {...buttons[step]}
      />
      <CaptchaNotice style={styles.notice} />
    </View>
  );
}

const styles = Styles.create({
  // As tall as the tallest step, so that nothing else moves when the steps change.
  content: { minHeight: 340 },
  heading: { marginTop: SPACE.l },
  steps: { paddingBottom: SPACE.xl },
  button: { marginTop: 'auto' },
  notice: { marginTop: SPACE.m },
});
