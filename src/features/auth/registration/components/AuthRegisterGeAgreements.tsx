/*
 * Draws the two consents of the ge sign-up, each a check box bound to the caller's form with a
 * translated sentence beside it. The sentences put links into named places of the translation, and
 * both are drawn through authRegisterRenderConsentText.
 */
import { FormCheckbox } from '#/shared/designSystem';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import type { AgreementsForm } from '../core/registrationForms';
import { AuthRegisterConsent } from './AuthRegisterConsent';
import { authRegisterRenderConsentText } from './authRegisterRenderConsentText';
import { ConsentLink } from './consent/ConsentLink';
import type { ConsentSentenceProps } from './consent/ConsentSentence';

/**
 * The keys of components must match the tag names in the translated sentence, which also supplies
 * the words between the tags.
 */
function GeTermsAndPrivacyComponent({ parent = FormCheckbox.Text }: ConsentSentenceProps) {
  return (
    <BaseTrans
      components={{
        UserAgreement: <ConsentLink path="/terms" titleKey="" />,
        PrivacyPolicy: <ConsentLink path="/privacy-policy" titleKey="" />,
      }}
      i18nKey="register.v2.ge.terms"
      parent={parent}
    />
  );
}

function GeProcessingPersonalData({ parent = FormCheckbox.Text }: ConsentSentenceProps) {
  return (
    <BaseTrans
      components={{ Pdpl: <ConsentLink path="/terms/explicit-consent-form" titleKey="" /> }}
      i18nKey="register.v2.ge.processingPersonalData"
      parent={parent}
    />
  );
}

/**
 * Both names are fields that agreementsAreComplete requires for this region, so renaming one here
 * without the form would leave the sign-up incomplete.
 */
export function AuthRegisterGeAgreements({ form }: { form: AgreementsForm }) {
  return (
    <>
      <AuthRegisterConsent form={form} name="terms" testID="SignUpUserAgreement">
        <GeTermsAndPrivacyComponent parent={authRegisterRenderConsentText} />
      </AuthRegisterConsent>
      <AuthRegisterConsent
        form={form}
        name="processingPersonalData"
        testID="SignUpProcessingPersonalData"
      >
        <GeProcessingPersonalData parent={authRegisterRenderConsentText} />
      </AuthRegisterConsent>
    </>
  );
}
