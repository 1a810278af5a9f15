/*
 * Collects what a provider's user still has to give and submits it. The route's params feed the
 * registration hook, which returns one form, shared by the country step and the submit button, and
 * the props of the referral block. Consents that came with the route hide the country step and
 * free the button at once; otherwise the button waits for the form's own values. The referral
 * block depends on a feature and doesn't hold the button back.
 */
import { AuthHeading } from '#/features/auth/components/AuthHeading';
import { AuthPanelScreen } from '#/features/auth/components/AuthPanelScreen';
import { ButtonPrimaryWhite, FormSubmitButton, SPACE, useFormValue } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { featureGetPartnerCode } from '#/shared/other/features/featureCombined';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { AuthRegisterCountryStep } from '../components/AuthRegisterCountryStep';
import { AuthRegisterReferral } from '../components/AuthRegisterReferral';
import { AuthStepContainer } from '../components/steps/AuthStepContainer';
import { AuthStepItem } from '../components/steps/AuthStepItem';
import { agreementsAreComplete } from '../core/agreementsAreComplete';
import { useRegistrationByProvider } from '../core/useRegistrationByProvider';

/** What is still to be said before an account opens for somebody who came through a provider. */
export function RegisterConsentScreen() {
  const { params } = useRoute<'RegisterConsent'>();
  const hasReferral = featureIsVisible(featureGetPartnerCode(useAppFeatures()));
  const { form, referral } = useRegistrationByProvider(params);
  // Both have to be there: a country without accepted terms gives false, so the country step is
  // shown and has to be completed here.
  const isAgreedBefore = Boolean(params.consents?.country && params.consents.terms);
  // Selected from the form's values, so the button follows each change of the agreements.
  const isAgreedHere = useFormValue(form, ({ values }) => agreementsAreComplete(values));

  return (
    <AuthPanelScreen>
      <AuthHeading subTitle="auth.consent.subTitle" title="auth.consent.title" />
      <AuthStepContainer
        index={0}
        renderStep={() => (
          <>
            {!isAgreedBefore && <AuthRegisterCountryStep form={form} usModalEnabled />}
            {hasReferral && (
              <AuthStepItem order={2} style={{ marginTop: SPACE.xl }}>
                <AuthRegisterReferral {...referral} />
              </AuthStepItem>
            )}
          </>
        )}
      />
      <FormSubmitButton
        Button={ButtonPrimaryWhite}
        disabled={!isAgreedBefore && !isAgreedHere}
        form={form}
        size="l"
        style={{ marginTop: SPACE.xl }}
        testID="ConsentSubmit"
        text={t('auth.signUp.submit')}
      />
    </AuthPanelScreen>
  );
}
