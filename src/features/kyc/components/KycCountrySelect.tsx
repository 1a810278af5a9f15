/*
 * Binds a country list to the `country` field of the verification form: a choice is stored in the
 * form and reported to analytics, and the field's errors come back to the list.
 */
import { CountrySelect } from '#/shared/api/core/countries/CountrySelect';
import { type FieldDropListProps, formErrorForField, useFormField } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { kycCaptureVerificationCountry } from '../utils/analytics/kycCapture';
import type { KycForm } from '../utils/useKycForm';

/**
 * `value` and `onPress` are left out because the form supplies the choice. Other props are spread
 * last and override the defaults set here, such as the placeholder.
 */
type KycCountrySelectProps = Omit<FieldDropListProps, 'value' | 'onPress'> & { form: KycForm };

/** The country of residence, among those whose residents can be verified. */
export function KycCountrySelect({ form, ...props }: KycCountrySelectProps) {
  const { t } = useTranslation();
  const field = useFormField({ form, name: 'country' });
  return (
    <CountrySelect
      error={formErrorForField(field.errors)}
      filterFn={({ kycAllowed }) => kycAllowed}
      onValueChange={(country) => {
        // The form keeps the whole country object, while analytics gets just its three-letter
        // code.
        field.handleChange(country);
        kycCaptureVerificationCountry(country.alpha3code);
      }}
      placeholder={t('kyc.dialog.not_started.residency.placeholder')}
      value={field.value}
      {...props}
    />
  );
}
