/*
 * Draws the first step of the sign-up in two blocks: the country with the sanctions notice, and
 * below it the agreements. Which agreements appear depends on the region, but all of them write
 * into the same form, as the country does. The set is chosen once for each form and then kept.
 */
import { useMemo } from 'react';
import { Styles } from '#/shared/designSystem';
import { authRegisterRegionIsGe, authRegisterRegionIsTr } from '../core/authRegisterRegion';
import type { AgreementsForm } from '../core/registrationForms';
import { AuthCountrySelect } from './AuthCountrySelect';
import { AuthRegisterConsent } from './AuthRegisterConsent';
import { AuthRegisterGeAgreements } from './AuthRegisterGeAgreements';
import { AuthRegisterTrAgreements } from './AuthRegisterTrAgreements';
import { AuthSanctionsDisclaimer } from './AuthSanctionsDisclaimer';
import { authRegisterRenderConsentText } from './authRegisterRenderConsentText';
import { TermsAndPrivacyComponent } from './consent/TermsAndPrivacyComponent';
import { AuthStepItem } from './steps/AuthStepItem';

type AuthRegisterCountryStepProps = {
  form: AgreementsForm;
  usModalEnabled: boolean;
};

/**
 * A plain function and not a component, so the region is read only when `useMemo` runs it. As a
 * component it would read the region on its own renders and could swap the boxes midway.
 */
function agreementsOf(form: AgreementsForm) {
  if (authRegisterRegionIsGe()) return <AuthRegisterGeAgreements form={form} />;
  if (authRegisterRegionIsTr()) return <AuthRegisterTrAgreements form={form} />;
  // Any other region gets a single box that covers the terms and the privacy text.
  return (
    <AuthRegisterConsent form={form} name="terms" testID="SignUpUserAgreement">
      <TermsAndPrivacyComponent parent={authRegisterRenderConsentText} />
    </AuthRegisterConsent>
  );
}

/** Where the new user lives, and what they agree to. */
export function AuthRegisterCountryStep({ form, usModalEnabled }: AuthRegisterCountryStepProps) {
  // A form that is being filled in keeps its boxes, whatever happens to the region meanwhile.
  const agreements = useMemo(() => agreementsOf(form), [form]);
  return (
    <>
      <AuthStepItem order={0} style={styles.country}>
        <AuthCountrySelect
          form={form}
          size="xl"
          testID="SignUpCountry"
          usModalEnabled={usModalEnabled}
          willNeverError
        />
        <AuthSanctionsDisclaimer />
      </AuthStepItem>
      <AuthStepItem order={1} style={styles.agreements}>
        {agreements}
      </AuthStepItem>
    </>
  );
}

const styles = Styles.create({
  country: { gap: 8, marginTop: 16 },
  agreements: { gap: 16, marginTop: 24 },
});
