/*
 * Builds the form that starts a verification, with the country of residence as its value and the
 * tier handed over on submission. Users of the external flow are sent to a page in the browser;
 * for the others the country's alpha-3 code and the tier go to `kycTierRun`. Removing the screen
 * aborts an identity check.
 */
import { useEffect } from 'react';
import { browserOpen } from '#/platform/browserOpen';
import type { Country } from '#/shared/api/core/countries/countriesQuery';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { type FormHandle, type FormHandleOptions, useForm } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { noop } from '#/shared/other/core/noop';
import { kycExternalLinkQuery } from '../core/api/kycTiers';
import { AccountKycFlow } from '../core/kycEnums';
import type { KycTier } from '../core/kycTier';
import { kycTierRun } from './kycFormProceed';
import { kycSumSubDismiss } from './kycSumSub';

type KycFormValues = { country: Country | null };

/** Holds the country of residence; is submitted with the tier to start. */
export type KycForm = FormHandle<KycFormValues, KycTier>;

export function useKycForm(options?: FormHandleOptions<KycFormValues, KycTier>): KycForm {
  const navigation = useNavigation();

  // A token that arrives after the user has left opens nothing.
  useEffect(() => navigation.addListener('beforeRemove', kycSumSubDismiss), [navigation]);

  // `options` can replace the default country, but not the validator or the submit handler, which
  // are set after it.
  return useForm<KycFormValues, KycTier>({
    defaultValues: { country: null },
    ...options,
    validators: {
      onSubmit: ({ value }) =>
        value.country ? undefined : { fields: { country: t('validation.required') } },
    },
    onSubmit: async ({ value: { country }, meta: tier }) => {
      // Narrows the type; the validator has already turned down a missing country.
      if (!country) return;
      const { user } = await queryEnsure(apiSettingsQuery());
      if (user?.kycFlow === AccountKycFlow.External) {
        // A failure here isn't caught, unlike one of `kycTierRun`, and rejects the submission.
        const link = await queryFetch(kycExternalLinkQuery());
        // The user may have gone to another screen while the link was fetched, and no browser
        // should open over that one.
        if (navigation.isFocused()) browserOpen(link);
        return;
      }
      // The identity check has shown its own failures.
      await kycTierRun({ countryCode: country.alpha3code, navigation, tier }).catch(noop);
    },
  });
}
