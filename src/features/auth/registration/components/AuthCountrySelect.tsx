/*
 * Ties the country picker to the `country` field of the agreements form. A choice goes into the
 * form first, and then, for the United States, may open a notice that the auth store remembers as
 * shown.
 */
import { authStore } from '#/features/auth/core/store/authStore';
import { CountrySelect } from '#/shared/api/core/countries/CountrySelect';
import type { Country } from '#/shared/api/core/countries/countriesQuery';
import { type FieldSize, modalPresent, useFormField } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { InfoModal } from '#/shared/other/components/modal/InfoModal';
import type { AgreementsForm } from '../core/registrationForms';

type AuthCountrySelectProps = {
  form: AgreementsForm;
  size?: FieldSize;
  testID?: string;
  /** Tells those who live in the United States, once, what isn't open to them. */
  usModalEnabled?: boolean;
  willNeverError?: boolean;
};

/**
 * `form` and `usModalEnabled` are used up here; the other props go on to the picker.
 */
export function AuthCountrySelect({ form, usModalEnabled, ...props }: AuthCountrySelectProps) {
  const field = useFormField({ form, name: 'country' });

  const select = (country: Country) => {
    field.handleChange(country);
    const { didShowUsModal, actions } = authStore.getState();
    if (usModalEnabled && country.code === 'US' && !didShowUsModal) {
      // Marked before the modal opens, so choosing the country again can't open a second one. The
      // store persists this flag, so it also outlasts a restart.
      actions.setDidShowUsModal(true);
      const payload = { title: t('register.us.title'), description: t('register.us.text') };
      void modalPresent(InfoModal, payload);
    }
  };

  return (
    <CountrySelect
      {...props}
      onValueChange={select}
      placeholder={t('register.country.placeholder')}
      value={field.value}
    />
  );
}
