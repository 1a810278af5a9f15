import type { AgreementsForm } from '../core/registrationForms';
import { AuthRegisterConsent } from './AuthRegisterConsent';
import { authRegisterRenderConsentText } from './authRegisterRenderConsentText';
import { GeProcessingPersonalData } from './consent/GeProcessingPersonalData';
import { GeTermsAndPrivacyComponent } from './consent/GeTermsAndPrivacyComponent';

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
