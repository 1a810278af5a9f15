/*
 * Shows the checkboxes an applicant ticks before sending. Each box is bound to a boolean-like
 * consent field of the caller's form, so nothing is stored here. The region's settings decide
 * which terms text appears and whether two further boxes are added.
 */
import type { ReactNode } from 'react';
import type { UseFormReturn } from 'react-hook-form';
import { View } from 'react-native';
import { CountriesWarningModal } from '#/features/auth/registration/components/CountriesWarningModal';
import { ProcessingPersonalData } from '#/features/auth/registration/components/consent/ProcessingPersonalData';
import { ReceivingCommercialMessages } from '#/features/auth/registration/components/consent/ReceivingCommercialMessages';
import { TermsAndPrivacyComponent } from '#/features/auth/registration/components/consent/TermsAndPrivacyComponent';
import { TrTermsAndPrivacyComponent } from '#/features/auth/registration/components/consent/TrTermsAndPrivacyComponent';
import { CheckboxForm, FormCheckbox, modalPresent, SPACE, Text } from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { t } from '#/shared/localization/t';
import type { AffiliateSocialValues } from '../../core/affiliateApplication';

/**
 * The translated sentence decides where the sign goes: BaseTrans puts `info` in place of the Icon
 * tag in the text. Pressing the sign opens the list of countries, and nothing waits for that
 * modal, so closing it has no effect on the form.
 */
function CountriesWarning() {
  const info = (
    <Text
      accessibilityLabel={t('register.warningCountriesTitle')}
      color="link"
      onPress={() => void modalPresent(CountriesWarningModal)}
      testID="Info"
    >
      ⓘ
    </Text>
  );
  return (
    <BaseTrans
      components={{ Icon: info }}
      i18nKey="register.notCitizen"
      parent={FormCheckbox.Text}
    />
  );
}

/** What an applicant has to agree to; some regions ask for more. */
export function AffiliateUserAgreements({ form }: { form: UseFormReturn<AffiliateSocialValues> }) {
  // One flag drives both differences: the terms text is swapped for another component, and the
  // boxes for personal data and commercial messages appear. Without it there are two boxes, with
  // it four.
  const isExtended = envRegion().auth.affiliateAgreementIsExtended;
  // `name` picks the form field and `id` only the testID, and the two can differ: the terms field
  // is found in tests as SignUp/form/userAgreement.
  const box = (name: keyof AffiliateSocialValues, id: string, text: ReactNode) => (
    <CheckboxForm.Container size="m">
      <CheckboxForm control={form.control} name={name} size="xl" testID={`SignUp/form/${id}`} />
      <CheckboxForm.Content>{text}</CheckboxForm.Content>
    </CheckboxForm.Container>
  );
  return (
    <View style={{ gap: SPACE.l }}>
      {box(
        'terms',
        'userAgreement',
        isExtended ? (
          <TrTermsAndPrivacyComponent withAffiliate={false} />
        ) : (
          <TermsAndPrivacyComponent />
        ),
      )}
      {box('acceptWarning', 'countriesWarning', <CountriesWarning />)}
      {isExtended &&
        box('processingPersonalData', 'processingPersonalData', <ProcessingPersonalData />)}
      {isExtended && box('commercialEmails', 'commercialEmails', <ReceivingCommercialMessages />)}
    </View>
  );
}
