/*
 * Draws the three consents of the tr sign-up, each a check box bound to the caller's form with its
 * own sentence. All sentences get the same renderer, so they share one text colour.
 */
import type { AgreementsForm } from '../core/registrationForms';
import { AuthRegisterConsent } from './AuthRegisterConsent';
import { authRegisterRenderConsentText } from './authRegisterRenderConsentText';
import { ProcessingPersonalData } from './consent/ProcessingPersonalData';
import { ReceivingCommercialMessages } from './consent/ReceivingCommercialMessages';
import { TrTermsAndPrivacyComponent } from './consent/TrTermsAndPrivacyComponent';

/**
 * The terms and the personal data consent are needed for agreementsAreComplete; commercialEmails
 * is not looked at there, so that box may stay empty. The terms sentence is the one without the
 * affiliate terms.
 */
export function AuthRegisterTrAgreements({ form }: { form: AgreementsForm }) {
  return (
    <>
      <AuthRegisterConsent form={form} name="terms" testID="SignUpUserAgreement">
        <TrTermsAndPrivacyComponent parent={authRegisterRenderConsentText} withAffiliate={false} />
      </AuthRegisterConsent>
      <AuthRegisterConsent
        form={form}
        name="processingPersonalData"
        testID="SignUpProcessingPersonalData"
      >
        <ProcessingPersonalData parent={authRegisterRenderConsentText} />
      </AuthRegisterConsent>
      <AuthRegisterConsent form={form} name="commercialEmails" testID="SignUpCommercialEmails">
        <ReceivingCommercialMessages parent={authRegisterRenderConsentText} />
      </AuthRegisterConsent>
    </>
  );
}
